using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Tests.Modes;

/// <summary>Lets a <see cref="Traveller"/> play the endless mode. The difficulty is passed as the map.</summary>
public sealed class EndlessItinerary : Itinerary
{
    /// <summary>The items that the hero takes from the account into the run.</summary>
    public List<Item> Carried { get; init; } = [];

    /// <summary>The energy that is recorded as paid.</summary>
    public int Energy { get; init; }

    /// <summary>Whether <see cref="MakeMighty"/> is called for new runs.</summary>
    public bool IsMighty { get; set; }

    /// <summary>Changes the record of a new run before it is played.</summary>
    public Action? Prepare { get; set; }

    /// <summary>Chooses the rewards when the loop is won.</summary>
    public Action<EndLoopRewards> Claim { get; init; } = static rewards => rewards.TryClaim(EndloopRewardType.ConsumableItem);

    /// <summary>The handler of the choice on the world map; null while the map isn't shown.</summary>
    public IWorldMapManager? MapChoice { get; private set; }

    /// <summary>The rewards of the won loop while they are offered.</summary>
    public EndLoopRewards? Rewards { get; private set; }

    /// <summary>The overview of the finished run.</summary>
    public EndlessModeOverViewData? Summary { get; private set; }

    public override bool IsAsked => MapChoice is not null || Rewards is not null;

    /// <summary>The places that may be chosen on the world map.</summary>
    public List<Node> Walkable
    {
        get
        {
            var map = WorldInformation.instance!.CurrentWorldMap!;
            var here = map.GetCurrent();
            bool IsNext(Node node) => here?.Outgoing.Contains(node.Point) ?? node.Equals(map.GetFirst());
            return [.. map.nodes.SelectMany(layer => layer).Where(node => MapChoice!.IsWalkable(IsNext(node), here?.Point, node.Point))];
        }
    }

    public override void CreateRun(int map, int hero)
    {
        Summary = null;
        DataPath.SetupModePath(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        DataEndlessModeAPI.OnInitNewData(new()
        {
            idCharacter = hero, startStage = (map - 1) * DataEndlessModeAPI.STAGE_EACH_DIFF + 1, starterPack = Carried, staminaEntry = Energy,
        });
        if (IsMighty) MakeMighty();
        Prepare?.Invoke();
    }

    /// <summary>Makes the hero of the saved run so strong that each battle takes only a few cards.</summary>
    public static void MakeMighty()
    {
        var run = DataAPIController.GetData<AdventureData>(DataPath.RunRoot);
        MakeMighty(run);
        DataAPIController.SetData(run, DataPath.RunRoot);
    }

    /// <summary>The same for a run that isn't saved yet.</summary>
    public static void MakeMighty(AdventureData run)
    {
        const float health = 50_000, power = 1500;
        run.attributes.soulStat[StringUtility.ToKey(StatType.MaxHP)] = run.currentHp = health;
        run.attributes.soulStat[StringUtility.ToKey(StatType.PhysicalPower)] = power;
    }

    /// <summary>
    /// Restores the hero's health during a battle, before each card. Starting with a lot isn't enough, because a card may swap health and Block.
    /// </summary>
    public static void HealInBattle()
    {
        var health = CombatController.instance.playerUnit.unitHealthManager;
        if (health.CurrentHP < health.MaxHp / 2) health.SetHp(health.MaxHp, default);
    }

    public override void Start()
    {
        (MapChoice, Rewards) = (null, null);
        GameManager.StartEndlessMode();
    }

    public override IIngameUI CreateUI(Traveller player) => new Panels(player, this);

    public override (int Map, bool IsWon, int Points)? ResultOf(ViewParam param)
    {
        if (param is not EndlessModeOverViewData summary) return null;

        Summary = summary;
        MapChoice = null;
        Rewards = null;
        var difficulty = ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(summary.stage);
        return (difficulty.id, summary.gameResult == GameEndResult.Win, EndlessGameplayMode.LocalStageOf(summary.stage));
    }

    /// <summary>Takes any road. At the end of the loop, takes a reward and leaves.</summary>
    public override void Answer()
    {
        if (MapChoice is not null) Choose(UtilitiesFunction.GetRandomElementOfList(Walkable)!);
        else if (Rewards is { Claimed: 0 }) Claim(Rewards);
        else
        {
            var rewards = Rewards!;
            Rewards = null;
            rewards.Finish();
        }
    }

    public void Choose(Node node)
    {
        var choice = MapChoice!;
        MapChoice = null;
        choice.OnSelectMap(node);
    }

    sealed class Panels(Traveller player, EndlessItinerary itinerary) : Traveller.PacedUI(player)
    {
        public override void OnShowEndlessMap(IWorldMapManager mapManager, bool isNewLoop, Action? callback)
        {
            itinerary.MapChoice = mapManager;
            callback?.Invoke();
        }

        public override void ShowEndLoopReward(EndLoopRewards rewards, Action? onShown)
        {
            itinerary.Rewards = rewards;
            onShown?.Invoke();
        }

        public override void ShowEndlessBanner(Action<bool> callback, int amount, List<int> pool, int price)
        {
            EndlessGachaPuller.Pulls(pool, ConfigController.ConfigEndlessGacha.GetRecordByStage(WorldInformation.instance!.CurrentStage), amount);
            callback(true);
        }
    }
}
