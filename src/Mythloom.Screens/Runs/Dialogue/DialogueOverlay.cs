using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Dialogue;

/// <summary>
/// Shows dialogues and dice rolls of a run. Only one container is visible at a time; the next one waits until the previous one has closed.
/// A click anywhere completes the current line or requests the next one.
/// </summary>
public sealed class DialogueOverlay : Button, IDialogueUI, IShowsBelongings
{
    const float Dimmed = .14f, DimmedInBattle = .62f;

    readonly Picture _dim = new(Colour.Ink) { Fill = true, Alpha = 0, Blocks = false };
    readonly StageProp _prop = new();
    readonly StageCast _cast = new();
    readonly NormalDialogueUIContainer normalDialog = new();
    readonly NarratorDialogueUIContainer narratorDialogue = new();
    readonly CustomDiceDialogueUIContainer customDiceDialogue = new();
    readonly AdditionalSkillPreviewContainer _skills = new() { Place = new(-810, -368), Scale = new(.85f) };

    /// <summary>Who stands beside the hero in the next line.</summary>
    IReadOnlyList<int> _others = [];

    DialogueUIContainer? _currentContainer;
    bool _isLeaving;

    /// <summary>Run when the current container has closed: all callbacks that wait for the end, and the last one that wants to show a line.</summary>
    Action? _afterClosing, _nextLine;

    public DialogueOverlay()
    {
        Name = "Dialogue";
        Fill = true;
        Blocks = false;
        IsHarmless = true;
        Add(_dim, _prop, _cast, normalDialog, narratorDialogue, customDiceDialogue, _skills);
        Clicked = OnAdvance;
    }

    public bool IsShower { get; private set; }

    /// <summary>Called with true when figures come onto the stage, and with false when they have left. They take the place of a battle's units.</summary>
    public Action<bool>? TakesStage { get; init; }

    /// <summary>Whether units of a battle are on the stage.</summary>
    public Func<bool> IsInBattle { init => _cast.IsInBattle = value; }

    public void SetCast(IReadOnlyList<int> actors) => _others = actors;

    public void SetScene(IReadOnlyList<SpecialEventDialogueLineData> said)
    {
        _others = said.LastOrDefault()?.Cast ?? [];
        _prop.Introduce(said.Select(static line => ConfigController.ConfigActor.GetRecordByKeySearch(line.actorId)?.keyLocalize));
    }

    public void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided)
    {
        bool isNarrator = dialogueType == DialogueType.Narrator;
        LineContainer container = isNarrator ? narratorDialogue : normalDialog;
        var actor = actorID > 0 ? ConfigController.ConfigActor.GetRecordByKeySearch(actorID) : null;
        int? speaker = isNarrator ? null : Math.Max(actorID, StageCast.Hero);
        var others = speaker > StageCast.Hero && !_others.Contains(actorID) ? [.. _others, actorID] : _others;
        Open(container, _prop.OfLine(isNarrator ? actor!.keyLocalize : null, others.Count), isAlone: others.Count == 0, () =>
        {
            TakesStage?.Invoke(true);
            container.Say(line, actor, _cast.Show(others, speaker, isHided));
        });
    }

    public void OnShowCustomDiceDialogue(CustomDiceDialogueProvider provider) =>
        Open(customDiceDialogue, provider.IsInBattle ? null : StageProp.OfRunningEvent(), isAlone: false, () =>
        {
            if (provider.IsInBattle) Dim(DimmedInBattle);
            else
            {
                TakesStage?.Invoke(true);
                _cast.Show(_others, speaker: null, isHidden: false);
            }
            customDiceDialogue.Roll(provider);
        });

    public void CloseUIDialogue(Action? callback)
    {
        (IsShower, _nextLine) = (false, null);
        if (_currentContainer is null)
        {
            callback?.Invoke();
            return;
        }
        _afterClosing += callback;
        HideContainer();
    }

    public void ForceCloseUIDialogue()
    {
        IsShower = false;
        _isLeaving = false;
        _afterClosing = null;
        _nextLine = null;
        _currentContainer?.On = false;
        _currentContainer = null;
        SetStage(isTaken: false, null);
        DialogueEventBroadcaster.Clear();
    }

    /// <summary>The containers make room for the answers when they show them.</summary>
    public void SetLineSize(int count) { }

    public void OnSkipLine() => (_currentContainer as LineContainer)?.OnSkipDialogueLine();

    public void ShowChoice(IDialogueProvider? provider) => (_currentContainer as LineContainer)?.ShowChoices(provider);

    public void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager) =>
        IngameViewUIManager.instance.OnSwitchView(new SelectAdditionalSkillParam(offer, manager));

    public void ChooseGodPassive(List<int> gods, IGodBlessHandler handler) =>
        IngameViewUIManager.instance.OnSwitchView(new SelectGodPassiveParam(gods, handler));

    public void ShowKnownSkills() => _skills.OnShow();

    public void Refresh()
    {
        if (_skills.On) _skills.OnShow();
        if (customDiceDialogue.On) customDiceDialogue.Refresh();
    }

    public void ChooseSmithService(List<BlackSmithData> services, ICardModifyGemManager manager, bool isShowAnim, Action onLeave) =>
        IngameViewUIManager.instance.OnSwitchView(new BlackSmithParam(services, manager, isShowAnim, onLeave));

    public void ForgetSkill(int newSkill, IAdditionalSkillSelectManager manager) =>
        PopupController.instance.ShowPopup(new ForgetSkillPopupParam(newSkill, manager));

    void OnAdvance()
    {
        if (_isLeaving) return;
        if (_currentContainer == customDiceDialogue) customDiceDialogue.OnClickSkipButton();
        else DialogueEventBroadcaster.AdvanceDialogue?.Invoke();
    }

    /// <param name="isAlone">Whether the object can stand where others would. Dice fall onto it in the middle.</param>
    void Open(DialogueUIContainer container, Artwork? prop, bool isAlone, Action begin)
    {
        (IsShower, _nextLine) = (true, null);
        if (_currentContainer is not null && (_isLeaving || _currentContainer != container))
        {
            _nextLine = () => Open(container, prop, isAlone, begin);
            HideContainer();
            return;
        }
        SetStage(isTaken: true, prop, isAlone);
        _currentContainer = container;
        container.OnShow();
        begin();
    }

    void HideContainer()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        _currentContainer!.OnHide(OnLeft);
    }

    void OnLeft()
    {
        var closed = _afterClosing;
        _currentContainer = null;
        _isLeaving = false;
        _afterClosing = null;
        closed?.Invoke();
        _nextLine?.Invoke();
        if (_currentContainer is null) SetStage(isTaken: false, null);
    }

    /// <param name="isTaken">Whether a dialogue is open.</param>
    /// <param name="prop">The object on the stage.</param>
    /// <param name="isAlone">Whether it stands where others would, and not in the middle.</param>
    void SetStage(bool isTaken, Artwork? prop, bool isAlone = false)
    {
        Blocks = isTaken;
        if (!isTaken)
        {
            _skills.OnHide();
            _cast.Clear();
            _prop.Introduce([]);
            TakesStage?.Invoke(false);
        }
        _prop.Show(prop, isAlone);
        Dim(isTaken ? Dimmed : 0);
    }

    void Dim(float alpha)
    {
        Tweens.Kill(_dim);
        _dim.TweenAlpha(alpha, Timing.Panel.Seconds);
    }
}
