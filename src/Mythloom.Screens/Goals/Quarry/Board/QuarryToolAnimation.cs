/*
 * Plays the effects of a dig whose result is already saved, while the board still displays the old
 * layers. Play selects a sequence by tool, and the caller advances it step by step through the
 * returned waits. At the moment of impact the sequences call Tear, which refreshes the block and
 * throws off the lost sheets; the scan removes no layers and only calls SetUI. Tools and torn
 * halves are children of _props and usually destroy themselves, and the particles are drawn above
 * them.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Quarry;

/// <summary>Animates the use of a tool, and updates each block at the moment it is hit.</summary>
sealed class QuarryToolAnimation : Node
{
    /// <summary>
    /// Limits only the arrows in flight; blocks beyond the seventh are still burnt and torn. Fewer
    /// than three blocks get the quieter sound.
    /// </summary>
    const int MostArrows = 7, ManyBlocks = 3;
    const double TearSeconds = .55, ArrowSeconds = .42, ArrowInterval = .05;

    /// <summary>Direction of the arrows in their picture, which point to the upper right.</summary>
    const float ArrowAngle = 45;

    readonly QuarryBoard _board;
    readonly Node _props = new() { Fill = true };
    readonly QuarryParticles _particles = new();

    public QuarryToolAnimation(QuarryBoard board)
    {
        _board = board;
        Fill = true;
        Blocks = false;
        Add(_props, _particles);
    }

    float Side => _board.BlockSide;

    /// <summary>
    /// Both pickaxes take the default case. The sequences are iterators, so nothing happens until
    /// the caller asks for the first wait.
    /// </summary>
    public IEnumerator<Wait> Play(QuarryDig dig) => dig.Tool switch
    {
        QuarryTool.Bomb => ShowBombAnim(dig),
        QuarryTool.Missiles => ShowMissilesAnim(dig),
        QuarryTool.Scan => ShowScanAnim(dig),
        _ => ShowPickaxeAnim(dig),
    };

    /// <summary>Paints the tool in advance in the size in which it is used.</summary>
    public void Prepare(QuarryTool tool)
    {
        // The size in use divided by the width of the icon gives the scale for painting. Prop
        // takes its size from SizeOf too, so the prepared picture fits.
        if (ResourceLoader.instance.GetQuarryToolIcon(tool) is { } icon) icon.Prepare(SizeOf(tool) / icon.Box.Width);
    }

    public void RingBell()
    {
        Sounds.Play("hand_bell");
        var place = _board[QuarryEventAPI.To1DArrayIndex()].Place;
        _particles.Ring(place, Colour.Gold, Side * 1.5f, .7f);
        _particles.Ring(place, Colour.Glow, Side, .6f);
    }

    protected override void OnDisabled()
    {
        // A sequence that is cut short never reaches the step that removes its tool, so the
        // remains are cleared here.
        _props.DestroyChildren();
        _particles.Clear();
    }

    /// <summary>The diamond pickaxe is larger, swings further and has blue splinters.</summary>
    IEnumerator<Wait> ShowPickaxeAnim(QuarryDig dig)
    {
        bool isDiamond = dig.Tool == QuarryTool.DiamondPickaxe;
        var target = _board[dig.Target].Place;
        // The pickaxe strikes from the marker's side: -1 mirrors it for a target on the left. A
        // target straight above or below counts as right.
        float way = target.X < _board.selector.Place.X ? -1 : 1;
        var pickaxe = Prop(dig.Tool, target + new Vector2(-.62f * way, -.12f) * Side);
        // Remembered before the pivot moves to the handle and written back afterwards, so that the
        // pickaxe turns about this point.
        var grip = pickaxe.Place;
        pickaxe.Pivot = new(.12f, .08f);
        pickaxe.Scale = new(way, 1);
        pickaxe.Place = grip;
        yield return pickaxe.TweenAngle(way * (isDiamond ? 75 : 45), isDiamond ? .2 : .1);
        yield return pickaxe.TweenAngle(way * -12, .055).Ease(Eases.InQuad);
        Sounds.Play("pickaxe");
        _particles.Sparks(target, isDiamond ? Colour.Diamond : Colour.Glow, isDiamond ? 18 : 6, isDiamond ? 620 : 380);
        if (isDiamond)
        {
            Sounds.Play("gem");
            _particles.Ring(target, Colour.Diamond, Side, .35f);
            Shake(6);
        }
        // The block changes only now, when the swing has come down, and the breaking sound is kept
        // for the hit that opens it.
        if (Tear(dig.Target)) Sounds.Play("stone_breaks");
        yield return Wait.Seconds(Timing.HitStop);
        yield return pickaxe.TweenAngle(way * 25, .08);
        FadeAway(pickaxe);
    }

    IEnumerator<Wait> ShowBombAnim(QuarryDig dig)
    {
        var origin = _board[dig.Target].Place;
        var bomb = Prop(dig.Tool, origin + new Vector2(0, Side * .6f));
        Sounds.Play("fuse");
        yield return bomb.TweenPlace(origin, .1).Ease(Eases.InQuad);
        bomb.PunchAngle(14, .42, 8);
        // Six bursts of sparks at intervals of .06 make the fuse burn for .36 seconds, during
        // which the bomb wobbles.
        for (int i = 0; i < 6; i++)
        {
            _particles.Sparks(origin + new Vector2(.27f, .29f) * Side, Colour.Flame, 3, 240);
            yield return Wait.Seconds(.06);
        }
        bomb.Destroy();
        Sounds.Play("blast");
        Shake(16);
        _particles.Ring(origin, Colour.Glow, Side * 1.9f, .4f);
        _particles.Fire(origin, Side * .95f);
        yield return Wait.Seconds(Timing.HitStop);
        foreach (int block in dig.Blocks)
        {
            _particles.Fire(_board[block].Place, Side * .55f);
            Tear(block);
        }
        yield return Wait.Seconds(.25);
    }

    IEnumerator<Wait> ShowMissilesAnim(QuarryDig dig)
    {
        // The shuffled order is stored in a list because the arrows and the hits both go through
        // it; a query evaluated twice would be shuffled differently each time.
        List<int> blocks = [.. dig.Blocks.OrderBy(static _ => Chance.Looks.NextSingle())];
        Sounds.Play("rocket");
        // Arrow i starts after i * .05 seconds and flies for .42. The loop below waits .42 and
        // then .05 per block, so each arrow lands as its block is hit; for i = 3 that is about .57
        // seconds.
        foreach (var (i, block) in blocks.Take(MostArrows).Index()) Shoot(_board[block].Place, i * ArrowInterval);
        yield return Wait.Seconds(ArrowSeconds);
        Sounds.Play(blocks.Count < ManyBlocks ? "stone_breaks" : "blast");
        Sounds.Play("burning");
        foreach (int block in blocks)
        {
            _particles.Fire(_board[block].Place, Side * .62f);
            Tear(block);
            Shake(5);
            yield return Wait.Seconds(ArrowInterval);
        }
        yield return Wait.Seconds(.2);
    }

    IEnumerator<Wait> ShowScanAnim(QuarryDig dig)
    {
        var centre = _board[dig.Target].Place;
        var compass = Prop(dig.Tool, centre);
        // Not waited for, so the compass turns while the rings spread.
        compass.TweenAngle(-360, .6, fullAngle: true).Ease(Eases.InOutSine);
        Sounds.Play("scan");
        // Groups blocks at the same distance so that they light up together: the target itself,
        // then its direct neighbours, then the diagonal ones. Block sides are whole numbers, so
        // equal distances give exactly equal keys.
        foreach (var ring in dig.Blocks.GroupBy(block => Vector2.DistanceSquared(_board[block].Place, centre)).OrderBy(static ring => ring.Key))
        {
            _particles.Ring(centre, Colour.Diamond, Side * 1.9f, .6f);
            yield return Wait.Seconds(.16);
            foreach (int block in ring)
            {
                _board[block].SetUI();
                _particles.Sparks(_board[block].Place, Colour.Diamond, 4, 140);
            }
        }
        FadeAway(compass);
    }

    /// <summary>An arrow that flies from the marker in a curve and leaves a trail of fire.</summary>
    void Shoot(Vector2 target, double delay)
    {
        var from = _board.selector.Place;
        // The top is the control point of a curve and not a point on it. Halfway the arrow is one
        // block side above the middle of the line, half the height of this point.
        var (arrow, top) = (Prop(QuarryTool.Missiles, from), (from + target) / 2 + new Vector2(0, Side * 2));
        // Hides an arrow that is still waiting for its delay; the first step of the tween makes it
        // visible.
        arrow.Alpha = 0;
        Tweens.Number(0, 1, ArrowSeconds, share =>
        {
            var (rise, fall) = (Vector2.Lerp(from, top, share), Vector2.Lerp(top, target, share));
            (arrow.Alpha, arrow.Place) = (1, Vector2.Lerp(rise, fall, share));
            // The line from rise to fall is the direction of flight at this moment. A level flight
            // to the right has angle 0 and needs -45, because the picture points to the upper
            // right.
            arrow.Angle = float.RadiansToDegrees(MathF.Atan2(fall.Y - rise.Y, fall.X - rise.X)) - ArrowAngle;
            _particles.Sparks(arrow.Place, Colour.Flame, 1, 40);
        }).Ease(Eases.Linear).Delay(delay).For(arrow).OnCompleted(arrow.Destroy);
    }

    /// <summary>Animates the layers that the block has lost. Returns whether it is open now.</summary>
    bool Tear(int index)
    {
        var block = _board[index];
        // Must be read before SetUI, which replaces it with the saved number.
        int before = block.Stiffness;
        block.SetUI();
        block.SetBreakingAnim();
        // Covers just the lost layers: from 3 to 1 these are layers 2 and 3. If nothing was lost,
        // the block still shakes but no sheet flies off.
        for (int layer = block.Stiffness + 1; layer <= before; layer++)
        {
            _particles.Scraps(block.Place, PaperBlockFace.DyeOf(layer), 6);
            foreach (int way in (int[])[-1, 1])
            {
                var half = _props.Add(new Picture(new TornHalfFace(block.Size, layer, way)) { Anchor = Anchor.Centre, Place = block.Place });
                // Higher sheets fly further and turn more, which spreads them out: layer 1 moves
                // .5 of a side and turns 45 degrees, layer 3 moves .9 and turns 85. The two
                // directions are separate tweens because only the vertical one swings back.
                half.TweenPlaceX(block.Place.X + way * Side * (.3f + .2f * layer), TearSeconds);
                half.TweenPlaceY(block.Place.Y - Side * .8f, TearSeconds).Ease(Eases.Back(2 + layer));
                half.TweenAngle(-way * (25 + 20 * layer), TearSeconds);
                half.TweenAlpha(0, TearSeconds).Ease(Eases.InQuart).OnCompleted(half.Destroy);
            }
        }
        if (block.Stiffness == 0 && QuarryEventAPI.CanShowReward(index)) _particles.Sparks(block.Place, Colour.Gold, 10, 300);
        return block.Stiffness == 0;
    }

    void Shake(float strength)
    {
        // Ends the previous shake first, since the missiles shake the board again every .05
        // seconds and it would drift from its place.
        Tweens.Complete(_board);
        _board.Shake(new(strength), .25);
    }

    float SizeOf(QuarryTool tool) => Side * tool switch { QuarryTool.DiamondPickaxe => 1.05f, QuarryTool.Bomb => .8f, QuarryTool.Missiles => .55f, _ => .9f };

    Picture Prop(QuarryTool tool, Vector2 place) =>
        _props.Add(new Picture(ResourceLoader.instance.GetQuarryToolIcon(tool)) { Anchor = Anchor.Centre, Place = place, Size = new(SizeOf(tool)) });

    /// <summary>
    /// Does not wait for the fade, so the sequence can end while the tool is still disappearing.
    /// </summary>
    static void FadeAway(Node prop) => prop.TweenAlpha(0, Timing.Hover.Seconds).OnCompleted(prop.Destroy);
}
