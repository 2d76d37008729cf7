/*
 * Runs a whole game with a campaign run in its gameplay scene, where an unseen dialogue UI takes
 * the place of the real one so that speeches don't hold up a test. The constructor goes from the
 * title screen through home into the run, so a test can act at once. The static members look up
 * the current scene, mode and save data at each call, so they need a run in progress. Disposal
 * ends the game.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

/// <summary>A run on the screen without dialogues, for tests in which the player finds, buys and sorts items.</summary>
public sealed class ShoppingTrip : IDisposable
{
    readonly StartedGame _game;
    IDialogueUI _speeches = IDialogueUI.Unseen;

    public ShoppingTrip(int width = 1920, int height = 1080)
    {
        _game = new(width, height);
        _game.EnterHome();
        // Has to come before BeginRun, which loads the scene that is defined here.
        Scenes.Define(SceneNumber.Gameplay, "Gameplay", () =>
        {
            // The right side is read first, so the UI in place after the build is kept for
            // LetThemTalk before the unseen one replaces it.
            RunScene.Build();
            (_speeches, DialogueUIController.instance) = (DialogueUIController.instance, IDialogueUI.Unseen);
        });
        _game.BeginRun();
        Stage.Run(2);
    }

    public StartedGame Game => _game;

    public Headless Stage => _game.Stage;

    public IEnumerable<string> Complaints => _game.Complaints;

    public static RunUI Ui => RunScene.Current!.Ui;

    public static ViewIndex View => RunScene.Current!.Views.currentViewIndex;

    public static CampaignGameplayMode Mode => (CampaignGameplayMode)BaseGameplayMode.instance!;

    public static List<CardInHandData> RunDeck => DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER);

    public static List<PlayerConsumableItem> Gems => DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM);

    public static int Coins
    {
        get => DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin);
        // Passes on only the difference: with 30 coins, setting 100 adds 70 and setting 10 takes
        // 20.
        set => DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, value - Coins);
    }

    public void LetThemTalk() => DialogueUIController.instance = _speeches;

    public void Enter(StageEventType type, int specialId = 0)
    {
        RunScene.Current!.Views.OnSwitchView(ViewIndex.EmptyView, () => Mode.stageManager.OnEnterNewEvent(type, specialId));
        Stage.Run(2);
    }

    /// <summary>Presses one after another, waiting each time until the screen has stopped moving.</summary>
    public void Tap(params ReadOnlySpan<Spot> spots) => Stage.TapEach(1.6, spots);

    public void DoubleClick(string name) => Stage.DoubleClick(name, apart: .25, pause: 2);

    public void LeaveAndReturn()
    {
        Mode.OnExitToMainMenu();
        Stage.RunUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
        // Unlike BeginRun, this creates no new run data, so the mode starts from the stored run.
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        GameManager.StartCampaignMode();
        Stage.RunUntil(() => !LoadingController.IsCovered);
        Stage.Run(4);
    }

    public void Dispose() => _game.Dispose();
}
