using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

/// <summary>When and where the parts of a blow are seen.</summary>
public sealed class BlowTests : IDisposable
{
    const int Draugr = 606, Satyr = 603;

    const float HeightOfSmallFigures = 56;

    readonly SeenBattle _battle = new();
    readonly List<(double Time, float Strength)> _shakes = [];

    public BlowTests()
    {
        CameraShake.Requested += Note;
        _battle.Arena.Begin(Draugr);
        _battle.Player.Run(1);
    }

    PlayerUnit Hero => _battle.Arena.Hero;

    EnemyUnit Monster => _battle.Arena.Monster;

    static UnitFeedbackManager[] Units => [.. InSight.Seen<UnitFeedbackManager>()];

    public void Dispose()
    {
        CameraShake.Requested -= Note;
        string[] errors = [.. _battle.Arena.Errors];
        _battle.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>Health falls in the frame in which the weapon arrives, and then everything stands still for a moment.</summary>
    [Fact]
    public void A_blow_is_seen_when_the_attacker_is_there_and_pauses_both()
    {
        var (hero, monster) = (Units[0], Units[1]);
        float rest = monster.Figure.ScreenPlace.X, upright = hero.Figure.Drawn.TopRight.Y;
        Strike(Monster, Hero, 2);
        _battle.Player.RunUntil(() => _battle.View.PlayerPanel.healthBar.currentValue < Hero.unitHealthManager.MaxHp, 1);
        Assert.True(rest - monster.Figure.ScreenPlace.X > 250, "The attacker is still far away.");
        Assert.True(Math.Abs(hero.Figure.Drawn.TopRight.Y - upright) > 10, "The hero still stands as if nothing had happened.");
        float there = monster.Figure.ScreenPlace.X;
        _battle.Player.Step(2);
        Assert.True(hero.Figure.Frozen && monster.Figure.Frozen);
        Assert.Equal(there, monster.Figure.ScreenPlace.X);
        _battle.Player.Run(1);
        Assert.Equal(rest, monster.Figure.ScreenPlace.X, 1f);
    }

    /// <summary>
    /// The streak leaves from the weapon after the gesture and arrives with the hit, and a series of shots takes no longer than a series of blows.
    /// </summary>
    [Fact]
    public void A_shot_leaves_after_the_gesture_and_lands_when_it_arrives()
    {
        double blows = SecondsBetweenTwoHits();
        _battle.Arena.Begin(Satyr);
        _battle.Player.Run(1);
        var (hero, monster) = (Units[0], Units[1]);
        float standing = monster.Figure.Drawn.BottomLeft.X;
        Strike(Monster, Hero, 2);
        _battle.Player.RunUntil(() => InSight.Seen<LightStreak>().Any(), 1);
        var streak = InSight.Seen<LightStreak>().Single();
        Assert.True(Math.Abs(monster.Figure.Drawn.BottomLeft.X - standing) > 10, "It shoots before it has moved.");
        Assert.Equal(monster.ShotPlace.X, streak.Place.X, 1f);
        _battle.Player.RunUntil(() => IsHurt(0), 1);
        Assert.InRange(Math.Abs(streak.Place.X - hero.Place.X), 0, 100);
        _battle.Player.Run(1);
        Assert.Equal(blows, SecondsBetweenTwoHits(), .02);
    }

    [Fact]
    public void Only_the_first_of_several_quick_hits_shakes_the_stage()
    {
        for (int i = 0; i < 3; i++) Strike(Monster, Hero, 5);
        _battle.Player.Run(2);
        Assert.Single(_shakes);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_numbers_of_a_quick_series_are_seen_beside_each_other_in_their_order(bool isHeroHit)
    {
        var unit = Units[isHeroHit ? 0 : 1];
        for (int strength = 11; strength < 15; strength++)
        {
            unit.OnGetHit(DamageTable.PhysicDamage(strength, TargetType.Self, DamageType.Normal));
            _battle.Player.Run(.25);
        }
        var numbers = Enumerable.Range(11, 4).Select(static strength => InSight.Seen<Label>().Single(label => label.Text.Contains($"{strength}<sprite")));
        foreach (var (former, next) in numbers.Zip(numbers.Skip(1)))
        {
            var (a, b) = (former.Parent!, next.Parent!);
            if (isHeroHit) Assert.True(a.Place.X + former.TextSize.X * a.Scale.X / 2 <= b.Place.X - next.TextSize.X * b.Scale.X / 2);
            else Assert.InRange(a.Place.Y - b.Place.Y, HeightOfSmallFigures, 100);
        }
    }

    [Fact]
    public void A_number_makes_room_when_another_one_takes_its_place()
    {
        for (int i = 0; i < 2; i++)
        {
            Units[0].OnGetHit(DamageTable.PhysicDamage(5, TargetType.Enemy, DamageType.Normal));
            _battle.Player.Run(i == 0 ? .65 : .15);
        }
        Assert.Single(InSight.Seen<Label>(), static label => label.Text.StartsWith("5<sprite"));
    }

    [Fact]
    public void What_block_takes_is_a_blue_number_and_no_shock()
    {
        Hero.armorManager.SetBlock(20);
        Strike(Monster, Hero, 9);
        _battle.Player.Run(.3);
        Assert.Equal(Colour.Block, InSight.Seen<Label>().Single(static label => label.Text.StartsWith("9<sprite")).Colour);
        Assert.Empty(_shakes);
    }

    [Fact]
    public void The_stage_shakes_when_the_dead_reach_the_floor()
    {
        var monster = Units[1];
        float upright = monster.Figure.Drawn.TopRight.Y;
        monster.OnDead();
        _battle.Player.RunUntil(() => _shakes.Count > 0, 1);
        Assert.True(monster.Figure.Drawn.TopRight.Y < upright * .75f, "The stage shakes while the body is still falling.");
    }

    double SecondsBetweenTwoHits()
    {
        float before = Lost;
        Strike(Monster, Hero, 1);
        Strike(Monster, Hero, 1);
        _battle.Player.RunUntil(() => IsHurt(before), 2);
        double first = Clock.Time;
        _battle.Player.RunUntil(() => IsHurt(before + 1), 2);
        double seconds = Clock.Time - first;
        _battle.Player.Run(1);
        return seconds;
    }

    float Lost => Hero.unitHealthManager.MaxHp - _battle.View.PlayerPanel.healthBar.currentValue;

    bool IsHurt(float before) => Lost > before + .5f;

    void Note(float duration, float amplitude, float frequency, bool infinite, int channel) => _shakes.Add((Clock.Time, amplitude));

    void Strike(UnitIngame owner, UnitIngame target, float strength)
    {
        DamageTable hit = DamageTable.PhysicDamage(strength, owner.self, DamageType.Normal);
        owner.AddJob("cut", new InvokeCallbackExecuter(step => target.OnDamaged(hit, owner.self, step), owner, target, 1), default, default);
        _battle.Battle.BlockJob(null);
    }
}
