using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>One run of any mode. The code that starts a run sets its stage and state; the constructor does not.</summary>
public sealed class AdventureData : SaveRecord<AdventureData>
{
    public int stage;

    /// <summary>The stage from which the next pool of stage events applies.</summary>
    public int stageToChanceWeightStageEvent;

    public int form;
    public int levelEnhance;

    /// <summary>The hero's health between battles.</summary>
    public float currentHp;

    public float currentExp;

    /// <summary>The hero's classes in this run.</summary>
    public int[] currentAdventClass = [];

    public Dictionary<DamageElemental, int> damageResistance = [];
    public CharacterAttribute attributes = new();
    public GameplayState adventureState;

    /// <summary>Counters of the hero that last for the whole run.</summary>
    public CounterTable combatCounters = new();

    /// <summary>The current or next battle. Null once the final boss of a loop is beaten, also after a reload.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Include)]
    public CombatData? combatData = new();

    /// <summary>The current weights of draws whose weights change with each draw.</summary>
    public Dictionary<string, List<float>> eventUnstableWeight = [];

    /// <summary>The same, for draws whose entries have ids.</summary>
    public Dictionary<string, List<WeightElement>> eventUnstableWeightElement = [];

    public StageEventData stageEventData = new();
    public CurrentSpecialEventData specialEventData = new();
    public PlayerIngameInventory playerInventory = new();
    public CharacterInfo characterInfo = new();
    public GeneralRunInfo generalRunInfo = new();
    public WorldInformationData worldInfo = new();

    /// <summary>Whether an event's hero was enhanced for this run only.</summary>
    public bool hasApplyTempLevel;

    /// <summary>Null unless an item waits for the player's choice.</summary>
    public ItemOfferData? itemOffer;
}

/// <summary>The phase of a mode's run.</summary>
public enum GameplayState
{
    Initialize = -1,
    StageEvent = 0,
    Losing = 1,
    Wining = 2,
    SelectMap = 3,
    EnhanceMonster = 4,
    SpecialEvent = 5,
    PrepareForFinalBoss = 6,
    FightingFinalBoss = 7,
    FinishPrepareForFinalBoss = 8,
}
