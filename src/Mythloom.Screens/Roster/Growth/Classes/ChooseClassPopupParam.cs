using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Growth;

/// <summary>The hero and the slot for which a class is chosen.</summary>
public sealed class ChooseClassPopupParam(
    PlayerHeroData heroData, int index, IClassSelectorManager manager, GameMode gameMode = GameMode.None, List<int>? bannedClasses = null) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.SelectClassPopup;

    /// <summary>Shared with the owner, who modifies it.</summary>
    public PlayerHeroData heroData { get; set; } = heroData;

    /// <summary>0 is the main class.</summary>
    public int index { get; } = index;

    public IClassSelectorManager manager { get; } = manager;

    public GameMode gameMode { get; } = gameMode;

    /// <summary>Root ids of the classes that are banned in the coming run.</summary>
    public List<int>? bannedClasses { get; } = bannedClasses;
}
