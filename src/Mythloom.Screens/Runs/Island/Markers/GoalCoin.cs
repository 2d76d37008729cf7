namespace Mythloom.Screens.Island;

/// <summary>The marker of the goal, a coin that jumps and flips while the goal can be entered.</summary>
public sealed class GoalCoin : Node
{
    const float Hop = 25;

    readonly Node _coin;
    Tween? goalSequence;

    public GoalCoin(Node face)
    {
        (Size, Blocks) = (face.Size, false);
        Add(_coin = face);
    }

    public void ShowCoin(bool isCollectable)
    {
        goalSequence?.Kill();
        (_coin.Place, _coin.Scale) = (default, new(1));
        if (!isCollectable) return;
        goalSequence = new Sequence(this).Then(_coin.TweenPlaceY(Hop, .4)).Then(_coin.TweenPlaceY(0, .2).Ease(Eases.InQuad)).Interval(.3)
            .Then(_coin.TweenScaleX(-1, .2).Ease(Eases.InOutCirc)).Interval(.5).Then(_coin.TweenScaleX(1, .2).Ease(Eases.InOutCirc)).Interval(.5)
            .Loops(-1).OnRealTime();
    }

    protected override void OnDisabled() => ShowCoin(false);
}
