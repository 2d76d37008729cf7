using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>The hero's mana on a drop-shaped icon, darkened while the enemy acts.</summary>
public sealed class ManaDrop : Node
{
    readonly Surface _drop;
    readonly Label txtMana;

    public ManaDrop()
    {
        Size = new(104, 124);
        Add(_drop = new Surface(static size => new DropFace(size, true)));
        Add(txtMana = new Label(Theme.Type.Number(44)) { Anchor = Anchor.Centre, Place = new(0, -18), Wraps = false });
        Add(new LinkKeywordTooltipTrigger { anchor = Anchor.BottomLeft }).InitData(TooltipData.Keyword("mana"));
    }

    public string Text
    {
        get => txtMana.Text;
        set
        {
            if (txtMana.Text == value) return;
            txtMana.Text = value;
            txtMana.Scale = new(value.Length > 4 ? .8f : 1);
            Pulse(.14f);
        }
    }

    public void SetLit(bool isLit) => _drop.Show(size => new DropFace(size, isLit));

    public void Trigger() => Pulse(.35f);

    void Pulse(float strength)
    {
        Tweens.Complete(this);
        this.PunchScale(new(strength), .3, 2);
    }

    sealed record DropFace(Vector2 Size, bool IsLit) : Ornament(Size)
    {
        protected override float Reach => 60;

        public override void Paint(SKCanvas canvas)
        {
            canvas.Translate(Size.X / 2, 70);
            using var drop = ShapeText.Cut("0,-70! 44,-18 52,18 0,54 -52,18 -44,-18");
            canvas.DrawShadow(drop, 20, 8, .7f);
            if (IsLit) canvas.DrawGlow(drop, Colour.Mana, 40, .8f);
            SKColor[] water = IsLit ? [SKColors.White, new(0xFF9BF0F5), Colour.Mana, new(0xFF1D5CA8)] : [new(0xFF4F7C9C), new(0xFF2B3F6A)];
            canvas.FillPath(drop, Brush.Ball(0, IsLit ? 18 : 0, 76, water));
            canvas.DrawMetal(drop, Metals.Gold, 4.5f);
        }
    }
}
