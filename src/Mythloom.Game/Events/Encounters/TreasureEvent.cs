using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>A chest that pays gold for every pip of a die, unless the roll is too high. A player who leaves it gets a salve.</summary>
public sealed class TreasureEvent : Encounter
{
    const int Roll = 0;
    const string Win = "Win";
    const UsableConsumableItemType Salve = UsableConsumableItemType.HealingSalve;

    public override StageEventType Type => StageEventType.Treasure;

    public static bool IsOpen => Saved.currentDialogue == Win;

    protected override string Stakes => Texts.Dialogue("treasure_stakes", MostPips);

    static int MostPips => Settings.configTreasureEvent!.maxPoint;

    int PerPip => RewardSetting.GetAmount();

    int Reward => PerPip * Saved.rollingValue;

    public override void OnPerform(int index, Vector2 pos)
    {
        if (index == Roll) ShowDie(Open);
        else TakeSalve();
    }

    protected override string OutcomeOf(Int2 dice) => Texts.Dialogue(dice.x <= MostPips ? "treasure_opens" : "treasure_jams");

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.rollingValue = Die();

    protected override void QuoteValues()
    {
        QuoteCurrency();
        QuoteItem(Salve);
        Quote("treasure-most-pips", MostPips);
        Quote("treasure-per-pip", PerPip);
        Quote("treasure-event-reward", Reward);
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) ShowDie(Open);
        else Say(place);
    }

    void Open()
    {
        bool isWin = Saved.rollingValue <= MostPips;
        if (isWin)
        {
            ChangeMoney(RewardSetting.currencyType, Reward);
            MarkLuckyMoney();
        }
        Say(isWin ? Win : "Lose");
    }

    void TakeSalve()
    {
        if (!WorldInformation.HasRoomFor(Salve))
        {
            FlashNoti.OnShow(GameConfig.DIALOGUE_LOCALIZE_TABLE, "treasure_no_room");
            DialogueEventBroadcaster.RestorePerformAction();
            return;
        }
        // The answers can still be seen, and would say that there is no room for what was just taken.
        UnregisterEvent();
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.UsableConsumableItem, (int)Salve, 1);
        ForgetProgress();
        IRunView.Current.ShowRewards([Item.Consumable((int)Salve, 1)], InThisRun(DialogueEventBroadcaster.ForceEndDialogue));
    }
}
