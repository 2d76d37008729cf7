using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>The hero at the place where the run ended: upright in bright light after a victory, or lying in dim light after a defeat.</summary>
sealed class ResultScene : Node
{
    const float FloorHeight = 238, HeroX = -590, Darkness = .8f;

    /// <summary>Space between the edge of the window and the panel.</summary>
    const float FallenRoom = 660;

    /// <summary>The hero already fell in the battle.</summary>
    static readonly PuppetAct Fallen = new("death", 1) { Share = CurveText.Read("1"), Blend = 0 };

    public ResultScene() => (Fill, Blocks) = (true, false);

    public void Show(string scenery, int skin, bool isWon)
    {
        var backdrop = Backdrops.Find(scenery);
        Add(new BackdropView { Backdrop = backdrop });
        if (isWon) Add(new Lantern { Place = new(0, 90) });
        Add(new Border(atTop: false, width => new ApronArt(width, FloorHeight, backdrop?.Floor ?? Colour.Dusk)));
        if (!isWon) Add(new Picture(Colour.Plum.Fade(Darkness)) { Fill = true });
        var feet = Add(new Node { Anchor = Anchor.Bottom, Place = new(HeroX, FloorHeight) });
        var hero = new Figure { Place = default, Scale = new(1.22f) };
        feet.Add(new FootShadow(), hero);
        hero.SetupGraphic(skin);
        if (isWon) feet.Add(new Dust(110) { Size = new(840), Place = new(0, 400) });
        else LayDown(hero);
    }

    /// <summary>Scales the figure down if it is too long when lying.</summary>
    static void LayDown(Figure hero)
    {
        if (hero.Puppet is not { } puppet) return;
        var lying = puppet.Bounds(puppet.Pose(Fallen.Pose));
        float scale = Math.Min(1.08f, FallenRoom / lying.Width);
        hero.Tint = Colour.Muted;
        hero.Scale = new(scale);
        hero.Place = new(-lying.MidX * scale, 0);
        hero.Play(Fallen);
    }
}
