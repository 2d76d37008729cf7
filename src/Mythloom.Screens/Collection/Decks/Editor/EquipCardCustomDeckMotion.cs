using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Animates cards that fly into the deck. The number of cards is limited; if all are in use, the oldest animation is ended.</summary>
sealed class EquipCardCustomDeckMotion : Node
{
    const int MAX_TRAIL = 5;
    const float StartScale = .6f, EndScale = .26f, Arc = 120;
    const double Flight = .25;

    readonly List<CardContainerUI> _trails = [];
    int _next;

    public EquipCardCustomDeckMotion() => (Fill, Blocks) = (true, false);

    /// <param name="start">In pixels, like the target.</param>
    public void DoMove(CardCollectionData stack, Vector2 start, Vector2 target, Action landed)
    {
        if (_trails.Count == _next) _trails.Add(Add(new CardContainerUI { Anchor = Anchor.Centre, RestingScale = StartScale }));
        var card = _trails[_next];
        _next = (_next + 1) % MAX_TRAIL;
        Tweens.Kill(card);
        card.Init(stack, isShowGem: false);
        card.ShowAmount(false);
        Vector2 from = FromScreen(start), to = FromScreen(target);
        var path = WayPath.Through(from, (from + to) / 2 + Vector2.UnitY * Arc, to);
        card.On = true;
        card.Alpha = 1;
        card.Place = from;
        Tweens.Number(0, 1, Flight, share =>
        {
            card.Place = path.At(share);
            card.Scale = new(float.Lerp(StartScale, EndScale, share));
            card.Angle = -20 * MathF.Sin(share * MathF.PI);
        }).For(card).OnCompleted(() =>
        {
            landed();
            card.TweenAlpha(0, Timing.Hover.Seconds).OnCompleted(() => card.On = false);
        });
    }
}
