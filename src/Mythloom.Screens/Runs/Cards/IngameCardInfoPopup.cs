using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Shows a card in detail with explanations of its keywords. At a merchant it can be bought here, and some events use it as a confirmation.</summary>
public class IngameCardInfoPopup : PanelPopup
{
    const float CardScale = 1.72f, WordsScale = 1.38f, NamedCardScale = .62f;

    /// <summary>The smallest scale of texts below each other, the usual one of texts in columns, and the most width of all columns.</summary>
    const float LeastWordsScale = .9f, ColumnsScale = 1.1f, MostWordsWidth = 930;

    /// <summary>Size of the panel: width for the card alone, width with texts or a button next to it, and height.</summary>
    const float Narrow = 616, Wide = 1110, Tall = 852;

    readonly CardContainerUI uiContainer = new()
    {
        Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(Narrow / 2, -4), Scale = new(CardScale), Blocks = false, Glow = Colour.Lamp,
    };
    readonly TooltipStack _words = new() { Anchor = Anchor.TopRight, Place = new(-Space.Huge, -70), Blocks = false };
    readonly Row _foot = new() { Anchor = Anchor.BottomRight, Place = new(-Space.Huge, 50), Spacing = Space.Large, Align = Anchor.Centre };
    readonly PriceTagUI cost = new();
    readonly TextButton buyBtn;
    IngameCardInfoPopupParam _data = null!;

    public IngameCardInfoPopup() : base(new(Wide, Tall), closesBeside: true, titleSize: 46)
    {
        // Closes slowly enough that the second half of a double click does not reach the goods behind.
        Tween = new(this, Panel) { closeDuration = .35 };
        _foot.Add(cost, buyBtn = new TextButton("", isCall: true) { Name = "Take card", Size = new(250, 92), Clicked = () => Buy() });
        Panel.Add(uiContainer, _words, _foot);
    }

    public Node BuyButton => buyBtn;

    public override void OnSetup(IPopupParam? param)
    {
        _data = (IngameCardInfoPopupParam)param!;
        if (_data.CardDataInCombat is { } live) uiContainer.InitCardInCombat(live);
        else uiContainer.Init(_data.data, false);
        _foot.On = _data.onBuy != null;
        cost.On = _data.showBuyButton;
        buyBtn.Caption.Text = Texts.General(_data.showBuyButton ? "buy" : "confirm");
        if (_data.showBuyButton) cost.Init((int)CurrencyType.Coin, _data.price, isFree: _data.price == 0);
        Explain();
        Panel.Width = _foot.On || _words.Children.Count > 0 ? Wide + FitWords() : Narrow;
    }

    /// <param name="then">Called after the purchase.</param>
    public void Buy(Action? then = null)
    {
        if (!PopupController.instance.IsHiding(this)) PopupController.instance.HidePopup(index, _data.onBuy + then);
    }

    protected override void Release()
    {
        _data = null!;
        uiContainer.ResetID();
    }

    /// <summary>Also explains the keywords of the explanations.</summary>
    void Explain()
    {
        _words.DestroyChildren();
        var named = uiContainer.GetDescriptionKeywordData();
        named.AddRange(_data.data.gems.Where(static gem => gem > 0).Select(TooltipData.GemTooltipData));
        if (_data.CardDataInCombat is { owner.self: TargetType.Enemy }) TooltipData.ExplainEnemyBlock(named);
        HashSet<string> said = [$"{_data.data.id.x},{_data.data.id.y}"];
        for (int i = 0; i < named.Count; i++)
        {
            if (named[i].type != TooltipData.TooltipType.Card)
            {
                if (!said.Add(named[i].HeaderText)) continue;
                named.AddRange(named[i].Sources);
                _words.Add(new LocalizedTooltipElement { Found = named.AddRange }).Init(named[i]);
                continue;
            }
            string id = named[i].content.Contains(',') ? named[i].content : named[i].content + ",0";
            if (said.Add(id)) _words.Add(new CardPreview(NamedCardScale)).SetData(new(id));
        }
        // What their rewards mean would leave too little room for the card's own keywords.
        if (uiContainer.Souls.Length > 0 && uiContainer.SoulType != ComboType.None)
            _words.Add(new LocalizedTooltipElement()).Init(SoulTexts.RewardsOf(uiContainer.SoulType));
    }

    /// <summary>Scales the texts down if they are too high. Before they are too small to read, they continue in another column.</summary>
    /// <returns>The width that they need beyond the usual one.</returns>
    float FitWords()
    {
        float room = Tall - (_foot.On ? 240 : 120);
        _words.Arrange(float.PositiveInfinity);
        float usual = _words.Width * WordsScale, scale = Math.Min(WordsScale, room / Math.Max(1, _words.Height));
        if (scale < LeastWordsScale)
        {
            scale = ColumnsScale;
            while (!FitsColumns(room, scale)) scale -= .05f;
        }
        _words.Scale = new(scale);
        return Math.Max(0, _words.Width * scale - usual);
    }

    bool FitsColumns(float room, float scale)
    {
        _words.Arrange(room / scale);
        return _words.Width * scale <= MostWordsWidth;
    }
}
