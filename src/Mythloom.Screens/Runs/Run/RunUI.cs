using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;

namespace Mythloom.Screens.Run;

/// <summary>The layers above the views of a run, from back to front: dialogue, header, lists of cards, and the dark layer for changes of the stage.</summary>
public sealed partial class RunUI : Node, IIngameUI
{
    const double SecondsToLookAround = .6;

    MonsterPassivePopup.ShowingCurseParam _showingCursePopupParam;
    QuestBoardData _questBoardData;
    Action? _overrideSettingPopupAbandonAction;
    BattleBanner? _eventBanner;
    HeroLevelupPopup? levelupPopup;
    IDisposable? _escape;
    bool _isDisposed = true;

    public RunUI()
    {
        Fill = true;
        Add(DialogueLayer, HeaderSheet, CardLayer, Cover);
        HeaderSheet.Add(HeaderUIManager = new(FlyingLayer) { On = false });
        Buttons.btnOption.Clicked = OnClickOption;
        Buttons.btnQuests.Clicked = ShowQuestBoard;
        Buttons.btnCurses.Clicked = OnClickCurseButton;
        Buttons.btnPreviewMap.Clicked = OnPreviewEndlessMap;
        Buttons.consumeBtn.Clicked = ShowBag;
        Buttons.reclicBtn.Clicked = static () => PopupController.instance.ShowPopup(new ShortInventoryPanel.Relics());
        Buttons.btnDecks.Clicked = () => ShowDeck();
    }

    /// <summary>The layer for dialogues and dice.</summary>
    public Node DialogueLayer { get; } = new() { Name = "Dialogues", Fill = true };

    public Node HeaderSheet { get; } = new() { Name = "Headers", Fill = true };

    /// <summary>The layer for deck, piles and other lists of cards.</summary>
    public Node CardLayer { get; } = new() { Name = "Card lists", Fill = true };

    public StageCover Cover { get; } = new();

    /// <summary>The layer for what flies to the header.</summary>
    public Node FlyingLayer { get; } = new() { Name = "Air", Fill = true, Blocks = false };

    public void Init()
    {
        (_isDisposed, CardLayer.On) = (false, true);
        InitMonsterPassive(null, 0);
        if (UsableConsumableItem.OpenOffer is { } item) StartRoutine(ResumeOffer(item));
    }

    public void Dispose()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        RunScene.Current?.ItemScreens.Dismiss();
        Cover.Clear();
        HideHeader();
        HeaderUIManager.Dispose();
        CardLayer.On = false;
    }

    /// <summary>Shows the animations of rewards above the popup that grants them.</summary>
    public void RaiseFlyingLayer()
    {
        var top = Layers.Canvas(LayerOrder.Tooltips);
        if (FlyingLayer.Parent != top) top.Add(FlyingLayer);
    }

    public void BlockStageEventView(Action? callback, float alphaDuration)
    {
        if (RunScene.Current is { Boards: var stage })
        {
            stage.LeaveAfterVictory();
            // The cover darkens slowly, so that a winner has time to walk off. Without him there would be nothing to see.
            if (stage.IsEmpty) stage.Darken(1, alphaDuration * .8f);
        }
        Cover.Fade(isShowing: true, alphaDuration, callback);
    }

    public void UnlockStageEventView(Action? callback, float alphaDuration)
    {
        if (Cover.IsShowing) RunScene.Current?.Boards.Darken(0, 0);
        Cover.Fade(isShowing: false, alphaDuration, callback);
    }

    public void OnStartSpecialEvent(Action callback) => (_eventBanner ??= DialogueLayer.Add(new BattleBanner())).OnStartSpecialEvent(callback);

    public void LevelupPlayer(Dictionary<string, float> oldData, Dictionary<string, float> newData, int level) =>
        (levelupPopup ??= Add(new HeroLevelupPopup())).OnShow(oldData, newData, level);

    public void InitMonsterPassive(IReadOnlyList<int>? curseIndices, int loop) =>
        _showingCursePopupParam = new(BattleHost.Mode.GetDiffCurseIndices(), curseIndices ?? [], loop);

    public void OnClickCurseButton() => PopupController.instance.ShowPopup(_showingCursePopupParam);

    public void ShowMonsterPassive(Action? callback)
    {
        // Applied again, because the popup keeps its last parameters and may not have received any yet.
        PopupController.instance.GetPopup<MonsterPassivePopup>(PopupIndex.CurseListPopup)?.OnSetup(_showingCursePopupParam);
        PopupController.instance.ShowPopup(new MonsterPassivePopup.ShowingMonsterPassiveParam(onClose: () =>
        {
            if (!_isDisposed) callback?.Invoke();
        }));
    }

    public void ShowAndRemoveMonsterPassive(List<int>? lsCanSelection, Action<int> callback) =>
        PopupController.instance.ShowPopup(new MonsterPassivePopup.ShowingAndRemovingCurseParam(lsCanSelection ?? [], curse =>
        {
            if (!_isDisposed) callback(curse);
        }));

    public void InitQuestBoard(int heroId, GameMode mode) => (_questBoardData, Buttons.HasQuests) = (new(heroId, mode), true);

    public void ShowQuestBoard()
    {
        SetBlockStateButtonContainer(true);
        PopupController.instance.ShowPopup(_questBoardData);
    }

    public void OverrideSettingPopupAbandonAction(Action? action) => _overrideSettingPopupAbandonAction = action;

    /// <summary>Opens the settings and pauses the game while they are open.</summary>
    public void OnClickOption()
    {
        if (_isDisposed || TutorialManager.IsTutorialRunning || BaseGameplayMode.instance is not { } mode) return;
        GameManager.OnStopGame();
        PopupController.instance.ShowPopup(SettingPopupParam.PopupSettingIngame(mode, _overrideSettingPopupAbandonAction));
    }

    protected override void OnWake()
    {
        // Registered now, so that screens opened during the run are registered later and receive Escape first.
        _escape = EscapeHandler.AddHandler(OnEscape);
        UIGameConfig.instance.cardDeckPosAdvenure = Buttons.btnDecks;
        RaiseFlyingLayer();
    }

    protected override void OnDestroyed() => _escape?.Dispose();

    /// <summary>Shows the choice of an item that was open when the run was left, after the player has seen where the run continues.</summary>
    IEnumerator<Wait> ResumeOffer(UsableConsumableItemType item)
    {
        do
        {
            yield return Wait.Until(IsReady);
            yield return Wait.Seconds(SecondsToLookAround);
        }
        while (!IsReady());
        if (!_isDisposed) UsableConsumableItem.ResumeOffer();

        bool IsReady() => _isDisposed
            || ConsumableItemContainer.IsAllowToUse(item) && !LoadingController.IsCovered && !TutorialManager.IsTutorialRunning
            && PopupController.instance.TopPopup is null;
    }

    /// <summary>Opens the small inventory panel, or the full one at the merchant.</summary>
    void ShowBag()
    {
        SetBlockStateButtonContainer(true);
        PopupController.instance.ShowPopup(Views.currentViewIndex == ViewIndex.MerchantShopView ? PopupIndex.InventoryPanel : PopupIndex.ShortInventoryPanel);
    }

    bool OnEscape()
    {
        var view = RunScene.Current?.Views.currentView;
        if (_isDisposed || view?.TakesEscape == true) view?.OnBack();
        else OnClickOption();
        return true;
    }
}
