using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>A simpler, unused animation: a small picture of a card moves from the pointer to one of two positions and fades.</summary>
public sealed class EquipCardMotion : Node
{
    const double FadeShare = .75;

    readonly CircleCard _icon = new() { Anchor = Anchor.Centre, On = false };
    readonly Node[] endPos;

    public EquipCardMotion(Node first, Node second)
    {
        Fill = true;
        Blocks = false;
        endPos = [first, second];
        Add(_icon);
    }

    /// <summary>Stops the previous animation.</summary>
    /// <param name="type">0 for the first position, anything else for the second.</param>
    public void DoMove(CardCollectionData stack, double flyTime, int type)
    {
        Tweens.Complete(_icon);
        _icon.Init(new(stack.id, stack.gemId, 0));
        _icon.On = true;
        _icon.Alpha = 1;
        _icon.ScreenPlace = Pointer.Place;
        _icon.TweenAlpha(0, flyTime * FadeShare);
        _icon.TweenScreenPlace(endPos[type == 0 ? 0 : 1].ScreenPlace, flyTime).Ease(Eases.Linear).OnCompleted(() => _icon.On = false);
    }
}
