using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Island;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Config;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.Modes;

public sealed class EndlessTests : IDisposable
{
    const int Hero = 17;

    readonly EndlessItinerary _road = new() { Energy = 30 };
    readonly Traveller _player;

    public EndlessTests() => _player = new() { Itinerary = _road, Mind = new StaysOnTheRoad(), Pace = .05f };

    EndlessGameplayMode Mode => (EndlessGameplayMode)_player.AnyMode;

    static GameplayState Phase => DataAPIController.GetData<GameplayState>(DataPath.CURRENT_ADVENTURE_STATE);

    static EndlessInfoData Info => DataAPIController.GetData<EndlessInfoData>(DataPath.ENDLESS_MODE_INFO);

    static EndlessModeData? Stored => DataAPIController.GetData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA);

    public void Dispose()
    {
        DialogueUIController.instance = IDialogueUI.Unseen;
        string[] errors = [.. _player.Errors];
        _player.Dispose();
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(7, 8)]
    public void A_whole_loop_is_won_with_its_fixed_stages_and_recorded(int difficulty, int slots)
    {
        int first = (difficulty - 1) * 60, slotsBefore = DataAPIController.GetData<int>(DataPath.AUTO_MODE_CURRENT_AVAILABLE_SLOT);
        DialogueUIController.instance = new SensibleMind.Talk();
        Begin(difficulty);
        List<int> goals = [];
        while (_player.Step())
        {
            if (!goals.Contains(Mode.GoalStage)) goals.Add(Mode.GoalStage);
        }

        Assert.Equal([.. new[] { 10, 20, 30, 40, 50, 59 }.Select(goal => first + goal), int.MaxValue], goals);
        Assert.InRange(OfferAt(15).Split("EliteMonster").Length - 1, 2, 3);
        Assert.Equal(difficulty == 1, OfferAt(9).Contains("SecretGate"));
        Assert.All(new[] { 9, 19, 58 }, stage => Assert.Contains("Campfire", OfferAt(stage)));
        Assert.Equal((difficulty, true, 60), _player.Result!.Value);
        Assert.Equal(7, _road.Summary!.bossMonster);
        Assert.Equal((first + 60, first + 60), (Info.highestStage, Info.highestStageCleared));
        Assert.Equal(Math.Max(slots, slotsBefore), DataAPIController.GetData<int>(DataPath.AUTO_MODE_CURRENT_AVAILABLE_SLOT));
        Assert.True(Info.diffClearedByIDHero[StringUtility.ToKey(Hero)][difficulty - 1]);
        Assert.Contains(DataAPIController.GetData<Dictionary<string, int>>(DataPath.DIC_CLASS_CURRENCY_DATA).Values, coins => coins > 0);
        Assert.Equal(1, Owned(CurrencyType.MysteriousCoin));
        Assert.Null(Stored);

        string OfferAt(int stage) => _player.Offers.First(offer => offer.StartsWith($"{first + stage}:"));
    }

    [Fact]
    public void An_elite_is_offered_once_on_a_map_that_has_fewer_kinds_than_choices()
    {
        const int eliteStage = 5;
        using ChangedTables tables = new();
        tables.Add(ConfigController.ConfigMonsterCollection, new() { id = ChangedTables.NewId, eliteMonsterCollection = [new(611, 0, 1), new(612, 0, 1)] });
        Begin(1);
        _player.Step();
        _player.ForgetOffer();
        MapDataController.instance.MonsterGenerator = new(ChangedTables.NewId);
        WorldInformation.instance!.SetCurrentStage(eliteStage);
        DataAPIController.SetData(new List<CurrentStageEventSelectionData>(), DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
        Mode.stageManager.selectingEventState.OnEnter();
        Assert.Equal(2, _player.Offer.Where(entry => entry.stageEventType == StageEventType.EliteMonster).Select(entry => entry.specialID).Distinct().Count());
        Assert.Single(_player.Offer, entry => entry.stageEventType is StageEventType.Block or StageEventType.ConvertReward);
    }

    /// <summary>Saves of an earlier version can hold such an offer.</summary>
    [Fact]
    public void A_saved_offer_loses_deaths_door_while_there_is_no_curse_to_lift()
    {
        Begin(1);
        _player.Step();
        _player.ForgetOffer();
        DataAPIController.SetData<List<int>>([.. Mode.GetDiffCurseIndices()], DataPath.STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID);
        List<CurrentStageEventSelectionData> saved = [new(StageEventType.DeathDoor, 0, false), new(StageEventType.Campfire, 0, false),
            new(StageEventType.Gambler, 0, false)];
        DataAPIController.SetData(saved, DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
        Mode.stageManager.selectingEventState.OnEnter();
        var types = _player.Offer.Select(static entry => entry.stageEventType).ToList();
        Assert.Equal((3, StageEventType.Campfire, StageEventType.Gambler), (types.Count, types[0], types[1]));
        Assert.DoesNotContain(StageEventType.DeathDoor, types);
    }

    [Fact]
    public void A_run_that_is_closed_at_every_choice_comes_back_to_the_same_and_is_paid_once()
    {
        DialogueUIController.instance = new SensibleMind.Talk();
        Begin(1);
        int diamonds = Owned(CurrencyType.Diamonds), lastFight = 0;
        for (int step = 0; _player.Result is null; step++)
        {
            // A battle continues from its last checkpoint. Therefore the game is closed once in each battle, and once in each phase of the final boss.
            int fight = Traveller.IsFighting ? Mode.CurrentStage * 10 + DataAPIController.GetData<int>(DataPath.CURRENT_ENEMY_PHASE_INDEX) : -1;
            if (fight != lastFight || fight < 0)
            {
                string before = Situation();
                if (step % 2 == 0) _player.CrashAndReturn();
                else _player.LeaveAndReturn();
                Assert.Equal(before, Situation());
            }
            lastFight = fight;
            _player.Step();
        }
        Assert.Equal((1, true, 60), _player.Result!.Value);
        Assert.Equal(1, Owned(CurrencyType.MysteriousCoin));
        Assert.InRange(Owned(CurrencyType.Diamonds) - diamonds - _road.Summary!.gem, 50, 50 + _road.Summary.gem);

        string Situation() => $"{Mode.CurrentStage} {Stored!.goalStage} {Stored.currentMapData.mapVisualSeed} {Stored.currentMapData.nodeMap!.path.Count} "
            + $"{string.Join(',', _player.Offer.Select(entry => (entry.stageEventType, entry.specialID)))} {_road.MapChoice is null} {_road.Rewards?.Claimed} "
            + (Traveller.IsFighting ? CombatController.instance.enemyUnit.ID : 0);
    }

    [Theory]
    [InlineData("defeat", GameEndResult.Lose, 100, 60)]
    [InlineData("abandon", GameEndResult.Lose, 100, 60)]
    [InlineData("rune", GameEndResult.Retreat, 125, 61)]
    [InlineData("way home", GameEndResult.Retreat, 125, 61)]
    public void A_run_that_ends_early_pays_its_share_and_gives_back_items_and_energy(string end, GameEndResult result, int gold, int highest)
    {
        DataInventoryAPI.AddItem(Item.Consumable(UsableConsumableItemType.HealingSalve, 2));
        _road.Carried.Add(Item.Consumable(UsableConsumableItemType.HealingSalve, 2));
        _player.Begin(2, Hero, health: 1);
        _player.Step();
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 100);
        var before = (Gold: Owned(CurrencyType.Gold), Energy: Owned(CurrencyType.Energy));

        if (end == "defeat") _player.Meet(StageEventType.EliteMonster, 614);
        else if (end == "way home") _player.Meet(StageEventType.Retreat);
        else if (end == "abandon")
        {
            Assert.Equal("abaddon_loop_des", Mode.KeyAbaddonQuestion);
            Mode.OnAbandon();
        }
        else UseRune();
        FinishRun();

        // A fifth of 30 energy and one stage are used up.
        Assert.Equal((result, gold, 61), (_road.Summary!.gameResult, _road.Summary.gold, _road.Summary.stage));
        Assert.Equal(gold / 100f, EndlessSettlement.PaidShares(_road.Summary).Gold);
        Assert.Equal([Item.Consumable(UsableConsumableItemType.HealingSalve, 2), Item.Currency(CurrencyType.Energy, 24)], _road.Summary.leftoverInventory);
        Assert.Equal((before.Gold + gold, before.Energy + 24), (Owned(CurrencyType.Gold), Owned(CurrencyType.Energy)));
        Assert.Equal((highest, 0, 1), (Info.highestStage, Info.highestStageCleared, _player.Results));
        Assert.Null(Stored);
    }

    [Theory]
    [InlineData(false, GameEndResult.Lose, 100, 0)]
    [InlineData(true, GameEndResult.Retreat, 125, 60)]
    public void A_stored_run_that_is_given_up_at_home_is_paid_once(bool isForced, GameEndResult result, int gold, int highest)
    {
        _road.CreateRun(2, Hero);
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 100);
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        int before = Owned(CurrencyType.Gold);

        Assert.Equal(result, EndlessSettlement.OnCaculateRunResult(isForced)!.gameResult);
        Assert.Null(EndlessSettlement.OnCaculateRunResult(isForced));
        Assert.Equal((before + gold, highest), (Owned(CurrencyType.Gold), Info.highestStage));
    }

    [Theory]
    [InlineData(3, 31, 40)]
    [InlineData(5, 50, 59)]
    public void The_secret_gate_takes_the_runs_diamonds_first_and_jumps_to_a_later_map(int layer, int stage, int goal)
    {
        MeetGate(inRun: 30, inAccount: 25);
        _player.CrashAndReturn();
        Assert.Equal(WorldInformation.instance!.CurrentWorldMap!.nodes.Skip(1).SelectMany(row => row), _road.Walkable);

        _road.Choose(_road.Walkable.First(node => node.Point.y == layer));
        _player.WaitForPlayer();
        Assert.Equal((stage, goal), (Mode.CurrentStage, Mode.GoalStage));
        Assert.Equal((0, 5), (DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Diamonds), Owned(CurrencyType.Diamonds)));
    }

    [Fact]
    public void The_secret_gate_stays_shut_one_diamond_short()
    {
        MeetGate(inRun: 30, inAccount: 19);
        Assert.Null(_road.MapChoice);
        Assert.Equal((2, 19), (Mode.CurrentStage, Owned(CurrencyType.Diamonds)));
    }

    [Fact]
    public void A_retreat_from_the_last_campfire_opens_no_difficulty()
    {
        Begin(1);
        _player.Step();
        _player.ForgetOffer();
        DialogueUIController.instance = new Reader { Waits = true };
        WorldInformation.instance!.SetCurrentStage(60);
        Mode.GoStraightToFinalBoss();
        Assert.Equal((GameplayState.PrepareForFinalBoss, -1), (Phase, Stored!.currentMapData.nodeMap!.GetCurrent()!.IdNode));
        DialogueUIController.instance = IDialogueUI.Unseen;
        UseRune();
        FinishRun();
        Assert.Equal((GameEndResult.Retreat, 59), (_road.Summary!.gameResult, Info.highestStage));
    }

    [Theory]
    [InlineData(1, 9, 5, 8, 21)]
    [InlineData(2, 69, 5, 68, 21)]
    [InlineData(1, 60, 0, 59, 1)]
    public void The_final_boss_has_the_might_that_the_secret_gate_names_and_a_defeat_there_counts_and_costs_only_stages_that_were_played(
        int difficulty, int from, int skipped, int passed, int energyBack)
    {
        const int mightOfItsFirstTurn = 2;
        DialogueUIController.instance = new SensibleMind.Talk { TakesSecretGate = true };
        Begin(difficulty);
        _player.Step();
        _player.ForgetOffer();
        WorldInformation.instance!.SetCurrentStage(from);
        int promised = 0;
        if (skipped == 0) Mode.GoStraightToFinalBoss();
        else
        {
            _player.Meet(StageEventType.SecretGate);
            var curse = ConfigController.ConfigMapCurse.GetRecordByKeySearch(Mode.Difficulty.skippedRegionCurse[skipped - 1])!;
            promised = (int)Math.Round(RuleNumber.Find(curse, "step1*step1.strength")!.Value.Value * 100);
            Assert.Contains($" {promised}%", Texts.Dialogue("secret_gate_boss"));
        }

        FightUntil(phase: 0);
        Assert.Equal(Mode.GetFinalBossCurseIndices(), NodeContents.Of(WorldInformation.instance!.CurrentWorldMap!.nodes[^1][0], loopCount: 0).Curses);
        _player.CrashAndReturn();
        FightUntil(phase: 0);
        FightUntil(phase: 1);
        Mode.OnLose();
        FinishRun();
        Assert.Equal((passed + 1, passed), (_road.Summary!.stage, Info.highestStage));
        Assert.Contains(Item.Currency(CurrencyType.Energy, energyBack), _road.Summary.leftoverInventory);
        Assert.True(KeyEventFlags.IsSet(KeyEvent.FinalBossMet));

        void FightUntil(int phase)
        {
            while (!Traveller.IsFighting || DataAPIController.GetData<int>(DataPath.CURRENT_ENEMY_PHASE_INDEX) < phase) _player.Step();
            var boss = CombatController.instance.enemyUnit;
            float growth = boss.GetStatValue(StatType.PhysicalPower) / boss.baseStat[StatType.PhysicalPower.ToKey()] - 1;
            Assert.InRange(growth * 100, promised - .01f, promised + mightOfItsFirstTurn + .01f);
        }
    }

    [Theory]
    [InlineData(0, false, true, true)]
    [InlineData(8, true, false, true)]
    [InlineData(59, false, false, false)]
    public void The_final_boss_speaks_before_each_phase_and_has_more_to_say_the_first_time(int highest, bool wasMet, bool isIntroduced, bool isFirstVictory)
    {
        KeyEventFlags.Set(KeyEvent.FinalBossMet, wasMet);
        DataAPIController.SetData(highest, DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);
        Reader reader = new();
        DialogueUIController.instance = reader;
        WinAtOnce(difficulty: 4);

        var speakers = Mode.Difficulty.mapBossPhases.Select(id => ConfigController.ConfigMonsterData.GetRecordByKeySearch(id)!.idCharacter);
        var words = reader.Lines.FindAll(line => line.Text.StartsWith("fray_") && line.Actor > 0);
        Assert.Equal(speakers.Distinct(), words.Select(line => line.Actor).Distinct());
        Assert.Distinct(words.Select(line => line.Text));
        Assert.Equal((isIntroduced, isFirstVictory), (words[0].Text == "fray_meeting_1", words[^1].Text == "fray_defeated_2"));
        Assert.Equal(1, DataAPIController.GetData<int>(DataPath.ADVENTURE_BOSS_KILLED));
    }

    [Fact]
    public void The_second_reward_costs_feathers_and_neither_it_nor_the_first_clear_comes_twice()
    {
        WinAtOnce(difficulty: 1);
        SetOwned(CurrencyType.PhoenixFeather, 19);
        int foretold = _road.Rewards!.SecondPrice;
        Assert.True(_road.Rewards.TryClaim(EndloopRewardType.SpecialSummon));
        Assert.Equal(foretold, _road.Rewards.Price);
        _player.CrashAndReturn();
        Assert.False(_road.Rewards.TryClaim(EndloopRewardType.SpecialSummon));
        Assert.False(_road.Rewards.TryClaim(EndloopRewardType.ConsumableItem));

        SetOwned(CurrencyType.PhoenixFeather, 25);
        _player.Shown.Clear();
        Assert.True(_road.Rewards.TryClaim(EndloopRewardType.ConsumableItem));
        Assert.Equal((5, 3), (Owned(CurrencyType.PhoenixFeather), _player.Shown.Sum(item => item.amount)));
        Assert.Equal([Item.Currency(CurrencyType.Diamonds, 50), Item.Shard(Hero, 30)], _road.Rewards.Leave());
        _player.CrashAndReturn();
        int diamonds = Owned(CurrencyType.Diamonds);
        FinishRun();
        Assert.Equal(diamonds + _road.Summary!.gem, Owned(CurrencyType.Diamonds));

        WinAtOnce(difficulty: 1);
        Assert.Null(_road.Rewards.Leave());
    }

    [Fact]
    public void The_summon_draws_beaten_heroes_only_and_gives_a_new_one_once()
    {
        Assert.Equal([17], EndlessGachaPuller.HeroesAmong([601, 621]));
        Assert.Equal([34, 22, 24], EndlessGachaPuller.HeroesAmong([24, 601, 34, 22]));

        ConfigEndlessGachaRecord onlyHeroes = new() { itemTypeWeight = [new((int)ItemType.Hero, 1)] };
        var results = EndlessGachaPuller.Pulls([24], onlyHeroes, 2);
        Assert.Equal([(true, ItemType.Hero), (false, ItemType.Shard)], results.Select(result => (result.isNew, result.Credited.itemType)));
        Assert.NotNull(OwnedHeroes.Find(24));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(9, 48)]
    public void Enemies_have_the_strength_of_the_place_and_grow_slowly_with_the_difficulty(int difficulty, int levelsOfEarlierStages)
    {
        Begin(difficulty);
        _player.Step();
        var stats = ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(601)!;
        float health = stats.statData.Single(stat => stat.statType == StatType.MaxHP).statBase;
        float strength = ConfigController.ConfigMap.GetRecordByKeySearch(Mode.MapID)!.enemyStrength;
        int level = Mode.Difficulty.monsterInitEnhance + levelsOfEarlierStages;
        Assert.Equal(level, EndlessGameplayMode.FirstEnemyLevelOf(Mode.Difficulty));
        float growth = 1 + .015f * level;
        Assert.Equal(health * growth * strength, MonsterGenerator.CreateMonsterData(601, EnemyTier.Monster, Mode.DiffLevel, true).currentHp, .01f);
        foreach (var tier in Enum.GetValues<EnemyTier>())
        {
            var shown = PlayerInfomationPopupParam.OfMonster(601, tier, Mode.DiffLevel, Mode.MonsterEnhanceLevel).stats;
            Assert.Equal(MonsterGenerator.CreateMonsterData(601, tier, Mode.DiffLevel, true).soulStat, shown);
            Assert.Equal(shown, PlayerInfomationPopupParam.OfMonster(601, tier, WorldInformation.instance!.CurrentWorldMap!.GetCurrent()!).stats);
        }
        while (!Traveller.IsFighting) _player.Step();
        Assert.Equal(DataAPIController.GetData<DataEnemyInCombat>(DataPath.DATA_ENEMY_IN_COMBAT).soulStat, CombatController.instance.enemyUnit.baseStat);
    }

    [Theory]
    [InlineData("map", true)]
    [InlineData("hero", false)]
    public void A_stored_run_that_names_what_is_gone_cannot_go_on_and_is_kept_for_its_pay_if_its_hero_exists(string gone, bool isKept)
    {
        Begin(1);
        Assert.False(EndlessEntry.IsRunOutdated);
        var stored = Stored!;
        if (gone == "map") stored.currentMapData.nodeMap!.nodes[1][0] = new(999, new(0, 1));
        else stored.adventureData!.characterInfo.id = 9999;
        DataAPIController.SetData(stored, DataPath.ENDLESS_MODE_DATA);

        DataEndlessModeAPI.CheckVersion();

        Assert.Equal((isKept, isKept), (EndlessEntry.HasRun, EndlessEntry.IsRunOutdated));
    }

    [Theory]
    [InlineData("last words")]
    [InlineData("chest")]
    [InlineData("rewards")]
    [InlineData("first clear")]
    public void A_run_that_is_given_up_after_the_final_boss_fell_is_won_and_paid_once(string moment)
    {
        Reader reader = new() { WaitsAt = moment == "last words" ? "fray_defeated_1" : null };
        WaitingChest chest = new();
        DialogueUIController.instance = reader;
        if (moment == "chest") IRunView.Current = chest;
        _player.IsAsked = () => chest.IsShown || reader.IsWaiting;
        WinAtOnce(difficulty: 1);
        if (moment == "first clear") _road.Rewards!.Leave();
        if (moment != "last words")
        {
            chest.IsShown = false;
            _player.CrashAndReturn();
        }

        Assert.Equal(moment == "first clear" ? "abaddon_des" : "abaddon_reward_des", Mode.KeyAbaddonQuestion);
        Mode.OnAbandon();
        _player.Run(2);

        Assert.Equal((GameEndResult.Win, 1, 60), (_road.Summary!.gameResult, _road.Summary.bossMonster, Info.highestStageCleared));
        Assert.Equal(1, Owned(CurrencyType.MysteriousCoin));
        Assert.True(EndlessEntry.IsClearedBy(Hero, 0));
        Assert.Equal(moment != "first clear", _road.Summary.leftoverInventory.Contains(Item.Shard(Hero, 30)));
    }

    [Fact]
    public void A_hero_beaten_in_a_trial_stays_in_the_summon_when_the_game_is_closed_at_his_chest()
    {
        const int rival = 35;
        WaitingChest chest = new();
        (IRunView.Current, _player.IsAsked) = (chest, () => chest.IsShown);
        Begin(1);
        _player.Step();
        _player.Meet(StageEventType.EliteMonster, 5000 + rival);
        while (!chest.IsShown) _player.Step();
        chest.IsShown = false;

        _player.CrashAndReturn();

        Assert.Equal([rival], SpecialSummonReward.Pool);
    }

    [Fact]
    public void Enemy_enhancements_join_the_pool_by_stage_and_a_spent_one_is_never_picked()
    {
        using ChangedTables tables = new();
        tables.Add(ConfigController.ConfigMonsterEnhancePassivePool, new() { id = 1, unlockStage = 5, initQuantity = 0, rate = 100 });
        tables.Add(ConfigController.ConfigMonsterEnhancePassivePool, new() { id = 2, unlockStage = 10, initQuantity = 1, rate = 1 });
        Begin(1);
        Mode.RegisterState(Mode.enhanceMonsterState);
        Mode.enhanceMonsterState.TryUnlockPassive(7);
        Assert.Single(Stored!.adventureData!.generalRunInfo.listMonsterEnhancePassivePool);
        Mode.enhanceMonsterState.TryUnlockPassive(12);
        Mode.GotoState(Mode.enhanceMonsterState);
        Assert.Equal(2, Stored.currentMapData.currentEnhanceMonsterID);
    }

    [Fact]
    public void The_survey_trains_a_hero_with_three_classes_and_a_deck_of_his_own()
    {
        EndlessGoal.Train(Hero, difficulty: 9);
        _road.CreateRun(9, Hero);
        Assert.Equal([1013, 201, 203], Stored!.adventureData!.currentAdventClass);
        Assert.Contains(DataAdventureAPI.Deck(), card => card.GetGemID() > 0);
    }

    static void UseRune()
    {
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.EscapeRune, 1, false);
        WorldInformation.TryActiveItem(UsableConsumableItemType.EscapeRune, false);
    }

    void Begin(int difficulty)
    {
        _road.IsMighty = true;
        _player.Begin(difficulty, Hero, health: null);
    }

    /// <summary>Waits for everything that is running, then plays on.</summary>
    void FinishRun()
    {
        _player.Run(2);
        _player.PlayToTheEnd();
    }

    void MeetGate(int inRun, int inAccount)
    {
        Begin(1);
        _player.Step();
        DataAdventureAPI.ChangeCurrency(CurrencyType.Diamonds, inRun);
        SetOwned(CurrencyType.Diamonds, inAccount);
        _player.Meet(StageEventType.SecretGate);
        _player.WaitForPlayer();
    }

    /// <summary>Jumps from the camp to the final boss, wins, and continues to the rewards.</summary>
    void WinAtOnce(int difficulty)
    {
        Begin(difficulty);
        _player.Step();
        _player.ForgetOffer();
        Mode.GoStraightToFinalBoss();
        while (_road.Rewards is null && _player.IsAsked?.Invoke() != true) Assert.True(_player.Step());
    }

    sealed class Reader : UnseenDialogueUI
    {
        public List<(string Text, int Actor)> Lines { get; } = [];

        /// <summary>Whether the first line stays open.</summary>
        public bool Waits { get; init; }

        /// <summary>The key of a line that stays open.</summary>
        public string? WaitsAt { get; init; }

        public bool IsWaiting => Waits || Lines is [.., var last] && last.Text == WaitsAt;

        public override void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided)
        {
            Lines.Add((line.Entry, actorID));
            if (!IsWaiting) base.OpenUIDialogue(line, actorID, dialogueType, talkingSide, isHided);
        }
    }
}
