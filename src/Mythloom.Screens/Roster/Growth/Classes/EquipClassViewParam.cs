using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Growth;

/// <summary>The hero whose classes are shown, and whether they can be changed.</summary>
/// <param name="IsAllowToApplyTempLevel">Unlocks the slots by the temporary level that the hero has in the mode.</param>
/// <param name="CacheSelectClassSlot">The slot whose popup is opened at once, or -1.</param>
public sealed record EquipClassViewParam(
    PlayerHeroData HeroData, bool IsAllowToSelect, bool IsAllowToApplyTempLevel = false, int CacheSelectClassSlot = -1, GameMode GameMode = GameMode.None,
    List<int>? BannedClasses = null) : ViewParam<EquipClassViewParam>(ViewIndex.EquippedClassInformationView);
