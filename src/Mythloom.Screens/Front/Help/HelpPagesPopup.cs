using Mythloom.Game.App;

namespace Mythloom.Screens.Help;

/// <summary>The help pages over a run, where no menu view can be opened.</summary>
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
