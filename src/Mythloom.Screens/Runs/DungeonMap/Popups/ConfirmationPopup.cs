using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>Asks for confirmation of an action in a dungeon. Its owner adds it as a child.</summary>
public class ConfirmationPopup : InnerPopup
{
    const float TextWidth = 640;

    readonly Column _lines = new() { Anchor = Anchor.Centre, Place = new(0, 38), Spacing = Space.Large, Align = Anchor.Centre };
    readonly TextButton buttonConfirm, _decline;
    PopupParam? _popupParam;

    /// <param name="title">Key of a general text, like <paramref name="message"/>.</param>
    public ConfirmationPopup(string title, string message) : base(new(780, 400), title)
    {
        Panel.Add(_lines);
        AddLine(new LocalLabel(Theme.Type.Body with { Size = 26 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, message)));
        AddAnswers(buttonConfirm = new("") { Name = "Yes", Dye = Colour.Danger, Clicked = Confirm }, _decline = new("") { Name = "No", Clicked = Hide });
    }

    public void Show(PopupParam param)
    {
        _popupParam = param;
        Open();
    }

    public override void Hide()
    {
        if (_popupParam is not { } param) return;
        _popupParam = null;
        Close();
        param.onClose?.Invoke();
    }

    protected Label AddLine(Label line)
    {
        (line.Align, line.PreferredWidth) = (Anchor.Centre, TextWidth);
        return _lines.Add(line);
    }

    protected override void WriteTexts()
    {
        base.WriteTexts();
        (buttonConfirm.Caption.Text, _decline.Caption.Text) = (Texts.General("yes"), Texts.General("no"));
    }

    void Confirm()
    {
        var confirmed = _popupParam?.onConfirm;
        Hide();
        confirmed?.Invoke();
    }

    /// <param name="onClose">Called once whichever way the popup is closed, and before <paramref name="onConfirm"/>.</param>
    public sealed record PopupParam(Action onConfirm, Action? onClose = null);
}
