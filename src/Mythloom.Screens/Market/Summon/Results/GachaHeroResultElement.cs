using System.Numerics;

namespace Mythloom.Screens.Summon;

/// <summary>A result card for either a hero or shards that is not pooled.</summary>
[UnusedByGame]
public sealed class GachaHeroResultElement(GachaResultView parent) : Node
{
    GachaResultElement? _card;
    Vector2 _origin;

    /// <param name="position">Start of the dealing animation, relative to the final position.</param>
    public void Init(GachaResultData data, Vector2 position)
    {
        _card?.Destroy();
        _origin = position;
        _card = Add<GachaResultElement>(data.item.itemType == ItemType.Hero ? new GachaResultHeroElement() : new GachaResultShardElement());
        _card.OnInit(parent);
        _card.Setup(data);
    }

    public void Show() => _card?.Show(_origin);

    /// <param name="isForced">A hero then requests its conversion from the view without waiting for the other cards.</param>
    public void OnReveal(bool isForced)
    {
        if (_card is not { IsRevealed: false }) return;
        _card.Revealed = isForced && _card is GachaResultHeroElement ? () => parent.OnFinishReveal(this) : null;
        _card.Reveal();
    }

    public void AutoConvertHero() => _card?.Convert();

    public void OnTrailTouch()
    {
        this.TweenAlpha(1, .2);
        this.PunchScale(new(.2f, .1f), .2, 10);
    }
}
