using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Lists the problems of a deck in the editor, and asks whether to save it anyway.</summary>
public sealed class CustomDeckErrorInfoPopup : InnerPopup
{
    readonly Label txtContent = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -64), Size = new(640, 160), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };
    Action? onForceCreateDeck;

    public CustomDeckErrorInfoPopup() : base(new(780, 360), "warning")
    {
        Panel.Add(txtContent);
        AddAnswers(new TextButton(Texts.General("confirm"), isCall: true) { Clicked = ConfirmCreateDeck },
            new TextButton(Texts.General("back")) { Clicked = Hide });
    }

    public void OnShow(string errorText, Action? onForceCreateDeck)
    {
        (txtContent.Text, this.onForceCreateDeck) = (errorText, onForceCreateDeck);
        Open();
    }

    public void ConfirmCreateDeck()
    {
        Close();
        onForceCreateDeck?.Invoke();
    }
}
