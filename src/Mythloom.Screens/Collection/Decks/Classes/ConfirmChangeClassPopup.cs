using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Library;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Shows which classes and cards a deck would lose, and asks for confirmation.</summary>
sealed class ConfirmChangeClassPopup : InnerPopup
{
    readonly Row _changes = new() { Anchor = Anchor.Top, Place = new(0, -70), Align = Anchor.Centre, Spacing = Space.Large };
    readonly CardCustomDeckPreview _cards = new(null);
    readonly Action _switchedBack;

    public ConfirmChangeClassPopup(Action confirmed, Action switchedBack) : base(new(900, 820), "warning")
    {
        _switchedBack = switchedBack;
        Panel.Add(_changes, _cards.Inset(70, 180, 70, 140));
        AddAnswers(new TextButton(Texts.General("confirm"), isCall: true) { Name = "ConfirmClassChange", Clicked = Close + confirmed },
            new TextButton(Texts.General("switch_back")) { Name = "SwitchBack", Clicked = Hide });
    }

    public void OnShow(IEnumerable<(int Old, int New)> changes, List<CardCollectionData> removeCards)
    {
        _changes.DestroyChildren();
        foreach (var (old, next) in changes) _changes.Add(Sign(old), new Icon(MaterialIconKind.ArrowRightBold, 44, Colour.Lamp), Sign(next));
        Open();
        _cards.ShowLoss(removeCards);
    }

    public override void Hide()
    {
        Close();
        _switchedBack();
    }

    static ClassUIElement Sign(int idClass)
    {
        ClassUIElement sign = new(42) { Blocks = false };
        sign.InitWithoutText(idClass, isLocked: false);
        return sign;
    }
}
