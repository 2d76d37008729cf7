using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Home;

namespace Mythloom.Screens.Dungeons;

/// <summary>The three dungeon slots with their details. It contains three panels and controls all changes between them.</summary>
public sealed class DungeonLobbyView : BasePrepareGamemodeView, IViewWith<DungeonLobbyViewData>
{
    public const int NoSlot = CurrentDungeonData.NO_RUN_INDEX;

    readonly DungeonLobbyViewStateMachine stateMachine;
    readonly PressShield _shield = new() { On = false };
    bool _isStarting;

    public DungeonLobbyView() : base(GameMode.Dungeon)
    {
        (openAudio, IsShowCustomDeckButton) = ("map_open", true);
        Add(stateMachine = new(this), _shield);
        stateMachine.Initialize(this);
    }

    public DungeonLobbyViewData Data { get; private set; } = new(NoSlot);

    public override string SceneryName => DungeonRuns.At(Data.saveIndex) is { } run ? DungeonRuns.RecordsOf(run).Map.backgroundId : "";

    bool IsChoosingHero => stateMachine.currentState == stateMachine.HeroSelectionView;

    /// <summary>Resets the panel if the player left through the home screen, for example by a quest's link.</summary>
    public override void OnAwake() => ViewController.instance.OnSwitchViewEvent.Subscribe(view =>
    {
        if (view.index == ViewIndex.HomeView) stateMachine.GotoState(null);
    }).AddTo(this);

    public void OnSetup(DungeonLobbyViewData param) => ShowSlot(param.saveIndex);

    /// <summary>Stays on the hero panel if the player returns to it.</summary>
    public override void OnSetup()
    {
        if (IsChoosingHero && DungeonRuns.At(Data.saveIndex) is { } run) GoToHeroSelection(run);
        else GoToRunSelectionState(GameManager.CURRENT_DUNGEON_INDEX);
    }

    /// <summary>Stays at the door that was in front.</summary>
    public override void OnComeBack()
    {
        if (stateMachine.currentState == stateMachine.DungeonRunSelectionState) GoToRunSelectionState(Data.saveIndex);
        else OnSetup();
    }

    public override void OnBack()
    {
        if (!_isStarting) (stateMachine.currentState as LobbyPanel)?.OnBack();
    }

    public override void OnSelectCharacter(int id) => stateMachine.HeroSelectionView.OnEnterButtonClicked(id);

    public void GoToRunSelectionState(int saveIndex) => GoTo(stateMachine.DungeonRunSelectionState, saveIndex);

    public void GoToRunInfo(int saveIndex)
    {
        SelectSaveSlot(saveIndex);
        GoTo(stateMachine.DungeonRunInfoState, saveIndex);
    }

    public void GoToHeroSelection(DungeonModeRun run)
    {
        BannedClasses = [.. DungeonRuns.BannedClassesOf(run)];
        GoTo(stateMachine.HeroSelectionView, Data.saveIndex);
    }

    public void GenerateNewDungeon(int keyId, int tier, int saveIndex)
    {
        if (IsRefused(DungeonRuns.Open(keyId, tier, saveIndex))) return;
        Sounds.Play("unlock");
        GoToRunInfo(saveIndex);
    }

    public void SelectSaveSlot(int saveIndex) => Data = new(saveIndex);

    /// <summary>Starts or resumes the attempt. The panel stays visible until the loading screen covers it.</summary>
    public void GoToBattle(int characterId)
    {
        StartRunParam start = new(characterId, Data.saveIndex);
        if (_isStarting || !Active || IsRefused(DungeonRuns.CheckStart(start))) return;
        _isStarting = true;
        _shield.Raise();
        GameManager.StartDungeonMode(start);
    }

    public void Hide() => ViewController.instance.OnSwitchView(ViewIndex.HomeView);

    protected override void OnDisabled()
    {
        if (_isStarting) stateMachine.GotoState(null);
        _isStarting = false;
    }

    static bool IsRefused(DungeonRefusal refusal)
    {
        if (refusal != DungeonRefusal.None) Gate.Refuse(Texts.General(refusal == DungeonRefusal.NoKey ? "dungeon_out_of_key_des" : "dungeon_refused"));
        return refusal != DungeonRefusal.None;
    }

    /// <summary>Details are only shown for a dungeon that can still be played.</summary>
    void ShowSlot(int slot)
    {
        if (DungeonRuns.At(slot) is { isCleared: false }) GoToRunInfo(slot);
        else GoToRunSelectionState(slot);
    }

    void GoTo(LobbyPanel panel, int slot)
    {
        stateMachine.GotoState(panel, slot);
        _shield.On = false;
        ClickJudge.OnChanged(this);
    }
}
