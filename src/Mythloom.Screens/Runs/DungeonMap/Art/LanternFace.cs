/*
 * Paints a room's lantern from shapes defined around its centre for a width of 124 and scaled to
 * the wanted size. The type of the room selects the dye, the outline and the horns; the light
 * selects the metal, the gradient and whether it glows or casts a shadow. Paint works from back to
 * front: tassel and horns, body, ribs, rays of a burning boss, linen and finally the caps.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The brightness of a room's lantern.</summary>
public enum LanternLight
{
    /// <summary>The room can no longer be reached.</summary>
    Out,

    /// <summary>The room was visited.</summary>
    Low,

    /// <summary>The room is further ahead.</summary>
    Waiting,

    /// <summary>The room can be entered now, or is being played.</summary>
    Lit,
}

/// <summary>A paper lantern without its icon. Shape and colour depend on the type of the room.</summary>
sealed record LanternFace(Vector2 Size, StageEventType Kind, LanternLight Light) : Ornament(Size)
{
    /// <summary>The width for which the shapes are defined.</summary>
    public const float Unit = 124;

    /// <summary>
    /// Each of the four bodies has the same edge at the top and bottom, from -26 to 26 at y -56 and
    /// 56. The caps cover these edges, so a new body needs them too.
    /// </summary>
    const string Round = "-26,-56! 26,-56! 52,-36 62,0 52,36 26,56! -26,56! -52,36 -62,0 -52,-36";
    const string Angular = "-26,-56! 26,-56! 66,-22! 54,34! 26,56! -26,56! -54,34! -66,-22!";
    const string Barrel = "-26,-56! 26,-56! 48,-50 55,-26 55,26 48,50 26,56! -26,56! -48,50 -55,26 -55,-26 -48,-50";
    const string Onion = "-26,-56! 26,-56! 36,-36 60,4 54,40 26,56! -26,56! -54,40 -60,4 -36,-36";
    const string Horns = "-30,-50,15 -58,-58,11 -66,-88,1|30,-50,15 58,-58,11 66,-88,1";
    const string Caps = "-32,-52! -24,-68! 24,-68! 32,-52!|-30,52! 30,52! 22,65! -22,65!";

    /// <summary>
    /// Grows with the width because the parts outside the body are scaled with it. A width of 124
    /// gives about 52.
    /// </summary>
    protected override float Reach => Size.X * .42f;

    protected override bool HasOneSize => true;

    /// <summary>
    /// Paint also compares the result with the safe dye to choose between barrel and onion. A type
    /// that gets its own dye here therefore changes its shape as well, unless it is one of the
    /// monsters.
    /// </summary>
    public static SKColor DyeOf(StageEventType kind) => kind switch
    {
        StageEventType.Monster or StageEventType.BossMonster => StageDye.Fight,
        StageEventType.EliteMonster => StageDye.Elite,
        StageEventType.MysteryMist => StageDye.Mist.Mix(Colour.Water, .45f),
        StageEventType.DangerousZone => StageDye.Danger,
        _ => StageDye.Safe,
    };

    public override void Paint(SKCanvas canvas)
    {
        canvas.Translate(Middle.X, Middle.Y);
        // Only the width decides the scale, while the height merely moves the centre. A width of
        // 186 enlarges everything by 1.5.
        canvas.Scale(Size.X / Unit);
        // Relies on the order of LanternLight: Waiting and Lit count as burning, Out and Low do
        // not.
        bool isBurning = Light >= LanternLight.Waiting, isHorned = Kind is StageEventType.EliteMonster or StageEventType.BossMonster;
        var metal = Light == LanternLight.Lit ? Metals.Gold : isBurning ? Metals.Copper : [Colour.Dusk, Colour.Plum];
        var dye = DyeOf(Kind);
        using var body = ShapeText.Cut(isHorned ? Angular : Kind == StageEventType.Monster ? Round : dye == StageDye.Safe ? Barrel : Onion);
        if (Light == LanternLight.Lit) canvas.DrawGlow(body, Colour.Lamp, 26, 1);
        else canvas.DrawShadow(body, 16, 8, .7f);
        // Painted before the body and the caps: the cord begins at y 62, and the lower cap, which
        // reaches to 65, hides that end.
        PaintFitting(canvas, "0,62,3 0,74,3|o 0,74,5|-4,77! 4,77! 9,98! 0,94! -9,98!", isBurning ? [dye.Hot, dye] : metal);
        // The horns begin at y -50, inside the body, so the body has to be painted over their
        // roots.
        if (isHorned) PaintFitting(canvas, Horns, metal);
        canvas.StrokePath(body, Colour.Ink, 7);
        canvas.FillPath(body, Brush.Ball(0, 4, 72, Light switch
        {
            LanternLight.Lit => [Colour.Glow, Colour.Lamp.Mix(dye.Hot, .25f), dye.Hot.Mix(dye, .3f), dye],
            LanternLight.Waiting => [dye.Mix(dye.Deep, .1f), dye.Mix(dye.Deep, .7f), dye.Deep.Farther(.3f)],
            LanternLight.Low => [Colour.BrassDark, dye.Deep.Farther(.35f), Colour.Night],
            _ => [Colour.Plum, Colour.Night],
        }));
        PaintRibs(canvas, body, isBurning ? dye.Deep.Fade(.4f) : Colour.Ink.Fade(.5f));
        if (Kind == StageEventType.BossMonster && isBurning) PaintTeeth(canvas);
        canvas.DrawLinen(body);
        PaintFitting(canvas, Caps, metal);
    }

    static void PaintRibs(SKCanvas canvas, SKPath body, SKColor colour)
    {
        // Squeezes the outline sideways but keeps its height, so each rib runs from the top edge
        // to the bottom edge. A half width of 62 becomes about 24 and 46.
        foreach (float width in (ReadOnlySpan<float>)[.38f, .74f])
        {
            using var rib = body.Moved(SKMatrix.CreateScale(width, 1));
            canvas.StrokePath(rib, colour, 1.6f);
        }
    }

    /// <summary>Paints the rays around the boss's portrait.</summary>
    static void PaintTeeth(SKCanvas canvas)
    {
        using var rays = Outlines.Star(0, 0, 50, 20, .76f);
        canvas.DrawGlow(rays, Colour.Flame, 8, .8f);
        canvas.FillPath(rays, Brush.Ball(0, 0, 50, Colour.Glow, Colour.Glow, Colour.Flame));
    }

    /// <summary>
    /// Finishes each shape before the next one, so later shapes in the text lie over earlier ones,
    /// as the knot lies over the cord.
    /// </summary>
    static void PaintFitting(SKCanvas canvas, string shapes, SKColor[] colours)
    {
        foreach (var shape in ShapeText.ReadAll(shapes))
        {
            using (shape)
            {
                canvas.StrokePath(shape, Colour.Ink, 4.5f);
                canvas.FillPath(shape, Brush.Down(shape.Bounds, colours));
            }
        }
    }
}
