using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>Checks whether a daily quest can be drawn for this player.</summary>
public static class QuestCondition
{
    public static bool IsPass(QuestConditionRecord condition) => IsPass(condition.type, condition.data);

    public static bool IsPass(ConditionExecuteType coditionType, List<int> data) => coditionType switch
    {
        ConditionExecuteType.AutoPass => true,
        ConditionExecuteType.UnlockEndlessMode => DataAPIController.GetData<bool>(DataPath.IS_UNLOCKED_ENDLESS_MODE),
        ConditionExecuteType.UnlockClass => data is [var id, ..] && DataAPIController
            .GetRefData<Dictionary<string, PlayerHeroData>>(DataPath.UNLOCKED_CHARACTERS).Values.Any(hero => hero.listUnlockedClasses.Contains(id)),
        ConditionExecuteType.UnlockMerchant => FeatureUnlockAPI.IS_UNLOCK_MERCHANT,
        _ => false,
    };
}
