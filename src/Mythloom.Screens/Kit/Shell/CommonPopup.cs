using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Shell;

/// <summary>
/// The dialog for messages and questions: a title, a text, and a button for each answer, from left to right.
/// </summary>
public sealed class CommonPopup : PanelPopup
{
    const float PanelWidth = 780, TextWidth = 640, ButtonsHeight = 150, TextTop = 74, LeastText = 110;
    const string Confirm = "confirm";

    readonly Label _content;
    readonly Row _row;
    readonly AutoButton[] _buttons = [new(), new(), new()];

    CommonPopupParam? _param;
    bool _isClickInvoke;

    /// <summary>Callbacks of messages that were closed by a click outside; they run when the popup has closed.</summary>
    Action? _callbacksAfterClosing;

    /// <summary>The same callbacks of messages that were replaced by another message before they were answered.</summary>
    Action? _callbacksOfReplaced;

    public CommonPopup() : base(new(PanelWidth, 360), "notice", canClose: false, closesBeside: true)
    {
        Panel.Add(_content = new Label(Theme.Type.Body with { Size = 26 }) { Anchor = Anchor.Top, Place = new(0, -TextTop), Align = Anchor.Centre });
        Panel.Add(_row = new Row { Anchor = Anchor.Bottom, Place = new(0, 46), Spacing = Space.Wide });
        _row.With(_buttons);
    }

    public override void OnSetup(IPopupParam? param)
    {
        // The last message may still be closing; its callback must run before the next message is shown.
        RunCallbacksAfterClosing();
        if (param is not CommonPopupParam message) return;
        if (!_isClickInvoke && _param?.onCloseByTapOutSide != message.onCloseByTapOutSide) _callbacksOfReplaced += _param?.onCloseByTapOutSide;
        (_param, _isClickInvoke) = (message, false);
        if (message.actions.Length > _buttons.Length) Log.Error("There are more actions than buttons");
        for (int i = 0; i < _buttons.Length; i++)
        {
            int answer = i;
            _buttons[i].On = i < message.actions.Length;
            if (!_buttons[i].On) continue;
            _buttons[i].Init(Worded(message.actions[i], message.actions), () => Invoke(answer));
            _buttons[i].ButtonName = message.actions[i].title == Confirm ? "Confirm" : "";
        }
        WriteTexts();
    }

    public bool Shows(CommonPopupParam? message) => _param == message;

    /// <summary>Chooses an answer. Only the first call counts.</summary>
    public void Invoke(int i)
    {
        if (_isClickInvoke || _param == null) return;
        _isClickInvoke = true;
        PopupController.instance.HidePopup(index, _param.actions[i].action);
    }

    /// <summary>The action of an answer runs at once; that of a click outside only after the popup has closed.</summary>
    public override void OnHidePopup(Action callback)
    {
        _callbacksAfterClosing += _callbacksOfReplaced + (_isClickInvoke ? null : _param?.onCloseByTapOutSide);
        (_callbacksOfReplaced, _isClickInvoke) = (null, true);
        base.OnHidePopup(RunCallbacksAfterClosing);
        callback();
    }

    /// <summary>"Confirm" reads as "Yes" beside another answer. What only closes a message reads as "OK".</summary>
    static ButtonData Worded(ButtonData answer, ButtonData[] answers)
    {
        bool isConfirm = answer.title == Confirm, isOnly = answers.Length == 1;
        if (isConfirm && (isOnly || answer.action is null) || isOnly && answer is { title: "yes", action: null }) return answer with { title = "ok" };
        return isConfirm ? answer with { title = "yes" } : answer;
    }

    void RunCallbacksAfterClosing()
    {
        var beside = _callbacksAfterClosing;
        _callbacksAfterClosing = null;
        beside?.Invoke();
    }

    protected override void Release() => _param = null;

    protected override void WriteTexts()
    {
        if (_param is not { } message) return;
        Panel.Title = Texts.General(message.title);
        _content.Text = message.isRawContent ? Texts.Translate(message.content) : Texts.General(message.content);
        _content.Size = new(TextWidth, Math.Max(LeastText, _content.MeasureText(TextWidth).Y));
        Panel.Size = new Vector2(PanelWidth, TextTop + _content.Height + ButtonsHeight);
    }
}
