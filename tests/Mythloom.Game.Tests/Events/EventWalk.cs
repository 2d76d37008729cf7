using System.Text.RegularExpressions;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Events;

/// <summary>One event in a run, answered step by step. Battles are treated as questions: answer 0 wins and answer 1 loses.</summary>
sealed class EventWalk : IDisposable
{
    const int Elite = 611, Monster = 603;
    const string Unquoted = "(unquoted)";

    /// <summary>The values of events that dialogues quote. The settings set the others once, when the game starts.</summary>
    static readonly string[] Quoted =
    [
        .. Regex.Matches(ContentFiles.ReadText("texts/en/Dialogues.csv"), @"\{dialogue\.([a-z-]+)").Select(value => value.Groups[1].Value).Distinct()
            .Except(["campfire", "select-map-fee", "trap-punishment"]),
    ];

    readonly Listener _listener;
    int _stage, _answers;

    /// <param name="prepare">Changes the run before the event begins.</param>
    /// <param name="mode">The campaign if it isn't given.</param>
    public EventWalk(StageEventType type, Action? prepare = null, bool stopsAtEveryLine = false, int map = 2, int? specialId = null, Itinerary? mode = null)
    {
        if (mode is not null) Player.Itinerary = mode;
        Player.Begin(map, hero: 17, health: 100);
        if (mode is { IsAsked: true }) Player.Step();
        Chance.Seed(1);
        prepare?.Invoke();
        _listener = new() { StopsAtEveryLine = stopsAtEveryLine };
        ForgetValues();
        Player.IsAsked = () => _listener.IsAsking;
        Meet(type, specialId);
    }

    public Traveller Player { get; } = new();

    public static StageEventDataPlayer Record => DataAPIController.GetData<StageEventDataPlayer>(DataPath.STAGE_EVENT_DATA_PLAYER);

    public bool IsLost => Player.Result is not null;

    public bool IsOver => IsLost || WorldInformation.instance!.CurrentStage > _stage;

    public string Shown => Traveller.IsFighting ? $"battle {CombatController.instance.enemyUnit.ID}" : _listener.Shown;

    /// <inheritdoc cref="Listener.Explained"/>
    public IReadOnlySet<string> Explained => _listener.Explained;

    /// <inheritdoc cref="Listener.Outcome"/>
    public string OutcomeOfDice => _listener.Outcome;

    public int Answers => Traveller.IsFighting ? 2 : _listener.Answers;

    /// <summary>True if the last answer was refused, so that the question is still open.</summary>
    public bool IsDeclined => !IsOver && !_listener.IsAsking && !Traveller.IsFighting;

    public void Meet(StageEventType type, int? specialId = null)
    {
        _stage = WorldInformation.instance!.CurrentStage;
        Chance.Seed(1);
        Player.Meet(type, specialId ?? (type switch { StageEventType.TreeOfSouls => 0, StageEventType.QuestionStory => Monster, _ => Elite }));
        Player.WaitForPlayer();
    }

    /// <summary>The random numbers after an answer are the same in every walk.</summary>
    public void Answer(int place)
    {
        Chance.Seed(++_answers);
        if (Traveller.IsFighting)
        {
            Decide(isWon: place == 0);
            return;
        }
        var asked = DialogueEventBroadcaster.provider;
        _listener.Answer(place);
        if (_listener.IsAsking || DialogueEventBroadcaster.provider != asked || DialogueEventBroadcaster.makeDialogueChoiceEvent is null)
            Player.WaitForPlayer();
        Assert.DoesNotContain(Unquoted, Shown);
    }

    /// <summary>Leaves the run and returns. The dialogue starts again and is read up to the current line.</summary>
    public void Restart(bool crashes)
    {
        string shown = Shown;
        ForgetValues();
        if (crashes) Player.CrashAndReturn();
        else Player.LeaveAndReturn();
        while (!IsOver && Shown != shown && _listener.IsAsking && DialogueEventBroadcaster.AdvanceDialogue is not null) _listener.Answer(0);
    }

    /// <summary>Everything that an event can give or take, as stored in the save.</summary>
    public static Dictionary<string, int> Belongings()
    {
        Dictionary<string, int> all = new()
        {
            ["health"] = (int)DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER),
            ["sight"] = DataAPIController.GetData<int>(DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT),
        };
        void Count(string what, int amount = 1) => all[what] = all.GetValueOrDefault(what) + amount;
        foreach (var type in new[] { CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.Coin })
            Count($"{type}", DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, type));
        foreach (var type in new[] { CurrencyType.Gold, CurrencyType.Diamonds })
            Count($"saved {type}", DataAPIController.GetData<int>("playerInventory/currencyData/currency", type));
        foreach (var card in DataAdventureAPI.Deck()) Count($"card {card.id.x}{string.Concat(card.gems.Select(gem => $" with gem {gem}"))}");
        foreach (var gem in DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM)) Count($"gem {gem.id}", gem.stack);
        foreach (var thing in DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.USABLE_CONSUMABLE_ITEMS))
            Count($"{(UsableConsumableItemType)thing.id}", thing.stack);
        foreach (var relic in DataAPIController.GetData<PlayerWorldItemCollection>(DataPath.WORLD_ITEM_COLLECTION).activeBattleBuffItem)
            Count(relic.key, relic.stack);
        foreach (var skill in DataAPIController.GetData<ClassData?[]>(DataPath.CLASS_DATA_CHARACTER)) Count($"skill {skill?.id ?? -1}");
        foreach (int blessing in DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL)) Count($"blessing {blessing}");
        return all;
    }

    public static string Changes(Dictionary<string, int> before)
    {
        var now = Belongings();
        return string.Join(", ", now.Keys.Union(before.Keys).Order(StringComparer.Ordinal)
            .Select(what => (What: what, By: now.GetValueOrDefault(what) - before.GetValueOrDefault(what)))
            .Where(change => change.By != 0).Select(change => $"{change.What} {change.By:+0;-0}"));
    }

    /// <summary>Sets half of the hero's health, some of each currency, three curses, a gem and a fate token.</summary>
    public static void Equip()
    {
        DataAPIController.SetData(50f, DataPath.CURRENT_HP_DATA_CHARACTER);
        SetMoney(gold: 100, diamonds: 7, coins: 60);
        for (int i = 0; i < 3; i++) DataAdventureAPI.AddCardToAdventureDeck(new(ConfigCardData.BleedID));
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 1);
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.FateToken, 1, false);
    }

    public static void SetMoney(int gold, int diamonds, int coins)
    {
        foreach (var (type, amount) in new[] { (CurrencyType.Gold, gold), (CurrencyType.Diamonds, diamonds), (CurrencyType.Coin, coins) })
            DataAPIController.SetData(amount, DataPath.IN_RUN_CURRENCY_DATA, type);
    }

    public void Dispose()
    {
        _listener.Dispose();
        Player.Dispose();
    }

    /// <summary>The event has to quote its values again before it shows them.</summary>
    static void ForgetValues()
    {
        foreach (string value in Quoted) Texts.SetValue($"dialogue.{value}", Unquoted);
    }

    /// <summary>Restores the hero's health after the battle, because it depends on the battle's own random numbers.</summary>
    void Decide(bool isWon)
    {
        var battle = CombatController.instance;
        float health = DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER);
        battle.ForcePhaseEnded(isWon ? battle.playerUnit : battle.enemyUnit);
        Player.WaitForPlayer();
        if (!IsLost) DataAPIController.SetData(health, DataPath.CURRENT_HP_DATA_CHARACTER);
    }
}
