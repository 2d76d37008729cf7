/*
 * Lays a description on a sheet of paper with the mirage's name on a ribbon across its upper edge.
 * Init resolves both localisation keys at once, so the texts stay as they are until it runs again.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The name of the mirage and a description of its goal.</summary>
sealed class MirageDetailView : Node, IMirageView
{
    readonly TitleRibbon _name = new(size: 38) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, 4) };
    readonly Label _description = new(Theme.Type.OnPaper with { Size = 25 }) { Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 25) };

    public MirageDetailView()
    {
        // Has to come first, because the description's size is derived from it: 1080 x 140 less 80
        // x 56 leaves 1000 x 84.
        Size = new(1080, 140);
        (_description.Size, _description.Place) = (Size - new Vector2(80, 56), new(0, -14));
        Add(new Surface(static size => new PaperFace(size)), _description, _name);
    }

    public void Init(ConfigMirageModeRecord config) =>
        (_name.Text, _description.Text) = (Texts.General(config.nameLocalizedKey), Texts.General(config.descriptionLocalizedKey));
}
