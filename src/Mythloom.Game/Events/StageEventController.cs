using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>All stage events by type, for as long as a run is on stage. The modes reach them only through here.</summary>
public class StageEventController : Singleton<StageEventController>
{
    /// <summary>Every event of the game. A new one enters itself here with one line; of two for one type the first counts.</summary>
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

    /// <summary>The types that have an event in every run.</summary>
    public static IEnumerable<StageEventType> Types => Events.Select(make => make().Type).Distinct();

    /// <summary>Adds an event for as long as this scene stands, unless its type has one.</summary>
    public void Register(NewStageEvent known) => _events.TryAdd(known.Type, known);

    /// <summary>Writes what a new event begins with. A type without an event passes as an empty one.</summary>
    public void InitNewEvent(StageEventType eventType, params object?[] param)
    {
        if (_events.TryGetValue(eventType, out var known)) known.InitNewEventData(param);
        else _events[StageEventType.None].InitNewEventData([]);
    }

    /// <summary>Begins an event, or goes on with it.</summary>
    public void EnterEvent(StageEventType eventType, params object?[] param)
    {
        if (!_events.TryGetValue(eventType, out var entered)) entered = _events[StageEventType.None];
        else entered.SetData(param);
        entered.InitEvent();
    }

    public T GetEvent<T>(StageEventType eventType) where T : NewStageEvent => (T)_events[eventType];

    public bool TryGetEvent<T>(StageEventType eventType, out T? newStageEvent) where T : NewStageEvent
    {
        newStageEvent = _events.TryGetValue(eventType, out var known) ? (T)known : null;
        return newStageEvent is not null;
    }

    /// <summary>The run is over: no event hears the player any more.</summary>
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
