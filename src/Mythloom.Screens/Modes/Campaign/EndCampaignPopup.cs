using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theatre;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>After a lost map: how to come back stronger, and the way there.</summary>
public sealed class EndCampaignPopup : PanelPopup
{
    readonly Label _description;
    readonly TextButton _go;

    public EndCampaignPopup() : base(new(820, 520), "recommend_to_enhance_title", closesBeside: true)
    {
        Panel.Add(new Picture(new BeamsArt(190, 13, .5f)) { Place = new(0, 110) });
        Panel.Add(new Icon(MaterialIconKind.ArrowUpBoldHexagonOutline, 140, Colour.Lamp) { Place = new(0, 110) });
        Panel.Add(_description = new Label(Theme.Type.Body with { Size = 28 }) { Size = new(680, 120), Place = new(0, -34), Align = Anchor.Centre });
        Panel.Add(_go = new TextButton("", isCall: true) { Anchor = Anchor.Bottom, Place = new(0, 48), Size = new(420, 92), Clicked = OnGoToEnhane });
    }

    public void OnGoToEnhane()
    {
        BootLoader.GoToMain(ViewIndex.HeroCollectionView);
        Hide();
    }

    protected override void WriteTexts()
    {
        base.WriteTexts();
        (_description.Text, _go.Caption.Text) = (Texts.General("recommend_to_enhance_des"), Texts.General("go_to_enhance"));
    }
}
