/*
 * Draws the poster button from nodes stacked in one body, so the press motion scales the picture,
 * name and stage row together. The constructor only lays them out around an empty frame; Refresh
 * asks PosterContent what to show and fills them in. Nothing here listens for changes, so the
 * owner has to call Refresh before the poster is seen and again when its content changes.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The picture above the play button: the hero and the place of the run that can be continued, or else the newest map.</summary>
sealed class HomePoster : Button
{
    const float Foot = 88, NameSize = 30, StageSize = 20;

    static readonly Vector2 PictureSize = new(288, 378);

    readonly Surface _picture = new(static size => new LightBoxFace(size, new MapArt(size, null, null, Foot), Metals.Gold, IsLit: true));
    readonly Label _place = new(Theme.Type.Carved(NameSize, Colour.Text))
    {
        Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Size = new(PictureSize.X - 32, NameSize * 1.5f), Align = Anchor.Centre, Wraps = false,
        AutoSize = (Theme.Type.Smallest, NameSize),
    };
    readonly Row _progress = new() { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 28), Align = Anchor.Centre, Spacing = Space.Small };
    readonly Label _stage = new(Theme.Type.Strong with { Size = StageSize }) { Wraps = false };

    public HomePoster()
    {
        Name = "Poster";
        Size = PictureSize;
        ClickSound = "press";
        var body = Add(new Node { Fill = true, Blocks = false });
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1.02f };
        body.Add(_picture, _place, _progress.With(new Icon(MaterialIconKind.PlayCircle, StageSize * 1.3f, Colour.Lamp), _stage));
    }

    public void Refresh()
    {
        var shown = PosterContent.Choose(PictureSize, Foot);
        // A stage of 0 means there is no run to continue, which hides the stage row.
        bool isRun = shown.Stage > 0;
        _place.Text = shown.Name;
        _place.Colour = shown.Colour;
        // A run lifts the name to 62 to clear the stage row centred at 28; without the row it sits
        // at 44.
        _place.Place = new(0, isRun ? 62 : 44);
        (_progress.On, _stage.Text) = (isRun, Texts.General("stage_title", shown.Stage));
        _picture.Show(_ => new LightBoxFace(PictureSize, shown.Picture, Metals.Gold, IsLit: true));
    }
}
