using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>All stage events by type. Exists while a run is displayed; the modes start events only through it.</summary>
public class StageEventController : Singleton<StageEventController>
{
    /// <summary>Every event of the game: add a line here for a new one. If two have the same type, the first is used.</summary>
    static readonly Func<NewStageEvent>[] Events =
    [
        static () => new NewStageEvent(),
        static () => new MerchantEvent(),
        static () => new MonsterEvent(),
        static () => new EliteMonsterEvent(),
        static () => new BossMonsterEvent(),
        static () => new FixedBattleEvent(),
        static () => new CampfireEvent(),
        static () => new TreasureEvent(),
        static () => new TrapEvent(),
        static () => new GamblerEvent(),
        static () => new CleansingFountainEvent(),
        static () => new CorruptedFountainEvent(),
        static () => new CorruptedTreasureEvent(),
        static () => new CursedCommotionEvent(),
        static () => new ForgottenLakeEvent(),
        static () => new BlazingPactEvent(),
        static () => new BloodyGobletEvent(),
        static () => new HiddenSpringEvent(),
        static () => new SafeHarborEvent(),
        static () => new SecretGateEvent(),
        static () => new RetreatEvent(),
        static () => new AmbushedEvent(),
        static () => new CelestialCrossroadsEvent(),
        static () => new DeathDoorEvent(),
        static () => new CustomChallengeEvent(),
        static () => new ChallengeOrBattleEvent(),
        static () => new CustomCampaign3Event(),
        static () => new CustomCampaign5Event(),
        static () => new SecretLibraryEvent(),
        static () => new BlessingOfKnowledgeEvent(),
        static () => new BlessingOfKnowledgeStoryEvent(),
        static () => new QuestionStoryEvent(),
        static () => new SequenceQuestionStoryEvent(),
        static () => new AbandonedForgeEvent(),
        static () => new BlackSmithEvent(),
        static () => new WishingWellEvent(),
        static () => new SacredExchangeEvent(),
        static () => new MirrorOfEchoesEvent(),
        static () => new TreeOfSoulsEvent(),
        static () => new LuckyGodBlessingEvent(),
    ];

    readonly Dictionary<StageEventType, NewStageEvent> _events = [];

    /// <summary>The types for which every run has an event.</summary>
    [UnusedByGame]
    public static IEnumerable<StageEventType> Types => Events.Select(make => make().Type).Distinct();

    /// <summary>Adds an event for the duration of this scene, unless its type has one already.</summary>
    public void Register(NewStageEvent known) => _events.TryAdd(known.Type, known);

    /// <summary>Writes the initial record of an event. A type without an event gets an empty one.</summary>
    public void InitNewEvent(StageEventType eventType, EventSetup setup)
    {
        if (_events.TryGetValue(eventType, out var known)) known.InitNewEventData(setup);
        else _events[StageEventType.None].InitNewEventData(setup);
    }

    /// <summary>Starts an event or continues it.</summary>
    public void EnterEvent(StageEventType eventType, EventEntry? entry = null)
    {
        if (!_events.TryGetValue(eventType, out var entered)) entered = _events[StageEventType.None];
        else entered.SetData(entry ?? new(eventType));
        entered.InitEvent();
    }

    [UnusedByGame]
    public T GetEvent<T>(StageEventType eventType) where T : NewStageEvent => (T)_events[eventType];

    [UnusedByGame]
    public bool TryGetEvent<T>(StageEventType eventType, out T? newStageEvent) where T : NewStageEvent
    {
        newStageEvent = _events.TryGetValue(eventType, out var known) ? (T)known : null;
        return newStageEvent is not null;
    }

    /// <summary>Called at the end of the run: no event receives the player's choices any more.</summary>
    public void Dispose()
    {
        foreach (var known in _events.Values) known.Dispose();
    }

    protected override void OnAwake()
    {
        foreach (var make in Events) Register(make());
    }

    protected override void OnDestroyed() => Dispose();
}
