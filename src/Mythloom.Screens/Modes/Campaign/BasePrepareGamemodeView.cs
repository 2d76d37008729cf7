using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Campaign;

/// <summary>The base of views that prepare a run. Their panels use this class, so that they do not depend on the game mode.</summary>
public abstract class BasePrepareGamemodeView(GameMode gameMode) : BaseView
{
    public GameMode GameMode => gameMode;

    /// <summary>The heroes that can be chosen; null for no restriction.</summary>
    public List<int>? ListHeroPool { get; protected set; }

    /// <summary>Classes that the hero must not use.</summary>
    public List<int>? BannedClasses { get; protected set; }

    public bool IsShowCustomDeckButton { get; protected set; }

    public virtual bool IsAllowToChanceClass => true;

    /// <summary>The stage for which the hero panel gives advice; in the campaign it is the map.</summary>
    public virtual int StartStage => 1;

    /// <summary>Price for starting the run.</summary>
    public virtual Item EntryCost => Item.Free;

    /// <summary>Name of the background behind the hero.</summary>
    public virtual string SceneryName =>
        ConfigController.ConfigCampaignMap.GetRecordByKeySearch(StartStage) is { customCampaignBG: [var first, ..] } ? first.bgName : "";

    public virtual int GetCurrentRecommendedLevel(CharacterTier tier) => 0;

    /// <summary>Whether the hero was changed elsewhere, so that the hero panel has to reload him.</summary>
    public virtual bool IsInfoDirty => false;

    /// <summary>Called when the player has confirmed a map; opens the selection of the hero.</summary>
    public virtual void OnSelectMapFromMapInfo(int id) { }

    public virtual void OnSelectMap(int id, bool isUnlocked) { }

    /// <summary>Called when the player opens the details of a map.</summary>
    public virtual void OnSelectMapInfo(int id, bool isUnlocked) { }

    /// <summary>Called when the player starts the run with a hero.</summary>
    public virtual void OnSelectCharacter(int id) { }

    /// <summary>Called with the items for the run, before <see cref="OnSelectCharacter"/>.</summary>
    public virtual void OnSelectStorage(List<Item> items) { }

    /// <summary>Called when the player starts a run without choosing a hero.</summary>
    public virtual void OnStartAdventure() { }
}
