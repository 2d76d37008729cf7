using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The price below an item for sale: bright while the player can pay it, dark with red numbers otherwise.</summary>
public class PriceTagUI : Node
{
    const float TagHeight = 60, Points = 18, Margin = 26;

    static readonly SKColor YellowOnPaper = new(0xFFD08A4A), OtherOnPaper = new(0xFF9AA8E0);

    readonly Surface _plate;
    readonly CostCurrencyUI cost;
    readonly Label free;
    bool _isFree, hasInit;

    public PriceTagUI()
    {
        (Height, Blocks) = (TagHeight, false);
        Add(_plate = new Surface(static size => new PriceFace(size, true)));
        Add(cost = new CostCurrencyUI(38));
        Add(free = new LocalLabel(Theme.Type.Strong with { Size = 32, Weight = FontWeight.ExtraBold, Colour = Colour.OnPaper },
            new(GameConfig.GENERAL_LOCALIZE_TABLE, "free"))
        { Anchor = Anchor.Centre, Wraps = false });
        cost.Changed = Refresh;
        cost.SizeChanged += Fit;
    }

    /// <summary>A price paid with the money of the current run.</summary>
    public void Init(int currencyId, int price, bool isFree) => Init(Item.Currency(currencyId, price), InventoryAddess.Adventure, isFree);

    public void Init(Item price, InventoryAddess address = InventoryAddess.General, bool isFree = false)
    {
        (_isFree, hasInit) = (isFree, true);
        (cost.On, free.On) = (!isFree, isFree);
        cost.Init(price, address);
        OnShow();
    }

    /// <summary>Plays a short wobble animation.</summary>
    public void OnShow()
    {
        On = true;
        if (!hasInit) return;
        Refresh();
        Tweens.Complete(this);
        this.PunchAngle(4, 1);
    }

    public void OnHide()
    {
        On = false;
        if (hasInit) Tweens.Complete(this);
    }

    protected override void OnLanguageChanged() => Fit();

    void Refresh()
    {
        bool isLit = _isFree || cost.IsAffordable;
        bool isYellow = cost.Cost is { itemType: ItemType.Currency, id: (int)CurrencyType.Coin or (int)CurrencyType.Gold or (int)CurrencyType.Energy };
        cost.TextColour = isLit ? Colour.OnPaper : null;
        cost.IconColour = !isLit || cost.Cost.itemType != ItemType.Currency ? SKColors.White : isYellow ? YellowOnPaper : OtherOnPaper;
        _plate.Show(size => new PriceFace(size, isLit));
        Fit();
    }

    void Fit() => Width = (_isFree ? free.TextSize.X : cost.Width) + 2 * (Margin + Points);

    sealed record PriceFace(Vector2 Size, bool IsLit) : Ornament(Size)
    {
        static readonly SKColor DarkTop = new(0xFF3B3150), DarkFoot = new(0xFF2A2140);

        public override void Paint(SKCanvas canvas)
        {
            float right = Size.X, foot = Size.Y;
            using var plate = Outlines.Smooth(
                [new(Points, 0), new(right - Points, 0), new(right, foot / 2), new(right - Points, foot), new(Points, foot), new(0, foot / 2)],
                [true, true, true, true, true, true]);
            canvas.DrawShadow(plate, 10, 4, .7f);
            canvas.FillPath(plate, IsLit ? Brush.Down(Box, Colour.Glow, Colour.Paper, Colour.PaperShade) : Brush.Down(Box, DarkTop, DarkFoot));
            if (IsLit) canvas.DrawMetal(plate, Metals.Gold, 3);
            else canvas.StrokePath(plate, Colour.Haze, 2.4f);
        }
    }
}
