using Mythloom.Screens.Theatre;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>The hero alone where the run ended: upright in the lamp's beams, or fallen while it burns low.</summary>
sealed class ResultScene : Node
{
    const float FloorHeight = 238, HeroX = -570, Darkness = .8f;

    /// <summary>He falls backwards, and must stay in the window.</summary>
    const float FallenAside = 70;

    /// <summary>He goes down, but the rods leave him lying.</summary>
    static readonly PuppetAct Fall = new("death", 1.1f) { Share = CurveText.Read("0:0 .4:0 1:1") };

    public ResultScene() => (Fill, Blocks) = (true, false);

    public void Show(string scenery, int skin, bool isWon)
    {
        var backdrop = Backdrops.Find(scenery);
        Add(new BackdropView { Backdrop = backdrop });
        if (isWon) Add(new Lantern { Place = new(0, 90) });
        Add(new Border(atTop: false, width => new ApronArt(width, FloorHeight, backdrop?.Floor ?? Colour.Dusk)));
        if (!isWon) Add(new Picture(Colour.Plum.Fade(Darkness)) { Fill = true });
        var feet = Add(new Node { Anchor = Anchor.Bottom, Place = new(HeroX, FloorHeight) });
        var hero = new Figure { Place = new(isWon ? 0 : FallenAside, 0), Scale = new(isWon ? 1.22f : 1) };
        feet.Add(new FootShadow(), hero);
        hero.SetupGraphic(skin);
        if (isWon)
        {
            feet.Add(new Dust(110) { Size = new(840), Place = new(0, 400) });
            return;
        }
        hero.Tint = Colour.Muted;
        hero.Play(Fall);
    }
}
