using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// The level at which a hero plays. For a limited time, the heroes of a running event are as strong as the player's best hero of the same tier.
/// </summary>
public static class HeroTemporaryEnhanceHandler
{
    /// <summary>Whether a running event belongs to this hero. Set by the room of the events.</summary>
    [Joint]
    public static Func<int, bool> IsEventHero { get; set; } = null!;

    public static bool CanTempEnhace(int heroId) => IsEventHero(heroId);

    public static bool HasApplyTemporaryLevel() => DataAPIController.HasApplyTemporaryLevel();

    public static int GetHighestGodLevelWithSameTier(int heroId) =>
        DataInventoryAPI.GetHighestGodLevelByTier(ConfigController.ConfigCharacter.GetRecordByKeySearch(heroId)!.tier).Level;

    /// <summary>The level outside a run; 0 for a hero that is not owned.</summary>
    public static int GetLevel(int id, bool isEndless) =>
        isEndless && IsHeroApplyingTempLevel(id) ? GetHighestGodLevelWithSameTier(id) : OwnLevel(id);

    /// <summary>The level as it is shown to players.</summary>
    [UnusedByGame]
    public static int GetEnhanceLevel(int id, bool isEndless) => Math.Max(GetLevel(id, isEndless) - 1, 0);

    public static bool IsHeroApplyingTempLevel(int id) => CanTempEnhace(id) && HasApplyTemporaryLevel();

    /// <summary>Whether the hero is listed before equal ones, because it is enhanced now or could be.</summary>
    public static bool IsPriority(int heroId, bool isUnlock) => isUnlock && CanTempEnhace(heroId) && (IsUnusedToday() || HasApplyTemporaryLevel());

    /// <summary>Whether the player has not used it today.</summary>
    [UnusedByGame]
    public static bool IsShowNoti(int heroId, bool isUnlock) => isUnlock && CanTempEnhace(heroId) && IsUnusedToday();

    /// <summary>The level in the current run. It is fixed at the start, so that later changes do not affect the run.</summary>
    public static int GetLevelAdventure(int id)
    {
        string path = DataPath.RunRoot + "/" + nameof(AdventureData.levelEnhance);
        int level = DataAPIController.GetData<int>(path);
        if (level != 0) return level;
        level = GetLevelAdventureFromData(id);
        DataAPIController.SetData(level, path);
        return level;
    }

    /// <summary>The level that a run would use if none was fixed yet.</summary>
    public static int GetLevelAdventureFromData(int id)
    {
        bool isRaised = GameManager.CurrentGameMode == GameMode.Endless
            && DataAPIController.GetData<bool>(DataPath.RunRoot + "/" + nameof(AdventureData.hasApplyTempLevel));
        return isRaised ? GetHighestGodLevelWithSameTier(id) : OwnLevel(id);
    }

    static int OwnLevel(int id) => OwnedHeroes.Find(id)?.level ?? 0;

    static bool IsUnusedToday() => DataAPIController.GetData<int>(DataPath.ENDLESS_TEMP_ENHANCE_REFRESHES_DAILY) == 0;
}
