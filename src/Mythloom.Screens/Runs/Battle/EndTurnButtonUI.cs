using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>Ends the player's turn. It glows when no card can be played any more; hovering it highlights the cards that still can.</summary>
public sealed class EndTurnButtonUI : Node
{
    /// <summary>Seconds between two checks, which are too slow for every frame.</summary>
    const double AskingInterval = .15;

    readonly TextButton endBattleButton, _calling;
    double _nextQuestion;
    bool _isActive, _isReminding;

    public EndTurnButtonUI()
    {
        Size = new(274, 84);
        string caption = Texts.General("end_turn");
        Add(endBattleButton = new TextButton(caption, icon: MaterialIconKind.TimerSand) { Fill = true, Clicked = OnClick });
        Add(_calling = new TextButton(caption, isCall: true, MaterialIconKind.TimerSand) { Fill = true, Clicked = OnClick, On = false });
        endBattleButton.Subject = _calling.Subject = this;
        SetButton(false);
    }

    /// <summary>Whether it glows because nothing is left to do.</summary>
    public bool IsCalling => _calling.On;

    /// <summary>Returns whether a card in hand can still be played.</summary>
    public Func<bool> MayPlayMore { get; set; } = static () => true;

    static CombatController? Battle => CombatController.instance;

    public void SetButton(bool isActive)
    {
        (_isActive, _nextQuestion) = (isActive, 0);
        endBattleButton.Interactable = _calling.Interactable = isActive;
        if (isActive) return;
        ShowCall(false);
        Remind(false);
    }

    public void OnClick() => Battle?.OnPlayerEndTurn();

    protected override void OnUpdate()
    {
        if (!_isActive) return;
        Remind((IsCalling ? _calling : endBattleButton).State is ControlState.Hovered or ControlState.Pressed);
        if (Clock.RealTime < _nextQuestion) return;
        _nextQuestion = Clock.RealTime + AskingInterval;
        ShowCall(!MayPlayMore() && Battle?.IsAllowToExecute() == true);
    }

    protected override void OnDisabled() => _isReminding = false;

    void ShowCall(bool isCalling) => (_calling.On, endBattleButton.On) = (isCalling, !isCalling);

    void Remind(bool isReminding)
    {
        if (!isReminding && !_isReminding) return;
        // Stored, so that cards drawn meanwhile are highlighted as well.
        _isReminding = isReminding;
        Battle?.SetRemind(isReminding);
    }
}
