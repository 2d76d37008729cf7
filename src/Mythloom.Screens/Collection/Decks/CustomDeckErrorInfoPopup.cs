using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>A panel of the deck editor that says what is wrong with a deck and asks whether to make it all the same.</summary>
public sealed class CustomDeckErrorInfoPopup : Node
{
    readonly Panel _panel;
    readonly Label txtContent = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -64), Size = new(640, 160), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly TextButton _back, _confirm;
    readonly PanelTweening tween;
    Action? onForceCreateDeck;

    public CustomDeckErrorInfoPopup()
    {
        (Fill, On) = (true, false);
        Add(new NightVeil { Clicked = OnHide }, _panel = new("", OnHide) { Anchor = Anchor.Centre, Size = new(780, 360) });
        _panel.Add(txtContent, new Row { Anchor = Anchor.Bottom, Place = new(0, 46), Spacing = Space.Wide }.With(
            _back = new("") { Clicked = OnHide }, _confirm = new("", isCall: true) { Clicked = ConfirmCreateDeck }));
        tween = new(this, _panel);
    }

    public void OnShow(string errorText, Action? onForceCreateDeck)
    {
        (_panel.Title, _back.Caption.Text, _confirm.Caption.Text) = (Texts.General("warning"), Texts.General("back"), Texts.General("confirm"));
        (txtContent.Text, this.onForceCreateDeck, On, _panel.Blocks) = (errorText, onForceCreateDeck, true, false);
        tween.OnShow(() => _panel.Blocks = true);
    }

    public void OnHide()
    {
        _panel.Blocks = false;
        tween.OnHide(Hide);
    }

    public void Hide() => On = false;

    public void ConfirmCreateDeck()
    {
        Hide();
        onForceCreateDeck?.Invoke();
    }
}
