using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Help;

/// <summary>The help pages, with one tab each. It always opens on the first page.</summary>
public sealed class TutorialView : BaseView
{
    readonly List<TutorialPage> pages = [];
    readonly List<TutorialTab> tabs = [];
    readonly ViewHeader _header;
    readonly Tag txtPart = new(size: 24) { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-Space.Large, -42) };
    Action? onClose;

    public TutorialView()
    {
        openAudio = "page_turn";
        Add(new Hall());
        var rod = Add(new Node { Place = new(-770, -50), Size = new(300, 924) });
        var book = Add(new Node { Place = new(165, -50), Size = new(HelpScene.FullSize.X, rod.Height) });
        ToggleGroup group = new();
        foreach (var (i, topic) in HelpTopic.All.Index())
        {
            var tab = rod.Add(new TutorialTab(i, topic.Icon, hasLine: i < HelpTopic.All.Length - 1) { Anchor = Anchor.Top, Group = group });
            (tab.Place, tab.Changed) = (new(0, -i * (tab.Height + TutorialTab.Gap)), _ => OnChangedToggle(tab));
            tabs.Add(tab);
            pages.Add(book.Add(new TutorialPage(topic)));
        }
        rod.Add(new Picture(Colour.Brass) { AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.TopLeft, SizeOffset = new(5, 20) });
        Add(_header = new ViewHeader(OnClickBack), txtPart);
    }

    public int currentTabID { get; private set; }

    /// <summary>Called instead of returning to the previous view, if the pages are shown inside a popup.</summary>
    public Action? Back { get; init; }

    public override void OnSetup()
    {
        _header.Title = Texts.General("help");
        foreach (var page in pages) page.OnHide();
        foreach (var tab in tabs) tab.Caption = Texts.General($"help_{HelpTopic.All[tab.Page].Key}");
    }

    /// <param name="callBack">Called when the player has left the view.</param>
    public override void OnShowView(Action? callBack)
    {
        onClose = callBack;
        tabs[0].Force(true);
    }

    public override void OnHideView(Action callBack)
    {
        onClose = null;
        callBack();
    }

    public override void OnBack() => OnClickBack();

    public void OnChangedToggle(TutorialTab toggle)
    {
        if (!toggle.IsOn) return;
        pages[currentTabID].OnHide();
        currentTabID = toggle.Page;
        RefreshData(currentTabID);
        foreach (var tab in tabs) tab.SetSeprationLine(tab.Page != currentTabID && tab.Page != currentTabID - 1);
    }

    public void RefreshData(int tab)
    {
        txtPart.Text = Texts.General("help_page_of", tab + 1, pages.Count);
        pages[tab].OnShow(null);
    }

    public void OnClickBack()
    {
        if (Back != null) Back();
        else ViewController.instance.OnPreviousView(onClose);
    }
}
