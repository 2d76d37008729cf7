using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Growth;

/// <summary>The hero whose classes are shown, and whether they can be changed.</summary>
public sealed class EquipClassViewParam(
    PlayerHeroData heroData, bool isAllowToSelect, bool isAllowToApplyTempLevel = false, int cacheSelectClassSlot = -1, GameMode gameMode = GameMode.None,
    List<int>? bannedClasses = null) : ViewParam
{
    public PlayerHeroData HeroData { get; } = heroData;

    public bool IsAllowToSelect { get; } = isAllowToSelect;

    /// <summary>Unlocks the slots by the temporary level that the hero has in the mode.</summary>
    public bool IsAllowToApplyTempLevel { get; } = isAllowToApplyTempLevel;

    /// <summary>The slot whose popup is opened at once, or -1.</summary>
    public int CacheSelectClassSlot { get; } = cacheSelectClassSlot;

    public GameMode GameMode { get; } = gameMode;

    public List<int>? BannedClasses { get; } = bannedClasses;
}
