using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Foundation;

namespace Mythloom.Screens.Campaign;

/// <summary>A view on which a run is prepared. Its panels speak to it through this, and so need not know which mode it prepares.</summary>
public abstract class BasePrepareGamemodeView(GameMode gameMode) : BaseView
{
    public GameMode GameMode => gameMode;

    /// <summary>The heroes that the chosen content names; none if it names nobody.</summary>
    public List<int>? ListHeroPool { get; protected set; }

    /// <summary>Classes that the hero may not take along.</summary>
    public List<int>? BannedClasses { get; protected set; }

    public bool IsShowCustomDeckButton { get; protected set; }

    public virtual bool IsAllowToChanceClass => true;

    /// <summary>What the hero panel gives its advice for; in the campaign it is the map.</summary>
    public virtual int StartStage => 1;

    /// <summary>What the start costs.</summary>
    public virtual Item EntryCost => Item.Free;

    /// <summary>The place behind the hero.</summary>
    public virtual string SceneryName =>
        ConfigController.ConfigCampaignMap.GetRecordByKeySearch(StartStage) is { customCampaignBG: [var first, ..] } ? first.bgName : "";

    public virtual int GetCurrentRecommendedLevel(CharacterTier tier) => 0;

    /// <summary>The hero was changed elsewhere, so the hero panel must read him anew although it shows him already.</summary>
    public virtual bool IsInfoDirty => false;

    /// <summary>The player confirmed a map and goes on to the heroes.</summary>
    public virtual void OnSelectMapFromMapInfo(int id)
    {
    }

    public virtual void OnSelectMap(int id, bool isUnlocked)
    {
    }

    /// <summary>The player wants to know more about a map.</summary>
    public virtual void OnSelectMapInfo(int id, bool isUnlocked)
    {
    }

    /// <summary>The player starts the run with this hero.</summary>
    public virtual void OnSelectCharacter(int id)
    {
    }

    /// <summary>What the player takes into the run; told before the hero is.</summary>
    public virtual void OnSelectStorage(List<Item> items)
    {
    }

    /// <summary>Starts a run for which no hero is chosen.</summary>
    public virtual void OnStartAdventure()
    {
    }
}
