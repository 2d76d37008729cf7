using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Each attempt costs a Mana Burn and is likelier to pay two Dark Stars. The record holds the coming attempt and whether it succeeds.</summary>
public sealed class BlazingPactEvent : Encounter
{
    public static readonly Item RewardItem = Item.Consumable(UsableConsumableItemType.DarkStar, 2);

    const string Sealed = "Sealed";

    public override StageEventType Type => StageEventType.BlazingPact;

    public override void OnPerform(int index, Vector2 pos)
    {
        if (!ChoiceNeed.RoomForDarkStars.IsMet())
        {
            FlashNoti.OnShow(GameConfig.DIALOGUE_LOCALIZE_TABLE, "pact_no_room");
            DialogueEventBroadcaster.RestorePerformAction();
            return;
        }
        AddCurses([ConfigCardData.ManaBurnID]);
        bool succeeds = Saved.isRerolled;
        if (!succeeds) Store(RefreshRate);
        GoOn(succeeds ? Sealed : "Again");
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => RefreshRate(record);

    protected override void QuoteValues()
    {
        Quote("pact-chance", Percent(Saved.rollingValue));
        QuoteItem((UsableConsumableItemType)RewardItem.id);
    }

    protected override void GoOn(string place) => Say(place, place == Sealed ? () => EndWithGift(RewardItem) : null);

    static int Percent(int attempt) => attempt switch { 1 => 25, 2 => 50, _ => 100 };

    static void RefreshRate(StageEventDataPlayer record) => record.isRerolled = Chance.Range(0, 100) < Percent(++record.rollingValue);
}
