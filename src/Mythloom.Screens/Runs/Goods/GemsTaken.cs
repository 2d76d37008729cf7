using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Scenery;

namespace Mythloom.Screens.Goods;

/// <summary>An animation for gems that are given away: first those of cards, which appear without them, then loose ones. It removes itself.</summary>
public sealed class GemsTaken : Node
{
    const float CardScale = .8f, CardSpacing = 2.6f, GemSide = 96, GemSpacing = 180, GemScale = 1.5f, Rest = .3f;
    const double CardFlight = .5, GemFlight = .4, Shaking = .4;

    public GemsTaken() => (Fill, Blocks) = (true, false);

    static Vector2 Deck => UIGameConfig.instance.cardDeckPosAdvenure!.ScreenPlace;

    public void Play(IReadOnlyList<CardInHandData> cards, IReadOnlyList<int> gems, Action onDone) => StartRoutine(Steps(cards, gems, onDone));

    static void TakeFrom(CardInHandData card, float offset, Action onDone)
    {
        var trail = CardTrailControl.Get();
        trail.ScreenPlace = Deck;
        trail.MoveTo(card, Vector2.Zero, new(CardScale), new(offset * CardSpacing, 0), isNotSameUp: false, CardFlight, callback: () =>
        {
            trail.Angle = 0;
            trail.PerformDestroyGem(card.id, () => trail.MoveToAndDisable(card.id, Layers.PixelsToWorld(Deck), isNotSameUp: false, CardFlight, null, onDone));
        });
    }

    IEnumerator<Wait> Steps(IReadOnlyList<CardInHandData> cards, IReadOnlyList<int> gems, Action onDone)
    {
        int open = cards.Count;
        foreach (var (i, card) in cards.Index()) TakeFrom(card, i - (cards.Count - 1) / 2f, () => open--);
        while (open > 0) yield return Wait.NextFrame;
        open = gems.Count;
        foreach (var (i, gem) in gems.Index()) Burst(gem, i - (gems.Count - 1) / 2f, () => open--);
        while (open > 0) yield return Wait.NextFrame;
        if (cards.Count + gems.Count > 0) yield return Wait.Seconds(2 * Rest);
        Destroy();
        onDone();
    }

    void Burst(int gem, float offset, Action onDone)
    {
        Vector2 place = new(offset * GemSpacing, 0);
        var icon = Add(new Picture(ResourceLoader.instance.GetAttachmentGemSprite(gem)) { Size = new(GemSide), Mode = PictureMode.Whole });
        var sparks = Add(new Sparks(16) { Size = new(4 * GemSide), Place = place });
        icon.ScreenPlace = Deck;
        new Sequence(icon).Then(icon.TweenPlace(place, GemFlight).Ease(Eases.OutQuad)).Together(icon.TweenScale(GemScale, GemFlight))
            .Interval(Rest).Then(icon.Shake(new(5), Shaking)).OnCompleted(() =>
            {
                icon.On = false;
                sparks.Burst();
                onDone();
            });
    }
}
