using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Run;

/// <summary>Controls the first two turns of the tutorial battle. Until the last step is finished, only elements of the current step can be clicked.</summary>
public sealed class TutorialCombatController : CombatController
{
    /// <summary>The first step of the second turn. Only the step before it is saved.</summary>
    const int SecondTurn = 3;

    /// <summary>Seconds for the banner of a turn, for showing the result of a card, and between two cards.</summary>
    const double Announcing = 1.4, Watching = 1, BetweenCards = .5;

    const string LastStep = "fightAlone";

    /// <summary>A buff that makes the enemy die a few turns after the tutorial has ended.</summary>
    const int LooseSeams = 460;

    readonly CombatView _view;
    readonly TutorialPlayerDeck _hand;
    readonly Node _header;
    readonly PressShield _shield = new() { On = false };
    readonly DragGuide dragTut;
    readonly TutorialRecord configTut = ConfigController.ConfigTutorial.GetRecordByKeySearch(TutorialGameplayMode.TutorialId)!;
    readonly TutorialStepAttach[] steps;

    /// <param name="view">Must use a <see cref="TutorialPlayerDeck"/>.</param>
    /// <param name="header">Its buttons are disabled during the tutorial.</param>
    public TutorialCombatController(CombatView view, Node header) : base(view.Shown)
    {
        _view = view;
        dragTut = new(view.Mana);
        _hand = (TutorialPlayerDeck)view.playerDeck;
        _header = header;
        steps = [.. configTut.stepKeys.Select(key => new TutorialStepAttach(configTut.id, configTut.name, key))];
    }

    public override bool IsHasMulligan => false;

    public override void OnFinishTurn()
    {
        if (TurnOwner == TargetType.Self && _shield.On) ExecuteTut(BeginTurn, Announcing);
    }

    public CardContainer? SetListCardAllowToHover(DataTutorialDeck? data) => _hand.SetCurrentTut(data);

    public void ExecuteTut(Action action, double delay) => Tweens.Call(delay, action).For(this);

    /// <summary>The tutorial also ends with the battle, whichever step was reached.</summary>
    public override void Dispose(bool isAutoDisposed)
    {
        base.Dispose(isAutoDisposed);
        if (isAutoDisposed) return;
        Tweens.Kill(this);
        foreach (var step in steps) step.UnRegisterEvent();
        dragTut.Hide();
        TutorialOverlayDemo.Open?.Close();
    }

    protected override void OnStart()
    {
        base.OnStart();
        _view.Insert(_shield, _hand.Order);
        Layers.Canvas(LayerOrder.FloatingTexts).Add(dragTut);
        SetGuided(Lesson.IsDue(configTut.name));
    }

    void BeginTurn()
    {
        Action<int>[] script =
        [
            ShowIntent,
            step => AskForCard(step, place: 1, Watching),
            step => AskForPress(step, _view.endButtonUI, () => OnPlayerEndTurn()),
            step => AskForPress(step, _view.Skills[0], _view.Skills[0].OnClick),
            step => AskToGiveUp(step, place: 1),
            step => AskForPress(step, _hand.modifyCardContainer.ConfirmButton, _hand.modifyCardContainer.OnClickConfirm),
            step => ExecuteTut(() => AskForCard(step, place: 0, 0), Watching),
            step => ExecuteTut(() => AskForCard(step, place: 2, 0), BetweenCards),
        ];
        bool isFirstTurn = DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER) <= 1;
        int first = isFirstTurn ? 0 : SecondTurn, end = isFirstTurn ? SecondTurn : script.Length;
        // A resumed battle begins at the start of a turn, even if the saved step is a later one.
        if (!TutorialManager.IsTutorialRunning) SaveStep(isFirstTurn ? "" : steps[first].stepKey);
        foreach (int step in Enumerable.Range(first, end - first)) steps[step].RegisterEvent((_, _) => script[step](step));
        steps[first].RunTutorial();
    }

    void SaveStep(string key) =>
        DataAPIController.SetData(new DataTutorial { id = configTut.id, currentStepKey = key }, DataPath.DATA_DIC_TUTORIAL, configTut.id);

    void ShowIntent(int step)
    {
        GameManager.OnStopGame();
        var enemy = _view.EnemyPanel;
        var shown = StepOn(step, enemy.actionContainer.Board, GameManager.OnContinueGame);
        // The texts before the last one explain the goal of a battle.
        shown.cloneObject = () => TutorialOverlayDemo.isShowConversation ? enemy.healthBar : enemy.CoverNextMove();
        (shown.isAllowToFreeClick, shown.isUsingMask) = (true, true);
        TutorialOverlayDemo.instance.OnShowImmedately(shown);
    }

    void AskForPress(int step, Node target, Action deed) => TutorialOverlayDemo.instance.OnShowIn(StepOn(step, target, deed), Timing.Slide.Seconds);

    void AskToGiveUp(int step, int place)
    {
        var card = SetListCardAllowToHover(new(place, OnDiscardedCard: () => Finish(step)))!;
        AskForPress(step, card, () => _hand.TryPushCardIntoModifyState(card));
    }

    /// <param name="pause">Seconds between playing the card and the next step.</param>
    void AskForCard(int step, int place, double pause)
    {
        DataTutorialDeck allowed = new(place, OnPlayed) { OnDragging = dragTut.ShowHeld, OnGoIntoActiveRegion = dragTut.ShowInRegion };
        if (SetListCardAllowToHover(allowed) is { } card) dragTut.Show(steps[step].stepKey, card);
        else GiveUpScript();

        void OnPlayed()
        {
            SetListCardAllowToHover(null);
            dragTut.Hide();
            ExecuteTut(() => Finish(step), pause);
        }
    }

    TutorialOverlayDemoParam StepOn(int step, Node target, Action deed) => new()
    {
        stepKey = steps[step].stepKey, cloneObject = () => target, onLeft = GiveUpScript, callback = deed + (() => Finish(step)),
    };

    void Finish(int step)
    {
        SetListCardAllowToHover(null);
        steps[step].UnRegisterEvent();
        TutorialManager.instance.FinishStep(steps[step].stepKey, isSavedStep: step == SecondTurn - 1);
        AnalyticsEventManager.PushEvent($"first_tutorial_{steps[step].stepKey}");
        if (step < steps.Length - 1) return;
        SetGuided(false);
        TutorialOverlayDemo.instance.OnShow(new() { stepKey = LastStep, isAllowToFreeClick = true, callback = WeakenEnemy });
    }

    void WeakenEnemy()
    {
        enemyUnit.passiveManager.InitBuff(LooseSeams, 1, EffectSource.General);
        BlockJob(null);
    }

    /// <summary>Ends the tutorial if a step cannot be shown; the battle continues normally.</summary>
    void GiveUpScript()
    {
        GameManager.OnContinueGame();
        TutorialManager.Interrupt();
        TutorialManager.ForceFinishTutorial(configTut.name);
        SetGuided(false);
    }

    void SetGuided(bool isGuided)
    {
        (_shield.On, _header.Blocks) = (isGuided, !isGuided);
        SetListCardAllowToHover(isGuided ? null : new());
    }
}
