using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Modes;

public sealed class MirageBattleTests
{
    /// <summary>A mirage whose battle only ends with a death, and one that begins with a curse that gives the enemy a stack of Fury.</summary>
    const int OneMoreNight = 6, HeartOnTheScales = 3, Fury = 11;

    public static TheoryData<int> Mirages
    {
        get
        {
            SavedGame.LoadTables();
            return [.. ConfigController.ConfigMirageMode.Records.Select(row => row.id)];
        }
    }

    [Theory]
    [MemberData(nameof(Mirages))]
    public void Each_mirage_ends_at_its_goal_and_rewards_good_play_over_none(int id)
    {
        var results = Enumerable.Range(1, 5).Select(seed => MirageSurvey.Play(id, seed)).ToList();
        var mirage = results[0].ConfigMirageModeRecord!;
        Assert.InRange((int)results.Min(result => result.RatingType), (int)RatingType.EX, (int)RatingType.B);
        Assert.Contains(results, result => result.RatingType != RatingType.EX);
        Assert.InRange((int)MirageSurvey.Play(id, 1, new IdleMind()).RatingType, (int)RatingType.C, (int)RatingType.F);
        if (mirage.goal.Type == BattleGoal.FinishBattleConditionType.KillOrDie) return;

        var counted = mirage.goal.Type == BattleGoal.FinishBattleConditionType.RunOutOfRound ? PointFactorType.TurnLast : PointFactorType.CardPlayed;
        Assert.Equal(mirage.goal.Value, results.Max(result => ValueOf(result, counted)));
    }

    [Fact]
    public void A_battle_that_is_set_up_over_several_frames_ends_like_any_other() =>
        Assert.Equal(MirageSurvey.Play(HeartOnTheScales, 1).TotalPoint, MirageSurvey.Play(HeartOnTheScales, 1, isLate: true).TotalPoint);

    [Fact]
    public void A_death_is_scored_too_and_its_rating_counts_for_all_lower_ones()
    {
        const int dealtBefore = 2000;
        MirageItinerary itinerary = new();
        using Traveller player = new() { Mind = new IdleMind(), Itinerary = itinerary };
        DataAPIController.SetData(OneMoreNight, DataPath.MirageMode.CURRENT_MIRAGE_ID);
        player.Begin(OneMoreNight, 0, health: null);
        var battle = CombatController.instance;
        battle.playerUnit.AddCounter(UnitCounterType.DamageDealtToEnemy, 0, dealtBefore);
        player.PlayToTheEnd();

        var result = itinerary.Result;
        Assert.Equal((0f, 1f), (ValueOf(result, PointFactorType.RemainingHpPercentage), ValueOf(result, PointFactorType.HpLostPercentage)));
        Assert.Equal(battle.enemyUnit.unitHealthManager.MaxHp - battle.enemyUnit.unitHealthManager.CurrentHP + dealtBefore, ValueOf(result, 0), 1f);
        Assert.InRange((int)result.RatingType, (int)RatingType.S, (int)RatingType.B);
        Assert.All([0, 1, 2, 3, 4, 5], (int rating) => Assert.Equal(
            rating >= (int)result.RatingType && rating < 5 ? 1 : 0, QuestnAchievementController.instance.GetValue($"reached_ranked_in_mirage_{rating}")));
        Assert.Equal((result.TotalPoint, true, 1), (DataMirageModeAPI.HighestPoint, DataMirageModeAPI.HasRewardToClaim, player.Results));
        Assert.False(DataAPIController.IsUsingTemporaryData);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Curses_work_and_healing_does_not_undo_lost_health_and_another_mirage_sets_no_best_score()
    {
        MirageItinerary itinerary = new();
        using Traveller player = new() { Mind = new IdleMind(), Itinerary = itinerary };
        DataAPIController.SetData(OneMoreNight, DataPath.MirageMode.CURRENT_MIRAGE_ID);
        player.Begin(HeartOnTheScales, 0, health: null);
        var battle = CombatController.instance;
        Assert.Equal(1, battle.enemyUnit.GetStackBuff(StringUtility.ToBuffKey(Fury)));

        var health = battle.playerUnit.unitHealthManager;
        float lostBefore = 1 - health.GetCurrentHPPercent() / 100;
        foreach (float share in (float[])[-.3f, .3f, -.2f]) health.ChangeHP(share, default, EffectType.Percent, out _);
        battle.CombatEnded(TargetType.Self);
        player.WaitForPlayer();
        Assert.Equal(lostBefore + .5f, ValueOf(itinerary.Result, PointFactorType.HpLostPercentage), .001f);
        Assert.Equal(.8f - lostBefore, ValueOf(itinerary.Result, PointFactorType.RemainingHpPercentage), .001f);
        Assert.Equal(DataMirageModeAPI.NoScore, DataMirageModeAPI.HighestPoint);
    }

    [Fact]
    public void The_passives_of_the_lent_classes_work()
    {
        // The first mirage has Swallow as a subclass, whose passive adds this effect at the start of the battle.
        const int mirage = 1, swallowsEffect = 10102;
        using Traveller player = new() { Mind = new IdleMind(), Itinerary = new MirageItinerary() };
        player.Begin(mirage, 0, health: null);

        Assert.True(CombatController.instance.playerUnit.GetStackBuff(StringUtility.ToBuffKey(swallowsEffect)) > 0);
    }

    static float ValueOf(MirageResult result, PointFactorType type) => result.PointFactor![(int)type].Value;

    sealed class IdleMind : Mind
    {
        public override int ChooseFromHand() => -1;
    }
}
