using Mythloom.Game.LiveEvents;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Scenery;

namespace Mythloom.Screens.Quarry;

/// <summary>The quarry at night with Daedalus as the foreman.</summary>
sealed class QuarryScene : EventScene
{
    /// <param name="lift">His height above the floor of the scene.</param>
    public QuarryScene(float lift) : base("star_quarry")
    {
        (Hero.Place, Hero.Scale) = (new(-20, lift), new(.94f));
        Floor.Add(new FootShadow { Place = new(-20, lift - 6), Size = new(340, 30) }, Hero);
    }

    public override string Story => "quarry_celestial_help";

    public override void Show(NorseEventAPI running)
    {
        base.Show(running);
        if (Hero.Puppet is null) Hero.Show(Puppets.Find(FigureOf(running)));
    }

    protected override string FigureOf(NorseEventAPI running) => "daedalus";
}
