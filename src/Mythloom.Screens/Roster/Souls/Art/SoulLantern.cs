/*
 * Shows one slot as a clickable lantern, built from a painted face, a portrait, a plus or lock
 * sign, and a small passive icon at the upper right. Show chooses the state and rebuilds the face,
 * while ShowPassive controls the small icon alone, so an owner that wants both calls both.
 * LanternFace paints in fixed coordinates for a height of 220 and scales them to the real size.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Souls;

/// <summary>The lantern of a slot: dark with a lock, dimmed with a plus, or lit with the portrait of the lending hero.</summary>
sealed class SoulLantern : Button
{
    /// <summary>
    /// Until Show is called, the face is that of a locked slot.
    /// </summary>
    readonly Surface _face = new(static size => new LanternFace(size, false, false, false));
    readonly CharacterIconView _head;
    readonly Icon _sign;
    readonly Picture _passive;

    public SoulLantern(float height)
    {
        Size = new Vector2(.82f, 1) * height;
        ClickSound = "press";
        HoverSound = "hover";
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body);
        Vector2 window = new(0, -height * .06f);
        body.Add(_face, _head = new(height * .25f) { Place = window }, _sign = new(MaterialIconKind.Plus, height * .3f, Colour.Lamp) { Place = window });
        body.Add(_passive = new() { Size = new(height * .34f), Place = new Vector2(.32f, -.32f) * height, Mode = PictureMode.Whole, On = false });
    }

    /// <param name="lender">The hero who lends the passive; below 1 for none.</param>
    public void Show(bool isOpen, int lender, bool isSelected = false)
    {
        // A lender counts only while the slot is open. A closed slot stays dark with a lock even
        // if a hero is passed.
        bool isLit = isOpen && lender > 0;
        _face.Show(size => new LanternFace(size, isOpen, isLit, isSelected));
        _head.On = isLit;
        _sign.On = !isLit;
        _sign.Kind = isOpen ? MaterialIconKind.Plus : MaterialIconKind.Lock;
        _sign.Alpha = isOpen ? 1 : .5f;
        // Without a lender there is no id to load, so the hidden portrait keeps its last hero
        // until the lantern is lit again.
        if (isLit) _head.Init(lender);
    }

    /// <param name="id">Below 1 for none.</param>
    public void ShowPassive(int id) => (_passive.On, _passive.Art) = (id > 0, id > 0 ? ResourceLoader.instance.GetPassiveIconCharacter(id) : null);

    sealed record LanternFace(Vector2 Size, bool IsOpen, bool IsLit, bool IsSelected) : Ornament(Size)
    {
        /// <summary>The height for which the shapes are defined.</summary>
        const float Tall = 220, Axis = 90;

        protected override float Reach => 70;

        public override void Paint(SKCanvas canvas)
        {
            // Everything below is in units of the 220 high drawing. The button is .82 times as
            // wide as high, which makes the drawing about 180 wide and puts its middle at Axis,
            // 90. A lantern of height 170 is scaled by about .77.
            canvas.Scale(Size.Y / Tall);
            using var paper = ShapeText.Cut("56,46! 124,46! 170,84 176,128 160,176 122,202! 58,202! 20,176 4,128 10,84");
            using var cord = Outlines.Box(new(Axis - 2, -6, Axis + 2, 36));
            canvas.FillPath(cord, Colour.Brass);
            canvas.DrawShadow(paper, 12, 6);
            // Selection wins over light: a selected lantern gets the stronger glow whether it is
            // lit or not.
            if (IsLit || IsSelected) canvas.DrawGlow(paper, IsSelected ? Colour.Glow : Colour.Flame, 40, IsSelected ? 1 : .8f);
            SKColor[] dyes = IsLit ? [Colour.Glow, Colour.Lamp, Colour.Flame, Colour.Ember]
                : IsOpen ? [Colour.Haze, Colour.Button, Colour.Dusk] : [Colour.Plum, Colour.Night];
            canvas.FillPath(paper, Brush.Ball(Axis, 124, 100, dyes));
            canvas.DrawLinen(paper);
            // Each rib is the outline squeezed sideways around Axis, so it follows the paper's
            // curve. The right edge at 176 moves to 90 + 86 * .72, about 152, and then to about
            // 116.
            foreach (float share in (float[])[.72f, .3f])
            {
                using var rib = paper.Moved(SKMatrix.CreateScale(share, 1, Axis, 0));
                canvas.StrokePath(rib, Colour.Ink.Fade(.28f), 2.5f);
            }
            // When selected, the glow line of 6 lies on the ink line of 12, which leaves 3 of ink
            // visible on either side.
            canvas.StrokePath(paper, Colour.Ink, IsSelected ? 12 : 4);
            if (IsSelected) canvas.StrokePath(paper, Colour.Glow, 6);
            foreach (var box in (SKRect[])[new(50, 30, 130, 50), new(54, 198, 126, 214)])
            {
                using var cap = Outlines.Rounded(box, 5);
                canvas.FillPath(cap, Brush.Down(box, (IsOpen ? Metals.Gold : Metals.Iron)[..3]));
                canvas.StrokePath(cap, Colour.Ink, 3);
            }
        }
    }
}
