using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Carries out the actions of special events. Each operation advances the dialogue when it is done; a battle ends the event instead.</summary>
public interface IBranchActionHandler
{
    /// <param name="factor">Above 0, adds the money of a battle of this tier, times this factor.</param>
    void HandleReward(List<OpenRewardData> treasures, List<Item> rewards, EnemyTier tier, float factor);

    void HandleQuest(WorldQuestData quest);

    void HandleBattle(FixBattleEventBranchActionSO battle);

    void HandleAddEvent(SpecialEventDataSO specialEvent, int delay, float chance);

    void HandleInsertEvent(SpecialEventDataSO specialEvent);

    void HandleAddWorldItem(List<WorldItemToAdd> items);

    void HandleRemoveWorldItem(List<WorldItemToAdd> items);

    void HandleInsertDeck(List<(Int2 Id, int Count)> cards);

    void HandleFakeMerchant(EncounterFakeMerchantActionSO encounter);

    void WithdrawFakeMerchant();

    void HandleIncreasePassFakeMerchant();

    void DestroyGem(int amount);

    void HandleRobbing(int amount, CurrencyType currency);

    /// <param name="key">The key of the action that gave the quest.</param>
    void ReturnWorldQuest(string key);
}
