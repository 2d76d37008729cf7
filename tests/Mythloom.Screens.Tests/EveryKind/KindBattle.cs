using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Hand;
using Mythloom.Tests.Combat;
using Newtonsoft.Json;

namespace Mythloom.Tests.Screens;

/// <summary>Plays the same short battle for one kind of effect after another, with or without a screen, and records all faults.</summary>
sealed class KindBattle : IDeckDisplay, IDisposable
{
    const int Isis = 19, StrawMan = 1, Attack = 1004, Defence = 1005, FireAttack = 3003, Mark = 4, MostAnswers = 30;

    static readonly int[] Deck = [Attack, Attack, Attack, Attack, Attack, Attack, Defence, Defence, Defence, FireAttack, FireAttack, 2014];

    readonly Arena _arena;
    PlayerDeckControllerNew? _hand;
    IReadOnlyList<CardBehaviorData> _drawPile = [], _discardPile = [];
    string _name = "";
    Int2 _card;

    public KindBattle(bool isSeen)
    {
        _arena = !isSeen ? new(Isis, mainClass: 0) : new(Isis, mainClass: 0, watched: () =>
        {
            // Normally, the scene of the battle would have released these cards before the restart.
            PoolManager.ReleasePool(PlayerDeckUI.CARD_POOL_NAME, isDisposing: true);
            _hand?.Destroy();
            _hand = Layers.Canvas(LayerOrder.RunViews).Add(new PlayerDeckControllerNew());
            return (new() { Hand = _hand }, () => _hand is { IsPlayable: true, isExecuting: false });
        });
        PlayerDeckDataManager.Display = this;
        // The hand without a screen always guesses an attack.
        PlayForetellCard.Panel = static foretell => foretell.Finish(foretell.CheckResult(CardType.Attack).IsCorrect);
    }

    public List<string> Faults { get; } = [];

    /// <summary>The cases in which health or block differed from the forecast.</summary>
    public SortedSet<string> Misforetold { get; } = [];

    /// <summary>The cases whose card could not be paid.</summary>
    public SortedSet<string> Refused { get; } = [];

    PlayerUnit Hero => _arena.Hero;

    /// <summary>Plays one card, the card of the case and two more, and ends the turn. Returns the state of the battle after each step.</summary>
    public List<string> Play(KindCase kind)
    {
        using var tables = kind.Apply();
        (_name, _card) = (kind.Name, kind.Card);
        int errors = _arena.Errors.Count();
        string rows = Rows();
        Begin();
        List<string> states = [];
        foreach (int card in new[] { Defence, _card.x, Attack, Attack })
        {
            PlayCard(card);
            states.Add(State());
        }
        EndTurn();
        states.Add(State());
        if (_arena.IsWon is null)
        {
            _arena.Restart();
            Expect("after a restart", states[^1], State());
        }
        Expect("rows of the tables", rows, Rows());
        Faults.AddRange(_arena.Errors.Skip(errors).Where(line => line.Contains("Level = Exception") || line.Contains("Cannot predict"))
            .Select(line => $"{_name}: {line}"));
        return states;
    }

    public void Dispose()
    {
        PlayerDeckDataManager.Display = null;
        PlayForetellCard.Panel = null;
        _arena.Dispose();
    }

    void IDeckDisplay.SetUpDrawPile(IReadOnlyList<CardBehaviorData> cards) => _drawPile = cards;

    void IDeckDisplay.SetUpDiscardile(IReadOnlyList<CardBehaviorData> cards) => _discardPile = cards;

    void IDeckDisplay.SetHandStatNumber(int count, int limit) { }

    void IDeckDisplay.ShowReshuffleLocked() { }

    void Begin()
    {
        _arena.Begin(StrawMan, deck: [.. Deck.Select(card => new Int2(card, 0))]);
        Arena.RestartChance(1);
        Hero.drawManager.RemoveHand();
        _arena.Battle.BlockJob(null);
        if (_hand is not null) _arena.Player.RunUntil(() => !Views().Any(view => view.Active));
        RewindPool();
        Hero.AddCardById(_card, false, null);
        foreach (int card in new[] { Defence, Attack, Attack, Attack, FireAttack }) Hero.AddCardById(new(card, 0), false, null);
        Hero.OnAddMana(9);
        var costType = ConfigController.ConfigCardData.GetRecordByKeySearch(_card)!.costType;
        if (costType == CardCostType.EarthEssence) Hero.AddEnergy(costType, GameConfig.INIT_EARTH_ESSENCE, default);
        if (costType == CardCostType.Posion) Hero.passiveManager.InitPassive(Hero, PassiveBehavior.POISON_PASSIVE_ID, 9, EffectSource.General);
        Hero.passiveManager.InitBuff(Mark, 2, EffectSource.General);
        Hero.passiveManager.InitBuff(BuffBehavior.WET_BUFF_ID, 5, EffectSource.General);
        _arena.Battle.BlockJob(null);
        _arena.WaitForPlayer();
    }

    void PlayCard(int number)
    {
        int index = Hero.GetHand()!.FindIndex(card => card.id.x == number);
        if (index < 0 || _arena.IsWon is not null) return;
        string foretold = Foretell(() => PredictionManager.instance.Simulation(Hero.GetHand()![index], index, null, TargetType.Self));
        RewindPool();
        bool isAllowed = HandRules.IsAllowToPlay(Hero, Hero.GetHand()![index]);
        if (!(_hand?.ExecuteCurrentCardIndex(index) ?? _arena.Play(index)))
        {
            if (isAllowed && number == _card.x) Refused.Add(_name);
            return;
        }
        AnswerQuestions();
        if (foretold != Bars(Hero, _arena.Monster)) Misforetold.Add(_name);
    }

    void EndTurn()
    {
        if (_arena.IsWon is not null) return;
        var monster = _arena.Monster;
        string foretold = Foretell(() =>
            PredictionManager.instance.EnemySimulation(monster.CurrentCardBehaviorData, monster.NextActions, null, TargetType.Enemy));
        _arena.EndTurn();
        AnswerQuestions();
        if (foretold != Bars(Hero, monster)) Misforetold.Add(_name);
    }

    string Foretell(Action forecast)
    {
        string before = State() + Json(DataAPIController.GetRefData<AdventureData>(DataPath.RunRoot));
        forecast();
        Expect("after a forecast", before, State() + Json(DataAPIController.GetRefData<AdventureData>(DataPath.RunRoot)));
        return Bars(PredictionManager.instance.GetUnitSelfOf(TargetType.Self), PredictionManager.instance.GetUnitSelfOf(TargetType.Enemy));
    }

    /// <summary>Answers every question like the hand without a screen, and checks that each card is in exactly one place.</summary>
    void AnswerQuestions()
    {
        _arena.WaitForPlayer();
        for (int answers = 0; _hand is { IsModifying: true }; answers++)
        {
            Assert.True(answers < MostAnswers, $"{_name}: the hand does not stop asking");
            SeenBattle.Answer(_hand, _arena.Player);
            _arena.WaitForPlayer();
        }
        if (_arena.IsWon is not null) return;
        List<CardBehaviorData> all = [.. Hero.GetHand()!, .. _drawPile, .. _discardPile];
        Expect("different cards", all.Count, all.Distinct().Count());
        if (_hand is null) return;
        Expect("the hand on the screen", true, Hero.GetHand()!.SequenceEqual(_hand.listCard.Select(view => view.cardData)));
        if (StrayViews() > 0) _arena.Player.Run(1);
        Expect("cards left on the stage", 0, StrayViews());
    }

    /// <summary>
    /// Lets the pool return its views from the first one again. Called before the card of the case is dealt and before it is played, so that cards drawn by it
    /// reuse its view.
    /// </summary>
    void RewindPool()
    {
        if (_hand is null) return;
        var pool = PoolManager.GetCustomPool(PlayerDeckUI.CARD_POOL_NAME)!;
        Node view;
        do pool.OnDespawned(view = pool.OnSpawned()!);
        while (view != pool.Last());
    }

    static IEnumerable<CardContainer> Views() => PoolManager.GetCustomPool(PlayerDeckUI.CARD_POOL_NAME)!.OfType<CardContainer>();

    static int StrayViews() => Views().Count(view => view is { Active: true, isDispose: false, IsLeaving: false, HandIndex: < 0 });

    string State() => _arena.IsWon is { } isWon ? $"won: {isWon}" : string.Join(" | ",
        Bars(Hero, _arena.Monster), Hero.GetEnergy(CardCostType.Mana), Hero.GetCurrentCombo(), Effects(Hero), Effects(_arena.Monster),
        string.Join(' ', Hero.GetHand()!.Select(card => $"{Text(card)}({card.Cost})")), Pile(_drawPile), Pile(_discardPile));

    static string Bars(params IUnit[] units) =>
        string.Join(' ', units.Select(unit => $"{unit.unitHealthManager.CurrentHP:F2}+{unit.armorManager.CurrentBlock:F2}"));

    static string Effects(UnitIngame unit)
    {
        var (passives, buffs) = unit.passiveManager.GetCurrent();
        return string.Join(' ', passives.Values.Concat<IEffect>(buffs.Values).Select(effect => $"{effect.EffectID}x{effect.CurrentStack}")
            .Concat(unit.globalCardModifiers.Select(mod => mod.ID)).Order());
    }

    static string Pile(IEnumerable<CardBehaviorData> cards) => string.Join(' ', cards.Select(Text).Order());

    static string Text(CardBehaviorData card) => card.id.x + string.Concat(card.mods.Select(mod => $"+{mod.ID}x{mod.currentStack}"));

    string Rows() =>
        Json(Deck.Distinct().Select(card => new Int2(card, 0)).Append(_card).Select(card => ConfigController.ConfigCardData.GetRecordByKeySearch(card)));

    static string Json(object value) => JsonConvert.SerializeObject(value);

    void Expect<T>(string what, T expected, T actual)
    {
        if (!Equals(expected, actual)) Faults.Add($"{_name}, {what}:\n  expected {expected}\n  but was  {actual}");
    }
}
