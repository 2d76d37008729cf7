using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Modes;

/// <summary>What a <see cref="Traveller"/> must know of a mode. This one is the campaign; another mode overrides it.</summary>
public class Itinerary
{
    /// <summary>Whether something that only this mode has waits for the player, such as its map.</summary>
    public virtual bool IsAsked => false;

    /// <summary>Answers what <see cref="IsAsked"/> stands for.</summary>
    public virtual void Answer()
    {
    }

    public virtual IIngameUI CreateUI(Traveller player) => new Traveller.PacedUI(player);

    /// <summary>Writes the record of a new run, and sets the paths to it.</summary>
    /// <param name="map">The map, or what the mode has in its place.</param>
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

    /// <summary>The result that a view of the run or of the menus shows; none for all other views.</summary>
    public virtual (int Map, bool IsWon, int Points)? ResultOf(ViewIndex view, object?[] param) =>
        view == ViewIndex.CampaignModeOverView ? ((int)param[0]!, (bool)param[1]!, (int)param[2]!) : null;
}
