using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>Asks whether the player really wants to leave.</summary>
public sealed class ExitGamePopup : PanelPopup
{
    readonly Label _text;
    readonly TextButton _quit, _stay;
    bool _isSaveFailing;

    public ExitGamePopup() : base(new(720, 320), "quit_game", canClose: false, closesBeside: true)
    {
        Panel.Add(_text = new Label(Theme.Type.Body with { Size = 26 }) { Anchor = Anchor.Top, Place = new(0, -94) });
        Panel.Add(_quit = new TextButton("") { Anchor = Anchor.Bottom, Place = new(-142, 46), Size = new(260, 76), Clicked = Window.Quit });
        Panel.Add(_stay = new TextButton("", isCall: true) { Anchor = Anchor.Bottom, Place = new(142, 46), Size = new(260, 76), Clicked = Hide });
    }

    protected override void WriteTexts()
    {
        base.WriteTexts();
        if (_text == null) return;
        _text.Text = Texts.General(_isSaveFailing ? "quit_game_unsaved" : "quit_game_des");
        (_quit.Caption.Text, _stay.Caption.Text) = (Texts.General("quit"), Texts.General("stay"));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_isSaveFailing == DataAPIController.IsSaveFailing) return;
        _isSaveFailing = DataAPIController.IsSaveFailing;
        WriteTexts();
    }
}
