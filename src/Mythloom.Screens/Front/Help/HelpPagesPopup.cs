using Mythloom.Game.App;

namespace Mythloom.Screens.Help;

/// <summary>Shows the help pages during a run, where menu views cannot be opened.</summary>
public sealed class HelpPagesPopup : BasePopup
{
    readonly TutorialView _pages;

    public HelpPagesPopup() => Add(_pages = new() { Back = Hide, Catches = true });

    public override void OnShowPopup()
    {
        _pages.OnSetup();
        _pages.OnShowView(null);
    }
}
