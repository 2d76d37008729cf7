using Material.Icons;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>The portrait of a hero who can be sent. While he is away it is dimmed and shows the state of his expedition.</summary>
public sealed class AutoModeHeroSelectionElement : Button
{
    readonly CharacterIconView iconHero = new(46);
    readonly Icon _sign = new(MaterialIconKind.Walk, 28, Colour.Text);
    readonly Node goStatus = new() { Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-14, 14), Size = new(40), Blocks = false };

    public AutoModeHeroSelectionElement()
    {
        (Size, HoverSound) = (new(92), "hover");
        Motion = new AdvanceButtonMotion(iconHero);
        Add(iconHero, goStatus.With(new Seal(20), _sign));
    }

    public void Init(int id, AutoRunState status)
    {
        Name = $"Hero {id}";
        iconHero.Init(id);
        (goStatus.On, iconHero.Alpha) = (status != AutoRunState.NONE, status == AutoRunState.NONE ? 1 : .45f);
        (_sign.Kind, _sign.Colour) = status switch
        {
            AutoRunState.INQUEUE => (MaterialIconKind.TimerSand, Colour.Muted),
            AutoRunState.ONGOING => (MaterialIconKind.Walk, Colour.Lamp),
            AutoRunState.SUCCESS => (MaterialIconKind.CheckBold, Colour.Good),
            _ => (MaterialIconKind.CloseThick, Colour.Bad),
        };
    }
}
