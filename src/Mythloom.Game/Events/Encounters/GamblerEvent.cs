using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Bets a share of the run's gold on even or odd. A right guess doubles it; after a wrong one the die may be rolled once more.</summary>
public sealed class GamblerEvent : Encounter
{
    const int Bet = 0, NoStake = -1;
    const string Win = "Win", Again = "Again";

    /// <summary>The source id under which quests count gold won or lost here.</summary>
    const int ByGambling = 2;

    public override StageEventType Type => StageEventType.Gambler;

    protected override string Stakes => Texts.Dialogue(Saved.gamblerEventData.isEven ? "gambler_stakes_even" : "gambler_stakes_odd");

    CurrencyType Currency => RewardSetting.currencyType;

    static int Stake => Saved.gamblerEventData.betAmount;

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    /// <summary>The stake is calculated on the first entry, when the mode has set the currency.</summary>
    public override void InitEvent()
    {
        if (Stake == NoStake)
        {
            var record = Saved;
            record.gamblerEventData.betAmount = (int)(Settings.gamblerBetFactor * DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, Currency));
            DataAPIController.SetData(record, DataPath.STAGE_EVENT_DATA_PLAYER);
        }
        base.InitEvent();
    }

    public override void RegisterEvent()
    {
        base.RegisterEvent();
        DialogueEventBroadcaster.BoolChoice += IsChooseEven;
    }

    public override void UnregisterEvent()
    {
        base.UnregisterEvent();
        DialogueEventBroadcaster.BoolChoice -= IsChooseEven;
    }

    public override void OnPerform(int index, Vector2 pos)
    {
        if (index == Bet)
        {
            ChangeMoney(Currency, -Stake);
            return;
        }
        var answer = AdsController.instance.RequestAds(new(placementName: "gamblerAds"), (result, _) =>
        {
            if (result == AdsResultType.SUCCESS) RollAgain();
            else Lose();
        });
        if (answer != AdsResultType.SUCCESS) DialogueEventBroadcaster.RestorePerformAction();
    }

    public override void OnEndCallback()
    {
        if (Saved.currentDialogue == Win) ChangeMoney(Currency, 2 * Stake);
        End();
    }

    protected override string OutcomeOf(Int2 dice) => GuessOutcome(int.IsEvenInteger(dice.x) == Saved.gamblerEventData.isEven);

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        record.rollingValue = Die();
        record.gamblerEventData.betAmount = NoStake;
    }

    protected override void QuoteValues()
    {
        QuoteCurrency();
        Quote("gambler-bet", Stake);
        Quote("gambler-win", 2 * Stake);
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) ShowDie(ApplyRoll);
        else Say(place, place == Again ? Lose : null);
    }

    void IsChooseEven(bool isEven)
    {
        DataAPIController.SetData(isEven, DataPath.IS_EVEN_DATA_GAMBLER_EVENT);
        ShowDie(ApplyRoll);
    }

    void RollAgain()
    {
        DataAPIController.SetData(true, DataPath.IS_REROLLED_DICE_STAGE_EVENT_DATA_PLAYER);
        DataAPIController.SetData(Die(), DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        ShowDie(ApplyRoll);
    }

    void ApplyRoll()
    {
        bool isWin = int.IsEvenInteger(Saved.rollingValue) == Saved.gamblerEventData.isEven;
        CountStreak(KeyEvent.GamblerStreak, isWin);
        if (isWin)
        {
            Quests.Add(TaskType.WinGambler, 1, true);
            ReportGold(TaskType.GainGoldWith, TaskType.GainGold);
            MarkLuckyMoney();
            Say(Win);
        }
        else if (Saved.isRerolled || !AdsController.instance.CanRequestAds()) Lose();
        else GoOn(Again);
    }

    /// <summary>Reports the bet only here, because it is lost only once, however often the die was rolled.</summary>
    void Lose()
    {
        ReportGold(TaskType.SpendGoldWith, TaskType.SpendGold);
        Say("Lose");
    }

    void ReportGold(TaskType bySource, TaskType inAll)
    {
        if (Currency != CurrencyType.Gold) return;
        Quests.Add(bySource, Stake, true, ByGambling);
        Quests.Add(inAll, Stake, true);
    }
}
