using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Modes;

/// <summary>What a <see cref="Traveller"/> needs to know about a mode. This class is for the campaign; subclasses are for other modes.</summary>
public class Itinerary
{
    /// <summary>Whether something that only this mode has, such as its map, waits for the player.</summary>
    public virtual bool IsAsked => false;

    /// <summary>Responds to what <see cref="IsAsked"/> has reported.</summary>
    public virtual void Answer() { }

    public virtual IIngameUI CreateUI(Traveller player) => new Traveller.PacedUI(player);

    /// <summary>Writes the record of a new run, and sets the paths to it.</summary>
    /// <param name="map">The map, or what the mode uses instead.</param>
    public virtual void CreateRun(int map, int hero)
    {
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = hero, mapId = map });
    }

    /// <summary>Starts or resumes the stored run.</summary>
    public virtual void Start()
    {
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        GameManager.StartCampaignMode();
    }

    public virtual void EnterEvent(BaseGameplayMode mode, StageEventType type, int specialId) =>
        mode.states.OfType<StageEventManager>().Single().OnEnterNewEvent(type, specialId);

    /// <summary>The result if a view is opened with one; null for all other data.</summary>
    public virtual (int Map, bool IsWon, int Points)? ResultOf(ViewParam param) =>
        param is CampaignModeOverViewData result ? (result.Map, result.IsWon, result.Points) : null;
}
