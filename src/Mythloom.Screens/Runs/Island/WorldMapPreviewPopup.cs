using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Island;

/// <summary>Shows the island read-only above the current view. Opened with a <see cref="LoadedIsland"/>.</summary>
public sealed class WorldMapPreviewPopup : BasePopup
{
    readonly TitleRibbon _title = new() { Anchor = Anchor.Top, Place = new(0, -Space.Medium) };

    public WorldMapPreviewPopup()
    {
        openAudio = null;
        Add(Island, _title);
        Add(new RoundButton(MaterialIconKind.Close, 32) { Name = "Close map", Anchor = Anchor.TopRight, Place = new(-22, -16), Clicked = Hide });
    }

    public EndlessMapViewSelectManager Island { get; } = new();

    public override void OnSetup(IPopupParam? param)
    {
        var island = (LoadedIsland)param!;
        Island.Init(island.Graph, island.NodeMap, island.LoopCount);
    }

    public override void OnShowPopup()
    {
        _title.Text = Texts.General("island_title");
        Island.OnShow(null, isNewLoop: false, null);
    }
}
