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

    const float GuestX = 600, GuestScale = 1.1f, JumpHeight = 62;

    const double BeforeJumps = .7, JumpTime = .42, Rest = 2.4;
    const int Jumps = 2;

    /// <summary>The pose of an attack on the spot, held while the hero is in the air.</summary>
    static readonly PuppetAct Cheer = new("attack", .6f) { Share = CurveText.Read("0:0 .15:-.12 .4:.8 .65:.8 1:0") };

    /// <summary>The hero already fell in the battle.</summary>
    static readonly PuppetAct Fallen = new("death", 1) { Share = CurveText.Read("1"), Blend = 0 };

    public ResultScene() => (Fill, Blocks) = (true, false);

    public void Show(string scenery, int skin, bool isWon)
    {
        var backdrop = Backdrops.Find(scenery);
        Add(new BackdropView { Backdrop = backdrop, Light = Lantern.Beams });
        if (isWon) Add(new Lantern { Place = new(0, 90) });
        Add(new Border(atTop: false, width => new ApronArt(width, FloorHeight, backdrop?.Floor ?? Colour.Dusk)));
        if (!isWon) Add(new Picture(Colour.Plum.Fade(Darkness)) { Fill = true });
        var feet = Add(new Node { Anchor = Anchor.Bottom, Place = new(HeroX, FloorHeight) });
        var hero = new Figure { Place = default, Scale = new(1.22f) };
        feet.Add(new FootShadow(), hero);
        hero.SetupGraphic(skin);
        if (isWon)
        {
            feet.Add(new Dust(110) { Size = new(840), Place = new(0, 400) });
            hero.StartRoutine(Celebrate(hero));
        }
        else
        {
            LayDown(hero);
        }
    }

    /// <summary>Adds somebody opposite the hero.</summary>
    /// <param name="puppet">Name of the figure.</param>
    public void AddGuest(string puppet)
    {
        var feet = Add(new Node { Anchor = Anchor.Bottom, Place = new(GuestX, FloorHeight) });
        var guest = new Figure { Place = default, Scale = new(GuestScale), LooksLeft = true };
        feet.Add(new FootShadow(), guest);
        guest.Show(Puppets.Find(puppet));
    }

    /// <summary>The hero jumps with a raised weapon, and again after a rest.</summary>
    static IEnumerator<Wait> Celebrate(Figure hero)
    {
        while (true)
        {
            yield return Wait.Seconds(BeforeJumps);
            for (int jump = 0; jump < Jumps; jump++)
            {
                hero.Play(Cheer);
                new Sequence(hero).Then(hero.TweenPlaceY(JumpHeight, JumpTime / 2).Ease(Eases.OutQuad))
                    .Then(hero.TweenPlaceY(0, JumpTime / 2).Ease(Eases.InQuad));
                yield return Wait.Seconds(Cheer.Seconds);
            }
            yield return Wait.Seconds(Rest);
        }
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
