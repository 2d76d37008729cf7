/*
 * Paints the round seal of an achievement chain from its task type and its share of completed
 * steps. Paint builds three outlines (lobed edge, inner circle and icon) and then takes one of two
 * ways: raised and pressed paper for a share of zero, or layered wax with a metal rim. Look picks
 * icon and colour by task, while EdgeAt shapes the edge.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Tasks;

/// <summary>The seal of a chain of achievements: embossed paper until the first step is completed, then wax with an ever finer metal rim.</summary>
/// <param name="Struck">The share of completed steps.</param>
sealed record WaxSealFace(Vector2 Size, TaskType Task, float Struck, bool IsLit = false) : Ornament(Size)
{
    /// <summary>
    /// Even, so that long and short lobes still alternate where the edge closes.
    /// </summary>
    const int Lobes = 22;

    protected override float Reach => 48;

    (MaterialIconKind Sign, SKColor Wax) Look => Task switch
    {
        TaskType.CompleteCampaign => (MaterialIconKind.Map, Colour.Ember),
        TaskType.CollectCharacterAmount => (MaterialIconKind.AccountGroup, Soul.Blue.Key),
        TaskType.CharacterLevelAmount => (MaterialIconKind.ChevronTripleUp, Soul.Green.Key),
        TaskType.WinBattles => (MaterialIconKind.SwordCross, Soul.Red.Key),
        TaskType.DefeatEliteEnemy => (MaterialIconKind.Skull, StageDye.Elite),
        TaskType.PassEndlessDifficulty => (MaterialIconKind.ImageFilterHdr, StageDye.Safe),
        TaskType.WinEndlessLoop => (MaterialIconKind.Infinity, Colour.Water),
        TaskType.MaxAmountClassUnlock => (MaterialIconKind.BookOpenPageVariant, StageDye.Danger),
        TaskType.SummonCicleTime => (MaterialIconKind.StarShooting, Colour.Earth),
        TaskType.CompleteExpeditionMode => (MaterialIconKind.CompassRose, Colour.Venom),
        TaskType.ClearDungeonWithTier => (MaterialIconKind.KeyVariant, StageDye.Mist),
        TaskType.OpenCardPack => (MaterialIconKind.Cards, Soul.Cursed.Key),
        _ => (MaterialIconKind.Trophy, Colour.Ember),
    };

    public override void Paint(SKCanvas canvas)
    {
        float radius = Size.X / 2;
        // EdgeAt gives one point per lobe, and the smooth outline through them forms the blot.
        using var blot = Outlines.Smooth([.. Enumerable.Range(0, Lobes).Select(EdgeAt)], new bool[Lobes]);
        using var stamp = Outlines.Circle(Middle.X, Middle.Y, radius * .72f);
        using var sign = Icons.Outline(Look.Sign, Middle.X, Middle.Y, radius * .98f);
        // Without a completed step the task's wax colour isn't used; only its icon tells the
        // chains apart.
        if (Struck <= 0)
        {
            Emboss(canvas, blot, Colour.Plum.Mix(Colour.Dusk, .5f), 2.5f);
            Emboss(canvas, stamp, Colour.Plum, -2);
            Emboss(canvas, sign, Colour.Dusk, 2);
            return;
        }
        var wax = Look.Wax;
        // Shadow and glow are drawn before the wax, which covers their middle and leaves just the
        // part around the edge.
        canvas.DrawShadow(blot, 12, 5, .7f);
        if (IsLit) canvas.DrawGlow(blot, Colour.Lamp, 32, .95f);
        canvas.FillPath(blot, Brush.Ball(Size.X * .4f, Size.Y * .3f, radius * 1.6f, wax.Hot, wax, wax.Deep));
        canvas.StrokePath(blot, wax.Deep, 2);
        canvas.FillPath(stamp, Brush.Down(Box, wax.Deep, wax));
        canvas.DrawLinen(blot, .25f);
        // The limits lie beside the thirds so that rounding can't tip a chain of three: 1/3 gives
        // copper, 2/3 gold and 3/3 opal. A chain of four runs through copper, silver (.5), gold
        // (.75) and opal.
        canvas.DrawMetal(stamp, Struck >= 1 ? Metals.Opal : Struck > .66f ? Metals.Gold : Struck > .34f ? Metals.Silver : Metals.Copper, 5);
        PaintSign(canvas, sign, Colour.Glow, 3);
    }

    /// <param name="height">Negative values press the shape in.</param>
    static void Emboss(SKCanvas canvas, SKPath shape, SKColor paper, float height)
    {
        // Draws a light copy to the upper left and a dark one to the lower right, then covers both
        // with the shape so that only thin rims remain. A negative height swaps the sides, which
        // makes the shape look sunken.
        using var lit = shape.Moved(-height, -height);
        using var shaded = shape.Moved(height, height);
        canvas.FillPath(lit, Colour.Haze);
        canvas.FillPath(shaded, Colour.Ink);
        canvas.FillPath(shape, paper);
    }

    /// <summary>Each type of seal has a different edge.</summary>
    SKPoint EdgeAt(int lobe)
    {
        // Even lobes reach .98 of the radius and odd ones .9, each shifted by up to .03 through a
        // sine that depends on the task. With a size of 136 the points lie about 59 to 69 from the
        // middle. The same task always gets the same edge.
        float angle = MathF.Tau * lobe / Lobes, reach = Size.X / 2 * ((lobe % 2 == 0 ? .98f : .9f) + .03f * MathF.Sin(lobe * 2.4f + (int)Task));
        return new(Middle.X + reach * MathF.Cos(angle), Middle.Y + reach * MathF.Sin(angle));
    }
}
