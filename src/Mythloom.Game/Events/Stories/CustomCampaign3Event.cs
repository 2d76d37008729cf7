using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>A goddess offers a salve. Trusting her costs a fifth of the hero's health when they meet again.</summary>
public sealed class CustomCampaign3Event : TwoPartStory
{
    const int Trust = 1;
    const float Wound = .2f;
    const string Trusted = "Trust", Betrayal = "Betrayal";
    const UsableConsumableItemType Gift = UsableConsumableItemType.HealingSalve;

    public override StageEventType Type => StageEventType.CustomCampaign3;

    public override void OnPerform(int index, Vector2 pos)
    {
        RememberAnswer(index);
        GoOn(index == Trust ? Trusted : "Doubt");
    }

    protected override void QuoteValues() => QuoteItem(Gift);

    protected override string SecondOpening(int answer) => answer == Trust ? Betrayal : "Unmasked";

    protected override void GoOn(string place) =>
        Say(place, place switch { Trusted => () => EndWithGift(Item.Consumable(Gift, 1)), Betrayal => Hurt, _ => null });

    void Hurt()
    {
        DataAdventureAPI.Wound(Wound);
        Say("Wounded");
    }
}
