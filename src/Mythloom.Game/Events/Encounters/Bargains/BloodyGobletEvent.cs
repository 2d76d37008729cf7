using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Up to three drinks. Each pays the same, and adds one Petrified more than the last.</summary>
public sealed class BloodyGobletEvent : Encounter
{
    /// <summary>The source id under which quests count these diamonds.</summary>
    const int FromGoblet = 3;

    static readonly string[] Steps = ["Start", "Second", "Third", "Empty"];

    public override StageEventType Type => StageEventType.BloodyGoblet;

    protected override CurrencyType DefaultCurrency => CurrencyType.Diamonds;

    public override void OnPerform(int index, Vector2 pos)
    {
        int drink = Saved.bloodyGobletEventData.currentStep + 1, amount = RewardSetting.GetAmount();
        DataAPIController.SetData(drink, DataPath.CURRENT_STEP_BLOODY_GOBLET_EVENT);
        MarkLuckyMoney();
        if (RewardSetting.currencyType == CurrencyType.Diamonds) QuestnAchievementController.instance.Add(TaskType.GainDiamondWith, amount, true, FromGoblet);
        ChangeMoney(RewardSetting.currencyType, amount);
        AddCurses(Enumerable.Repeat(ConfigCardData.PetrifiedID, drink));
        Say(Steps[drink]);
    }

    protected override void QuoteValues()
    {
        QuoteCurrency();
        Quote("bloody-goblet-reward", RewardSetting.GetAmount());
    }
}
