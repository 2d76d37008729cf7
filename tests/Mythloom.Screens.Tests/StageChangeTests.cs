using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using SkiaSharp;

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

    [Fact]
    public void A_boss_is_a_silhouette_until_he_was_announced_and_no_title_covers_him()
    {
        _game.BeginAtChoice(offers: (StageEventType.Monster, 603));
        DataAPIController.SetData(EnemyTier.Boss, DataPath.MONSTER_TIER);
        DataAPIController.SetData(PhaseType.AwakePhase, DataPath.CURRENT_COMBAT_PHASE);
        var stage = RunScene.Current!.Boards;
        var banner = RunScene.Current.Views.GetView<CombatView>(ViewIndex.CombatView)!.Banner;
        stage.Enemy.SetPosition();
        bool isOver = false;
        banner.ShowBossWarning(() => isOver = true);
        _game.Stage.Run(1);
        Assert.True(InSight.Seen<Label>(banner.BossWarning).Single().ScreenCorners.TopRight.Y < stage.Enemy.ScreenPlace.Y);
        _game.Stage.RunUntil(() => isOver);
        Assert.True(stage.Enemy.IsSilhouette);
        banner.HideBossWarning();
        _game.Stage.Run(1);
        Assert.Equal(SKColors.White, stage.Enemy.Figure.Tint);
        banner.OnStartBattle(static () => { });
        _game.Stage.Run(.4);
        Assert.True(InSight.Seen<Label>(banner.Opening).First().ScreenCorners.TopRight.Y < stage.Enemy.ScreenPlace.Y);
        banner.ShowTurn(TargetType.Enemy, 1, null);
        _game.Stage.Run(.8);
        var band = InSight.Seen<Surface>(banner).First().ScreenCorners;
        Assert.True(band.TopLeft.X > stage.Hero.ScreenPlace.X && band.TopRight.X < stage.Enemy.ScreenPlace.X);
    }

    [Fact]
    public void A_boss_is_met_where_he_is_fought_and_seen_before_his_next_cards()
    {
        const int lastStage = 9;
        _game.EnterHome();
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = 17, mapId = 1 });
        DataAPIController.SetData(lastStage, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        DataAPIController.SetData("cyclops_cave", DataPath.CAMPAIGN_MODE_NAME_BG);
        DataAPIController.SetData(GameplayState.StageEvent, DataPath.CURRENT_ADVENTURE_STATE);
        DataAPIController.SetData(StageEventState.SelectingStage, DataPath.STAGE_EVENT_CURRENT_STATE);
        GameManager.StartCampaignMode();
        _game.Stage.RunUntil(DialogueEventBroadcaster.IsActive);
        string place = RunScene.Current!.Boards.Scenery;
        _game.Stage.ReadToTheEnd();
        _game.Stage.RunUntil(() => RunScene.Current.Views.currentView is CombatView);
        Assert.Equal(place, RunScene.Current.Boards.Scenery);
        Assert.Equal(0, ((CombatView)RunScene.Current.Views.currentView!).EnemyPanel.actionContainer.Alpha);
    }

    [Fact]
    public void The_stage_is_never_bright_and_empty_between_the_choice_and_the_battle()
    {
        _game.BeginAtChoice(offers: (StageEventType.Monster, 603));
        _game.Stage.Run(1);
        float before = Brightness();
        _game.Choose(0);
        while (!RunScene.Current!.Ui.Cover.IsDark)
        {
            _game.Stage.Step(6);
            Assert.True(Brightness() < before + 2);
        }

        // Of the sky beside the offers.
        float Brightness()
        {
            using var window = SKBitmap.Decode(_game.Stage.Picture("stage-change"));
            window.GetPixel(300, 250).ToHsv(out _, out _, out float value);
            return value;
        }
    }
}
