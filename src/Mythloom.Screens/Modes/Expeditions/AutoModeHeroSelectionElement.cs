using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>The portrait of a hero who can be sent. While he is away it is dimmed and shows the state of his expedition.</summary>
public sealed class AutoModeHeroSelectionElement : Button
{
    readonly CharacterIconView iconHero = new(46);
    readonly Icon _sign = new(MaterialIconKind.Walk, 28, Colour.Text);
    readonly Node goStatus = new() { Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-14, 14), Size = new(40), Blocks = false };

    readonly LinkKeywordTooltipTrigger _name = new();

    public AutoModeHeroSelectionElement()
    {
        (Size, HoverSound) = (new(92), "hover");
        Motion = new AdvanceButtonMotion(iconHero);
        Add(iconHero, goStatus.With(new Seal(20), _sign), _name);
    }

    /// <summary>The width of the portraits to the right, which the name leaves free.</summary>
    public float Neighbours { set => _name.rectAnchor.Place = new(value + Space.Huge, 0); }

    public void Init(int id, AutoRunState status)
    {
        Name = $"Hero {id}";
        iconHero.Init(id);
        _name.InitData(TooltipData.Plain(CharacterNameLocalizer.GetCharacterNameLocalized(id), ""));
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
