/*
 * Displays one cell of the quarry board and reports clicks through its Button base. SetData gives
 * the block its index and size, then SetUI reads stiffness, preview state and content from
 * QuarryEventAPI and chooses the pictures. SetUI can be called again at any time, and it is what
 * brings the displayed Stiffness level with the save, so a tool animation decides when a hit
 * becomes visible. SetGlow is separate, because the frame and the bell mark depend on the selected
 * tool and not on the block's own state.
 */
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Quarry;

/// <summary>A block of the board with its remaining layers and visible content.</summary>
public sealed class QuarryBlock : Button
{
    const float PreviewAlpha = .55f;
    const double GlowSeconds = 1.1;

    readonly Picture _light = new() { Fill = true }, floor = new() { Fill = true }, outlineEffect = new() { Fill = true };
    readonly Picture glow = new() { Fill = true, On = false };
    readonly Picture _reward = new() { Anchor = Anchor.Centre, Mode = PictureMode.Whole };
    readonly Picture _plate = new() { Anchor = Anchor.BottomRight, Place = new(-6, 6), Size = new(46), Mode = PictureMode.Whole };
    readonly Label stiffnessTxt = new(Theme.Type.Number(24)) { Anchor = Anchor.Centre, Wraps = false };
    readonly Picture notiDiscoverChest = new() { Anchor = Anchor.Centre, Mode = PictureMode.Whole, On = false };

    public QuarryBlock()
    {
        Anchor = Anchor.Centre;
        Add(new Node { Fill = true, Blocks = false }.With(_light, glow, floor, outlineEffect, _reward, _plate.With(stiffnessTxt), notiDiscoverChest));
    }

    public int BlockIndex { get; private set; }

    /// <summary>The displayed number of layers. During the animation of a tool, the save is already ahead.</summary>
    public int Stiffness { get; private set; }

    public void SetData(int blockIndex, float side)
    {
        Name = $"Block {blockIndex}";
        BlockIndex = blockIndex;
        Size = new(side);
        _reward.Size = new(side * .7f);
        notiDiscoverChest.Size = new(side * .4f);
        notiDiscoverChest.Art = ResourceLoader.instance.GetQuarryToolIcon(QuarryTool.DiscoverChest);
        // Comes last because SetUI looks the block up by BlockIndex and builds its faces from
        // Size.
        SetUI();
    }

    /// <summary>Shows the saved state of the block. Newly revealed content appears with an animation.</summary>
    public void SetUI()
    {
        Stiffness = QuarryEventAPI.GetStiffness(BlockIndex);
        bool isCovered = Stiffness > 0, isPreview = QuarryEventAPI.IsBlockPreview(BlockIndex);
        floor.On = isCovered;
        _plate.On = isCovered;
        floor.Alpha = isPreview ? PreviewAlpha : 1;
        stiffnessTxt.Text = $"{Stiffness}";
        // The light is needed where the floor sheet is missing, and also under a previewed block,
        // whose floor is drawn at .55 opacity.
        _light.On = !isCovered || isPreview;
        // Depends on the index alone, so a block keeps the same torn edges each time it is
        // refreshed. Index 4 gives (4 + 1) % 4 = 1 and index 5 gives (5 + 1) % 4 = 2.
        int variant = (BlockIndex + BlockIndex / 3) % PaperBlockFace.Variants;
        _light.Art = isPreview ? new ScannedBlockFace(Size) : new OpenBlockFace(Size, variant);
        if (isCovered)
        {
            floor.Art = new PaperBlockFace(Size, Stiffness, variant);
            _plate.Art = ResourceLoader.instance.GetQuarryTile(Stiffness);
        }
        var reward = (!isCovered || isPreview) && QuarryEventAPI.CanShowReward(BlockIndex) ? PictureOfReward() : null;
        // Compares with the picture still on display, so it must run before Art is replaced. A
        // refresh that leaves the content as it was does not repeat the pop.
        if (reward != null && reward != _reward.Art) _reward.Pop(.3f);
        _reward.Art = reward;
        _reward.On = reward != null;
        _reward.Alpha = isPreview ? .8f : 1;
        // A previewed block that is still covered shows its content but gets no rays; they wait
        // until the last layer is gone.
        ShowGlow(reward is null || isCovered ? QuarryState.None : QuarryEventAPI.GetState(BlockIndex));
    }

    /// <param name="dye">Colour of the frame; null for none.</param>
    /// <param name="isSuspect">Marks a possible position of the golden chest.</param>
    public void SetGlow(SKColor? dye, bool isSuspect)
    {
        (outlineEffect.On, outlineEffect.Art) = (dye != null, dye is { } shown ? new BlockFrameFace(Size, shown) : null);
        // Reads the old value of On, so a mark that is already visible is not swung again at each
        // refresh of the frames.
        if (isSuspect && !notiDiscoverChest.On) notiDiscoverChest.PunchAngle(24, .7, 6);
        notiDiscoverChest.On = isSuspect && !_reward.On;
    }

    public void SetBreakingAnim()
    {
        // Ends a running shake first, so that quick hits do not start the next one from a
        // displaced floor.
        Tweens.Complete(floor);
        floor.Shake(new(Width * .05f), .2);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The pulse loops without end and would otherwise go on after the block is disabled.
        Tweens.Kill(glow);
    }

    /// <summary>Chests and doors have pulsing rays.</summary>
    void ShowGlow(QuarryState state)
    {
        // Stops the earlier pulse before the early return, and before Alpha is reset to 1, which
        // the old loop would overwrite.
        Tweens.Kill(glow);
        glow.On = state is not (QuarryState.None or QuarryState.Tool);
        if (!glow.On) return;
        (glow.Art, glow.Alpha) = (new RaysFace(Size, state == QuarryState.NormalChest ? Colour.Glow : Colour.Flame), 1);
        glow.TweenAlpha(.45f, GlowSeconds).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack);
    }

    /// <summary>
    /// States without a case of their own fall through to the door icon, so SetUI asks
    /// CanShowReward before it calls this.
    /// </summary>
    Artwork? PictureOfReward() => QuarryEventAPI.GetState(BlockIndex) switch
    {
        QuarryState.Tool => ResourceLoader.instance.GetQuarryToolIcon(QuarryEventAPI.GetToolReward(BlockIndex)),
        QuarryState.NormalChest => ResourceLoader.instance.normalChest,
        QuarryState.GoldenChest => ResourceLoader.instance.goldenChest,
        _ => ResourceLoader.instance.quarryNextDoorIcon,
    };
}
