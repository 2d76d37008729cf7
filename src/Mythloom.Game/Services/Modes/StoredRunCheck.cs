/*
 * Each public overload walks one kind of saved state and returns a short text such as "task 12"
 * for the first reference it can't resolve, or null when there is none. The campaign and endless
 * overloads check their own maps, tasks and monsters, then pass their adventure data to the shared
 * overload, which goes on to hero, offers, deck, bag and battle. Checks are chained with ??, so a
 * later one runs only if those before it returned null. Nothing here changes the save.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Checks whether a stored run can continue with the current tables.</summary>
public static class StoredRunCheck
{
    /// <summary>The first thing that the run refers to and that is missing in the tables or among the player's heroes; null if it can continue.</summary>
    public static string? FindUnknown(CurrentCampaignData campaign)
    {
        if (!ConfigController.ConfigCampaignMap.HasRecord(campaign.currentMapID)) return $"map {campaign.currentMapID}";
        // Tasks with the id ALWAYS_DONE are passed over, so they need no record in the task table.
        var task = campaign.questData.Values.SelectMany(quest => quest.taskData)
            .FirstOrDefault(task => task.id != TaskData.ALWAYS_DONE && !ConfigController.ConfigTask.HasRecord(task.id));
        if (task is not null) return $"task {task.id}";
        // A campaign without adventure data has nothing to continue, so it yields "run" instead of
        // null.
        return campaign.adventureData is { } run ? FindUnknown(run) : "run";
    }

    /// <inheritdoc cref="FindUnknown(CurrentCampaignData)"/>
    public static string? FindUnknown(EndlessModeData endless)
    {
        // Without a node map the list is empty, so both node checks pass and the adventure data
        // decides.
        var nodes = endless.currentMapData.nodeMap?.nodes.SelectMany(layer => layer).ToList() ?? [];
        return FindUnknown("map", nodes.Select(node => node.IdNode), ConfigController.ConfigMap)
            ?? FindUnknown("monster", nodes.Select(node => node.BlueprintID), ConfigController.ConfigMonsterData)
            ?? (endless.adventureData is { } run ? FindUnknown(run) : "run");
    }

    /// <inheritdoc cref="FindUnknown(CurrentCampaignData)"/>
    public static string? FindUnknown(AdventureData run)
    {
        int hero = run.characterInfo.id;
        // The hero must be in the character table and also have an entry among the unlocked
        // characters.
        if (!IsCharacter(hero) || DataAPIController.GetData<PlayerHeroData?>(DataPath.UNLOCKED_CHARACTERS, hero) is null) return $"hero {hero}";
        // Only the two monster types with a positive specialID are looked up; an elite offer with
        // specialID 0 passes.
        var offer = run.stageEventData.lsCurrentStageEvent.Find(entry => entry is
        {
            stageEventType: StageEventType.Monster or StageEventType.EliteMonster, specialID: > 0,
        } && !ConfigController.ConfigMonsterData.HasRecord(entry.specialID));
        if (offer is not null) return $"monster {offer.specialID}";
        return FindUnknown(run.playerInventory.listDeck) ?? FindUnknown(run.playerInventory.consumableItemInventory)
            ?? (run.combatData is { } battle ? FindUnknown(battle, IsInBattle(run)) : null);
    }

    /// <summary>
    /// One of the three signs is enough. The result decides whether zero ids in the combat data
    /// count as an error.
    /// </summary>
    static bool IsInBattle(AdventureData run) => run.adventureState == GameplayState.FightingFinalBoss
        || run.specialEventData.state == SpecialEventState.Battling
        || run.stageEventData.stageEventDataPlayer is { currentDialogue: StageEventDataPlayer.Fighting } or
        {
            eventType: StageEventType.Monster or StageEventType.EliteMonster or StageEventType.BossMonster or StageEventType.FixedBattle,
        };

    static string? FindUnknown(PlayerConsumableItemInventory bag) =>
        FindUnknown("gem", bag.attachmentGem.Select(gem => gem.id), ConfigController.ConfigCardModifierGem)
        ?? FindUnknown("item", bag.usableConsumableItems.Concat(bag.carryUsableConsumableItems).Select(item => item.id), ConfigController.ConfigConsumableItem);

    /// <param name="isFought">False between two battles, when the record contains no characters.</param>
    static string? FindUnknown(CombatData battle, bool isFought)
    {
        var (hero, enemy, phase) = (battle.dataCharacterInCombat, battle.dataEnemyInCombat, battle.currentCombatState.currentPhase);
        // A fought battle needs all three ids: 3, 7 and 0 give "battle". Between battles the same
        // zeros pass here, and the checks below skip them.
        if (isFought && (hero.id, enemy.monsterCharacterId, enemy.idMonsterData) is (0, _, _) or (_, 0, _) or (_, _, 0)) return "battle";
        foreach (int id in new[] { hero.id, enemy.monsterCharacterId })
            if (id > 0 && !IsCharacter(id)) return $"character {id}";
        // A stored number may have no matching enum member; this check and the next reject it.
        if (!Enum.IsDefined(phase)) return $"phase {phase}";
        if (!Enum.IsDefined(hero.soulCollected.currentSoulType)) return $"soul type {hero.soulCollected.currentSoulType}";
        // These four piles hold full cards, whose gems and modifiers are checked too. The starting
        // hand and the reward are bare card ids, so they only go through FindUnknownCard.
        List<CardInHandData> cards = [.. hero.lsDeckInHand, .. hero.listCardDrawQueue, .. hero.listCardInDeck, .. hero.listCardInDiscardPile];
        return FindUnknown("monster", [enemy.idMonsterData], ConfigController.ConfigMonsterData)
            ?? FindUnknown(cards) ?? FindUnknownCard([.. hero.lsDeckStartingHand, .. hero.combatReward.idCardReward]);
    }

    /// <summary>The first card, gem or card modifier among these that is missing in the tables.</summary>
    public static string? FindUnknown(List<CardInHandData> cards) =>
        FindUnknownCard(cards.Select(card => card.id))
        ?? FindUnknown("gem", cards.SelectMany(card => card.gems), ConfigController.ConfigCardModifierGem)
        ?? FindUnknown("card modifier", cards.SelectMany(card => card.mods).Select(mod => mod.id), ConfigController.ConfigCardBehaviorModifier);

    /// <summary>An id of 0 means none.</summary>
    static string? FindUnknown<T>(string kind, IEnumerable<int> ids, KeyedTable<T> table) where T : class, new() =>
        ids.Where(id => id > 0 && !table.HasRecord(id)).Select(id => $"{kind} {id}").FirstOrDefault();

    /// <summary>
    /// Unlike the check by single number, this one skips no id: a pair of 0,0 is reported unless
    /// the table has it.
    /// </summary>
    static string? FindUnknownCard(IEnumerable<Int2> cards) =>
        cards.Where(id => !ConfigController.ConfigCardData.HasRecord(id)).Select(id => $"card {id.x},{id.y}").FirstOrDefault();

    static bool IsCharacter(int id) => ConfigController.ConfigCharacter.HasRecord(id);
}
