using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

/// <summary>What the player sees between a battle and the next one.</summary>
public sealed class StageChangeTests : IDisposable
{
    readonly StartedGame _game = new();

    public void Dispose() => _game.EndWithoutComplaints();

    [Fact]
    public void The_units_of_each_battle_come_in_and_the_winner_walks_off()
    {
        _game.BeginAtChoice(offers: (StageEventType.Monster, 603));
        var stage = RunScene.Current!.Boards;
        for (int battle = 0; battle < 2; battle++)
        {
            _game.BeginBattle();
            Assert.Equal(1, stage.Hero.Figure.Alpha);
            Assert.Equal(0, stage.Hero.Figure.Place.X);
            Assert.Equal(1, stage.Enemy.Figure.Alpha);
            Assert.Equal(0, stage.Enemy.Figure.Place.X);
            var rules = CombatController.instance;
            DamageTable deadly = DamageTable.PhysicDamage(rules.enemyUnit.unitHealthManager.CurrentHP, TargetType.Self, DamageType.Normal);
            rules.playerUnit.AddJob("cut", new InvokeCallbackExecuter(step => rules.enemyUnit.OnDamaged(deadly, TargetType.Self, step), rules.playerUnit,
                rules.enemyUnit, 1), default, Vector2.Zero);
            rules.BlockJob(null);
            _game.Stage.RunUntil(() => stage.Enemy.IsDead);
            _game.Stage.Run(4);
            _game.Stage.TapEach(1.5, "Chest", "Take treasure");
            _game.Stage.Tap("Skip reward");
            _game.Stage.RunUntil(() => stage.Hero.Figure.Place.X > 300);
            _game.AwaitChoice();
        }
    }
}
