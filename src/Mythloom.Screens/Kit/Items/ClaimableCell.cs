using System.Numerics;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Items;

/// <summary>A reward with three states: faint until it is reached, glowing until it is claimed, then dark with a tick.</summary>
public sealed class ClaimableCell : RewardCell
{
    const float Unreached = .8f, Swell = 1.07f;
    const double Breath = .7;

    readonly Seal _tick = new(17, SealKind.Done) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-6), On = false };
    readonly NewsMark _dot = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-6), On = false };

    public ClaimableCell(float side = 106) : base(side)
    {
        Add(_tick, _dot);
        Passed = ShowChances;
    }

    /// <param name="claim">Called on a click while the reward can be claimed.</param>
    public void Init(Item item, bool isReached, bool isClaimed, Action claim)
    {
        Init(item);
        bool isClaimable = isReached && !isClaimed;
        IsLit = isClaimable;
        _dot.On = isClaimable;
        IsDark = isClaimed;
        _tick.On = isClaimed;
        Alpha = isReached || isClaimed ? 1 : Unreached;
        Tweens.Kill(this);
        Scale = Vector2.One;
        if (!isClaimable) return;
        Clicked = claim;
        this.TweenScale(Swell, Breath).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack).OnRealTime();
    }
}
