using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

/// <summary>The console's own commands. This file has the diagnostic flags and the commands for battles, the save and the window.</summary>
public sealed partial class DebugController : Singleton<DebugController>
{
    public static bool isShowStageWeight;
    [Command("show-hand-info")] public static bool isShowHandInfo;
    [Command("show-passive-info")] public static bool isShowPassiveInfo;
    [Command("show-hp")] public static bool isShowHp;

    /// <summary>The fixed result of dice in battles; 0 for none.</summary>
    [Command("combat.set-fix-dice")] public static int CombatDiceRoll;

    FrameGraph? debugObject;

    public static bool isShowInputInfo { get => InputInfo.IsShown; set => InputInfo.IsShown = value; }

    /// <summary>The battle in progress, if there is one.</summary>
    internal static CombatController? Battle =>
        GameManager.GameState == GameState.Combat && CombatController.instance is { Alive: true } battle ? battle : null;

    static CombatController RequiredBattle => Battle ?? throw new InvalidOperationException("No battle is running.");

    [Command("combat.clear-fix-dice")]
    public static void ClearCombatDiceRoll() => CombatDiceRoll = 0;

    [Command("show-graph")]
    public static void ShowGraph(bool isShow)
    {
        instance.debugObject?.Destroy();
        instance.debugObject = isShow ? Layers.Canvas(LayerOrder.Console).Add(new FrameGraph()) : null;
    }

    [Command("show-sw")]
    public void ShowStageEventWeight(bool isShow) => isShowStageWeight = isShow;

    [Command("resolution.info")]
    public void ShowInputInfo(bool isShow) => isShowInputInfo = isShow;

    [Command("resolution.set-res")]
    public static void SetRes(int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        Window.IsFullScreen = true;
        Window.Resize(new(width, height));
        GameSettingConfig.SetupScreenScaleFactor(new(width, height));
    }

    /// <summary>The figures of a battle are anchored, so they are moved automatically.</summary>
    [Command("resolution.refresh-res")]
    public static void RefreshRes() => GameSettingConfig.SetupScreenScaleFactor(Stage.PixelSize);

    [Command("init-config")]
    public static void InitConfig() => ConfigController.InitConfig().Forget();

    [Command("clear-data")]
    public static void ClearData() => DataAPIController.OnInit(static () => BootLoader.GoToMain(ViewIndex.HomeView));

    [Command("execute")]
    public static void Execute(string executer)
    {
        ExecuterTargetData step = new(executer);
        Known.Require(ConfigController.ConfigExecuter.HasRecord(step.id), $"executer {step.id}");
        RequiredBattle.ApplyExecuter(new EmptySource(EffectSource.General), new(), [new(step, 1, false)], TargetType.Self, Vector2.Zero);
        RequiredBattle.BlockJob(null);
    }

    [Command("refresh-predict")]
    public static void RefreshPredict()
    {
        if (Battle is not null) PredictionManager.instance.StartPredict();
    }

    [Command("show_debug_ads")]
    static void ShowDebugAds()
    {
        if (AdsController.instance.currentAdsFramworkAPI is not MaxAdsManager ads) throw new InvalidOperationException("There is no advertising service.");
        ads.ShowDebugAds();
    }

    [Command("game.test")]
    static void TickDeckStartTurn() => RequiredBattle.playerUnit.playerDeckManager.TickDeckStartTurn();
}
