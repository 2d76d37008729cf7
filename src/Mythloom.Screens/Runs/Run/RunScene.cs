using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Challenges;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Information;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The scene of a run with all its layers, from back to front. While it exists, it receives the display requests of the game rules.</summary>
public sealed class RunScene : Node, IMapVisualManager
{
    Action? _waitingBattle;

    RunScene(PlayerDeckControllerNew hand)
    {
        Fill = true;
        Boards = Layers.Canvas(LayerOrder.Stage).Add(new BattleStage());
        Dialogue = new DialogueOverlay { TakesStage = isTaken => Boards.AreUnitsSeen = !isTaken, IsInBattle = () => !Boards.IsEmpty };
        Add(Views = new RunViews(Boards, hand));
        Add(Ui = new RunUI());
        Boards.IsDark = () => Ui.Cover.IsDark || LoadingController.IsCovered;
        Ui.DialogueLayer.Add(Dialogue);
        Ui.OnHideView += Dialogue.Refresh;
        ItemScreens = new(this);
        Views.OnSwitchNewView.Add(static view =>
        {
            if (view is CombatView battle) battle.Banner.Prepare();
        });
        // At the beginning of the battle, its own pictures need the memory, and a long one would outlast the chest's.
        Boards.Enemy.Fallen = TreasureChest.Prepare;
        Views.OnSwitchNewView.Add(_ => Ui.HeaderUIManager.Refresh());
        Views.OnSwitchNewView.Add(view =>
        {
            // Coins that are still flying would hide the cards.
            if (view is CardRewardView) Views.AddBehindViews(Ui.FlyingLayer);
            else Ui.RaiseFlyingLayer();
        });
    }

    /// <summary>Null outside a run.</summary>
    public static RunScene? Current { get; private set; }

    /// <summary>The background with the units.</summary>
    public BattleStage Boards { get; }

    public RunViews Views { get; }

    public RunUI Ui { get; }

    public DialogueOverlay Dialogue { get; }

    public ItemScreens ItemScreens { get; }

    /// <summary>Whether nothing is in transition, no list of cards is open and no item is being used.</summary>
    public bool IsSettled => !Ui.Cover.On && !Views.IsSwitching && !ItemScreens.IsOpen && Ui.mapLoadingManager is not { On: true }
        && !Ui.CardLayer.Children.Any(static list => list.On);

    /// <summary>Creates the scene in place of the menus.</summary>
    public static void Build() => Build(new(), static (_, battle) => battle.CreateController());

    /// <summary>Creates the scene with the guided hand and the script of the tutorial battle.</summary>
    public static void BuildFirstBattle() =>
        Build(new TutorialPlayerDeck(), static (scene, battle) => battle.Join(new TutorialCombatController(battle, scene.Ui.HeaderSheet)));

    /// <summary>
    /// Creates the views that a run needs first, as many in each frame as there is time for. The loading screen would otherwise stand still, and later the
    /// first reward.
    /// </summary>
    public static async Task CreateFirstViews(int scene)
    {
        if (Current is not { } run) return;
        if (Stage.IsSeen) await Wait.NextFrame.With(run.Token);
        run.CreateBattle();
        ViewIndex[] first = GameManager.CurrentGameMode is GameMode.Campaign
            ? [ViewIndex.StageEventSelectingView, ViewIndex.CampaignModeOverView, ViewIndex.OpenTreasureView, ViewIndex.CardRewardView]
            : [];
        foreach (var index in first)
            if (run.Views.GetView<BaseView>(index) is not null && !Stage.HasTimeLeft)
                await Wait.EndOfFrame.With(run.Token);
    }

    static void Build(PlayerDeckControllerNew hand, Func<RunScene, CombatView, CombatController> createController)
    {
        ViewController.instance.OnSwitchView(ViewIndex.EmptyView);
        var scene = Layers.Canvas(LayerOrder.RunViews).Add(new RunScene(hand));
        scene._waitingBattle = () => CreateBattle(scene, createController);
        // It is as much work again, and would delay the frame.
        if (!Stage.IsSeen) scene.CreateBattle();
    }

    /// <summary>Creates the battle's view and rules, unless that is done.</summary>
    void CreateBattle()
    {
        _waitingBattle?.Invoke();
        _waitingBattle = null;
    }

    static void CreateBattle(RunScene scene, Func<RunScene, CombatView, CombatController> createController)
    {
        var battle = scene.Views.GetView<CombatView>(ViewIndex.CombatView)!;
        PrepareBattle(battle).Forget();
        battle.PileOpened = pile => scene.Ui.ShowPile(battle, pile);
        var rules = Stage.Root.Add(createController(scene, battle));
        battle.PlayerPanel.Body.Clicked = () =>
        {
            if (!rules.playerUnit.isDispose) PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfRunHero(rules.playerUnit.ID));
        };
        battle.EnemyPanel.Body.Clicked = () =>
        {
            if (!rules.enemyUnit.isDispose) PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfEnemy(rules.enemyUnit));
        };
    }

    /// <summary>Paints the battle in advance behind the loading screen.</summary>
    static async Task PrepareBattle(CombatView battle)
    {
        await Wait.RealSeconds(.15).With(battle.Token);
        BattleStage.PrepareEffects();
        await Wait.NextFrame.With(battle.Token);
        Artworks.Prepare(battle);
        await Wait.NextFrame.With(battle.Token);
        Surface.PrepareAll(battle);
    }

    /// <summary>Closes all popups together with the scene.</summary>
    void ClosePopups() => PopupController.instance.ReleaseAll();

    void ShowChallengeBanner(GameplayChallengeMode mode) => Ui.HeaderSheet.Add(new ChallengeBanner(mode));

    void IMapVisualManager.InitMap(string mapName, int animationIndex, string skinName, string idBGM)
    {
        AudioController.instance.PlayMusicTrack(idBGM);
        SetBG(mapName);
    }

    public void SetBG(string mapName)
    {
        Boards.Scenery = mapName;
        // It is painted already when the run ends.
        LoadingController.NextPlace = Boards.Scenery;
    }

    protected override void OnWake()
    {
        (Current, IMapVisualManager.Current) = (this, this);
        IngameViewUIManager.instance = Views;
        IngameUIController.instance = Ui;
        IRunView.Current = new RunPresenter(this);
        (DialogueUIController.instance, IItemScreens.Current) = (Dialogue, ItemScreens);
        IDiceTable.Current = new DialogueDiceTable();
        LoadingController.Closing += ClosePopups;
        GameplayChallengeMode.Entered += ShowChallengeBanner;
    }

    protected override void OnDestroyed()
    {
        LoadingController.Closing -= ClosePopups;
        GameplayChallengeMode.Entered -= ShowChallengeBanner;
        if (Current != this) return;
        (Current, IMapVisualManager.Current) = (null, IMapVisualManager.Unseen);
        IngameViewUIManager.instance = IIngameViews.Unseen;
        IngameUIController.instance = IIngameUI.Unseen;
        IRunView.Current = IRunView.Unseen;
        (DialogueUIController.instance, IItemScreens.Current) = (IDialogueUI.Unseen, IItemScreens.Unseen);
        IDiceTable.Current = new UnseenDiceTable();
        DialogueEventBroadcaster.Clear();
    }
}
