using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The panel with the tabs of the lobby. The selected tab is kept between visits.</summary>
sealed class MirageLobbyDetailTabView : Node, IMirageView
{
    const float TabWidth = 186;

    readonly (string Entry, Node Page)[] _elements =
        [("mirage_tab_deck", new MirageDeckPage()), ("mirage_tab_hero", new MirageHeroPage()), ("mirage_tab_score", new MirageScorePage())];
    Tabs? _tabs;
    ConfigMirageModeRecord _config = null!;

    public MirageLobbyDetailTabView()
    {
        Size = new(640, 880);
        Add(new Panel { Fill = true });
        foreach (var (_, page) in _elements) Add(page).On = false;
    }

    public void Init(ConfigMirageModeRecord config)
    {
        _config = config;
        // Created again, because the language may have changed.
        int selected = _tabs?.Selected ?? 0;
        _tabs?.Destroy();
        Insert(_tabs = new Tabs(TabWidth, [.. _elements.Select(element => Texts.General(element.Entry))])
        {
            Anchor = Anchor.Top, Pivot = Anchor.Bottom, Place = default, Changed = OnElementSelected,
        }, 0);
        _tabs.Select(selected);
    }

    /// <summary>A tab is filled when it is first opened, so that the first frame of the lobby only has to create one.</summary>
    void OnElementSelected(int index)
    {
        foreach (var (i, (_, page)) in _elements.Index()) page.On = i == index;
        ((IMirageView)_elements[index].Page).Init(_config);
    }
}
