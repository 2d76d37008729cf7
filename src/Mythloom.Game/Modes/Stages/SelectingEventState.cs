using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Shows the offer of a stage and receives the player's choice. A mode can add its own events; the rest are random.</summary>
public abstract class SelectingEventState : IState, ISelectingEventState
{
    protected const int Offers = 3;
    const float Uncovering = .5f;

    readonly IStageEventConvertRule convertRule = new CommonStageEventConvertRule();
    List<CurrentStageEventSelectionData> lsCurrentStageEvent = [];
    StageEventWeights _weights = null!;
    StageEventManager _manager = null!;

    public bool canTransitionToSelf => false;

    protected BaseGameplayMode Mode => _manager.Mode;

    protected IIngameViews Views => Mode.Provider.IngameViewUIManager;

    /// <summary>Which events can occur from which stage on.</summary>
    protected abstract ConfigStageEventRecord Pools { get; }

    /// <summary>The key under which the weights are saved.</summary>
    protected abstract string WeightsKey { get; }

    /// <summary>Death's door lifts a curse, so it must not be offered without one. Offers saved by an earlier version may contain it.</summary>
    bool IsAnyCurseLeft => Mode.GetDiffCurseIndices().Count > 0;

    public virtual void Initialize(FSMSystem parent)
    {
        _manager = (StageEventManager)parent;
        _weights = new(WeightsKey, Pools);
        Views.InitView(new StageChooserParam(this));
    }

    public void OnEnter()
    {
        Mode.Provider.IngameUIController.UnlockStageEventView(null, Uncovering);
        lsCurrentStageEvent = DataAPIController.GetData<List<CurrentStageEventSelectionData>>(DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
        int stage = Mode.Provider.WorldInformation.CurrentStage;
        _weights.EnterStage(stage);
        if (lsCurrentStageEvent.Count > 0)
        {
            if (!IsAnyCurseLeft && lsCurrentStageEvent.RemoveAll(static entry => entry.stageEventType == StageEventType.DeathDoor) > 0)
                CompleteOffer(lsCurrentStageEvent, convertsRepeats: true);
            ShowOffer();
            return;
        }
        DataAPIController.SetData(0f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);
        InitNewDataEvent(stage);
    }

    public CurrentStageEventSelectionData? OnSelect(int index)
    {
        if (lsCurrentStageEvent.ElementAtOrDefault(index) is not { } chosen) return null;
        switch (chosen.stageEventType)
        {
            case StageEventType.Block:
                return null;
            case StageEventType.ConvertReward:
                return TakeMoney(chosen);
            default:
                // Ignores a second press.
                lsCurrentStageEvent = [];
                Views.OnSwitchView(ViewIndex.EmptyView, Mode.InThisRun(() =>
                {
                    if (!chosen.isInserted) _weights.ChangeWeight(chosen.stageEventType);
                    ClearSight.UseUp();
                    _manager.OnEnterNewEvent(chosen.stageEventType, chosen.specialID);
                }));
                return null;
        }
    }

    /// <summary>Called for a stage without a saved offer: creates one with <see cref="CompleteOffer"/> and shows it, or starts a fixed event.</summary>
    protected abstract void InitNewDataEvent(int stage);

    /// <summary>Fills the offer up with random events and saves it.</summary>
    /// <param name="offer">What the mode puts there.</param>
    /// <param name="convertsRepeats">Whether a repeated entry becomes a wall or money.</param>
    protected void CompleteOffer(List<CurrentStageEventSelectionData> offer, bool convertsRepeats)
    {
        StageEventType[] excluded = IsAnyCurseLeft ? [] : [StageEventType.DeathDoor];
        while (offer.Count < Offers)
        {
            var type = _weights.Draw(excluded);
            offer.Add(new(type, EnemyFor(type), false));
        }
        if (convertsRepeats) convertRule.Convert(offer);
        lsCurrentStageEvent = offer;
        StoreOffer();
    }

    protected void ShowOffer() => Views.OnSwitchView(new StageOfferParam(lsCurrentStageEvent));

    /// <summary>The enemy of a battle, if possible none of those already offered; 0 for events that are no battle.</summary>
    protected int EnemyFor(StageEventType type, params ICollection<int> offered)
    {
        var people = Mode.Provider.MapDataController.MonsterGenerator!;
        return type switch
        {
            StageEventType.Monster => people.GetEnemyID(EnemyTier.Monster, offered),
            StageEventType.EliteMonster => people.GetEnemyID(EnemyTier.EliteMonster, offered),
            _ => 0,
        };
    }

    /// <summary>The offer stays open, and the player can choose something else.</summary>
    CurrentStageEventSelectionData? TakeMoney(CurrentStageEventSelectionData chosen)
    {
        if (chosen.specialID == 0) return null;
        var services = Mode.Provider;
        List<Item> money = [];
        foreach (var (type, amount) in services.RewardController.GetRewardStageEvent(chosen.specialID))
        {
            services.IngameUIController.SetCurrency(type, DataAdventureAPI.ChangeCurrency(type, amount));
            money.Add(Item.Currency(type, amount));
        }
        DataAPIController.SetData(1f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);
        chosen.specialID = 0;
        StoreOffer();
        AudioController.instance.PlayAudioCueSO("SFX_CHIMES_1");
        IRunView.Current.ShowRewards(money, null);
        return chosen;
    }

    /// <summary>Saves copies of the entries.</summary>
    void StoreOffer() => DataAPIController.SetData(lsCurrentStageEvent.ConvertAll(entry => entry.Clone()), DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
}
