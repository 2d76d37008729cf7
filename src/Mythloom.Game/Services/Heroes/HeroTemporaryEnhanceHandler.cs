using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The level with which a hero plays. For a while, the heroes of a running event fight as strongly as the player's best of their tier.</summary>
public static class HeroTemporaryEnhanceHandler
{
    /// <summary>Whether a running event is about this hero. The events join when the game starts.</summary>
    [Joint]
    public static Func<int, bool> IsEventHero { get; set; } = null!;

    public static bool CanTempEnhace(int heroId) => IsEventHero(heroId);

    public static bool HasApplyTemporaryLevel() => DataAPIController.HasApplyTemporaryLevel();

    public static int GetHighestGodLevelWithSameTier(int heroId) =>
        DataInventoryAPI.GetHighestGodLevelByTier(ConfigController.ConfigCharacter.GetRecordByKeySearch(heroId)!.tier).Level;

    /// <summary>Outside a run; 0 for a hero that is not owned.</summary>
    public static int GetLevel(int id, bool isEndless) =>
        isEndless && IsHeroApplyingTempLevel(id) ? GetHighestGodLevelWithSameTier(id) : OwnLevel(id);

    /// <summary>The level as players see it.</summary>
    public static int GetEnhanceLevel(int id, bool isEndless) => Math.Max(GetLevel(id, isEndless) - 1, 0);

    public static bool IsHeroApplyingTempLevel(int id) => CanTempEnhace(id) && HasApplyTemporaryLevel();

    /// <summary>Stands before its equals in the list of heroes: it is stronger now, or could be.</summary>
    public static bool IsPriority(int heroId, bool isUnlock) => isUnlock && CanTempEnhace(heroId) && (IsUnusedToday() || HasApplyTemporaryLevel());

    /// <summary>The player has not made use of it today.</summary>
    public static bool IsShowNoti(int heroId, bool isUnlock) => isUnlock && CanTempEnhace(heroId) && IsUnusedToday();

    /// <summary>In the run being played. It is settled once, so that nothing which happens outside changes a run.</summary>
    public static int GetLevelAdventure(int id)
    {
        string path = DataPath.RunRoot + "/" + nameof(AdventureData.levelEnhance);
        int level = DataAPIController.GetData<int>(path);
        if (level != 0) return level;
        level = GetLevelAdventureFromData(id);
        DataAPIController.SetData(level, path);
        return level;
    }

    /// <summary>What a run that has not settled it would take.</summary>
    public static int GetLevelAdventureFromData(int id)
    {
        bool isRaised = GameManager.CurrentGameMode == GameMode.Endless
            && DataAPIController.GetData<bool>(DataPath.RunRoot + "/" + nameof(AdventureData.hasApplyTempLevel));
        return isRaised ? GetHighestGodLevelWithSameTier(id) : OwnLevel(id);
    }

    static int OwnLevel(int id) => OwnedHeroes.Find(id)?.level ?? 0;

    static bool IsUnusedToday() => DataAPIController.GetData<int>(DataPath.ENDLESS_TEMP_ENHANCE_REFRESHES_DAILY) == 0;
}
