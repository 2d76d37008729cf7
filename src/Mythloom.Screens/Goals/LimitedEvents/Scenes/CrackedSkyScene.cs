using System.Numerics;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>Nuwa below a crack in the sky. Each completed rune adds a coloured stone to it.</summary>
public sealed class CrackedSkyScene : EventScene
{
    readonly Surface _crack = new(static size => new CrackFace(size, 0)) { Fill = false, Anchor = Anchor.Centre, Size = new(740, 240), Place = new(0, 476) };

    public CrackedSkyScene() : base("cracked_sky")
    {
        (Hero.Place, Hero.Scale) = (new(0, -24), new(.94f));
        Floor.Add(_crack, new FootShadow { Place = new(0, -30), Size = new(380, 30) }, Hero);
    }

    public override string Story => "event_nuwa_des";

    protected override void ShowRunes(int finished) => _crack.Show(size => new CrackFace(size, finished));

    sealed record CrackFace(Vector2 Size, int Mended) : Ornament(Size)
    {
        const string Crack = "0,150! 70,98! 104,104! 168,48! 232,62! 214,6! 276,46! 330,22! 392,48! 470,18! 520,50! 566,4! 560,58! 640,74! 668,112! 740,136! "
            + "660,146! 614,122! 622,196! 578,116! 520,118! 470,86! 396,112! 330,88! 262,118! 196,108! 150,214! 152,128! 96,156! 62,134!";

        const string Hairlines = "152,190,6 128,232,4 140,262,1|154,170,5 186,196,3 192,226,1|620,180,6 652,214,4 646,256,1|400,104,6 418,134,3 452,146,1|"
            + "60,130,5 48,176,3 18,200,1|690,134,5 706,176,1|270,112,5 258,146,1";

        static readonly (float X, float Y, SKColor Dye)[] Stones =
            [(150, 96, Soul.Red.Key), (290, 74, Soul.Yellow.Key), (446, 62, Soul.Blue.Key), (590, 92, Soul.Green.Key)];

        protected override float Reach => 40;

        public override void Paint(SKCanvas canvas)
        {
            using var crack = ShapeText.Cut(Crack);
            foreach (var hair in ShapeText.ReadAll(Hairlines))
                using (hair) canvas.FillPath(hair, Colour.Night);
            canvas.DrawGlow(crack, Colour.Ember, 18, .8f);
            canvas.FillPath(crack, Brush.Down(crack.Bounds, Colour.Ink, Colour.Plum));
            canvas.StrokePath(crack, Colour.Lamp, 3);
            for (int i = 0; i < 13; i++)
            {
                float x = 90 + i * 46, sag = MathF.Pow((x - Middle.X) / 290, 2) * 46;
                using var star = Outlines.Star(x, 70 + sag + (i % 3 - 1) * 12, 4 + i % 2 * 3, 4, .4f);
                canvas.FillPath(star, Colour.Glow);
            }
            foreach (var (i, (x, y, dye)) in Stones.Index())
            {
                using var stone = Outlines.Star(x, y, i < Mended ? 54 : 22, 5, turn: i * 25 - 100);
                if (i >= Mended)
                {
                    canvas.StrokePath(stone, dye.Fade(.7f), 2.5f);
                    continue;
                }
                canvas.DrawGlow(stone, Colour.Glow, 18, .9f);
                new Leather(dye, LeatherEdge.Slot).Paint(canvas, stone, 3.5f);
            }
        }
    }
}
