using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>A rune as a tablet, dark while locked. It has a hole for each quest, which lights up when the quest is claimed, and then its symbol.</summary>
sealed class LimitedEventRuneSelection : Button
{
    public static readonly Vector2 TabletSize = new(168, 184);

    readonly Node _body = new() { Fill = true };
    readonly Surface _face = new(static size => new TagFace(size));
    readonly EqualLabel _name;
    readonly NewsMark notiObject = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-22, -18) };
    readonly Seal _seal = new(20) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-22, -18) };
    Look? _look;

    public LimitedEventRuneSelection()
    {
        Size = TabletSize;
        ClickSound = "tab";
        HoverSound = "hover";
        Motion = new AdvanceButtonMotion(_body);
        _name = new(Theme.Type.Strong with { Size = 20, OutlineColour = Colour.Ink, Outline = 3 })
        {
            Neighbours = () => this.Row().Select(static tablet => tablet._name),
            Anchor = Anchor.Bottom, Place = new(0, 6), Size = new(TabletSize.X - Space.Huge, 44), Align = Anchor.Centre,
        };
        Add(_body.With(_face, _name, _seal, notiObject));
    }

    public void Show(string name, Look look, bool hasReward)
    {
        bool hasLit = _look is { } before && Active && ((look.IsOpen && !before.IsOpen) || (look.IsFinished && !before.IsFinished));
        _look = look;
        _name.Text = name;
        _name.Colour = look.IsOpen ? Colour.Text : Colour.Muted;
        notiObject.On = hasReward;
        (_seal.On, _seal.Kind) = (look.IsFinished || !look.IsOpen, look.IsOpen ? SealKind.Done : SealKind.Locked);
        _face.Show(size => new TabletFace(size, look));
        if (!hasLit) return;
        this.Pop();
        Sounds.Play("unlock");
    }

    public readonly record struct Look(SKColor Dye, MaterialIconKind Glyph, int Claimed, int Quests, bool IsOpen, bool IsFinished, bool IsPicked);

    sealed record TabletFace(Vector2 Size, Look Look) : Ornament(Size)
    {
        const float HolesAt = 122;

        protected override float Reach => 44;

        public override void Paint(SKCanvas canvas)
        {
            using var tablet = ShapeText.Cut("4,184! 2,90 16,30 52,4 84,0 116,4 152,30 166,90 164,184!");
            canvas.DrawShadow(tablet, 14, 5, .7f);
            if (Look.IsPicked) canvas.DrawGlow(tablet, Colour.Lamp, 28, 1);
            var dye = !Look.IsOpen ? Colour.Dusk : Look.IsPicked || Look.IsFinished ? Look.Dye : Look.Dye.Mix(Colour.Plum, .4f);
            new Leather(dye, Look.IsOpen ? LeatherEdge.Bead : LeatherEdge.None).Paint(canvas, tablet, 3.5f);
            if (Look.IsPicked) canvas.DrawMetal(tablet, Metals.Gold, 4);
            using (var glyph = Icons.Outline(Look.Glyph, Middle.X, 64, 82)) Punch(canvas, glyph, Look.IsFinished);
            float step = Math.Min(24, 120f / Math.Max(1, Look.Quests));
            for (int i = 0; i < Look.Quests; i++)
            {
                using var hole = Outlines.Circle(Middle.X + (i - (Look.Quests - 1) / 2f) * step, HolesAt, step / 3);
                Punch(canvas, hole, i < Look.Claimed);
            }
        }

        static void Punch(SKCanvas canvas, SKPath hole, bool isLit)
        {
            if (isLit) canvas.DrawGlow(hole, Colour.Glow, 14, 1);
            if (isLit) canvas.StrokePath(hole, Colour.OnFlame, 3);
            canvas.FillPath(hole, isLit ? Colour.Glow : Colour.Ink.Fade(.85f));
        }
    }
}
