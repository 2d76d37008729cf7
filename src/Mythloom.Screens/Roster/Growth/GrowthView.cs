using Mythloom.Game.App;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.Growth;

/// <summary>The base of views with a header and a back button, most of which are about one hero.</summary>
public abstract class GrowthView : BaseView
{
    readonly ViewHeader _header;

    protected GrowthView()
    {
        openAudio = "page_turn";
        Add(Page, _header = new ViewHeader(OnBack));
    }

    /// <summary>Contains everything below the header.</summary>
    protected Node Page { get; } = new() { Fill = true };

    protected string Title { set => _header.Title = value; }

    protected void AddHelp(string entry) =>
        _header.Add(new LocalizeHelpPopupTrigger(entry) { Name = "Help", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-60, -46) });
}
