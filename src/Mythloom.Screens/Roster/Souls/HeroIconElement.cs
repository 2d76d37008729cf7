/*
 * Presents one hero as a cell in the list of lenders, which SelectGodViewContainer fills through
 * SetData. The portrait is a button of its own and hands its clicks to the Clicked of the whole
 * element. Level decides whether the hero can lend, and that drives the darkening, the name's
 * colour and the tag.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Souls;

/// <summary>
/// A hero who can lend passives: portrait, name, level, and how many of his two passives are borrowed. Dark if he cannot lend any. The portrait's tooltip
/// explains both.
/// </summary>
sealed class HeroIconElement : Button
{
    public static readonly Vector2 CellSize = new(172, 186);

    readonly Cell heroIcon = new(140, .17f) { Anchor = Anchor.Top, Place = new(0, -Space.Small) };
    readonly Label _name = new(Theme.Type.Strong)
    {
        Anchor = Anchor.Bottom, Size = new(CellSize.X, 32), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 20),
    };
    readonly LinkKeywordTooltipTrigger _passives = new();
    readonly Tag titleNoHeroTxt = new(size: 18) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -Space.Large) };

    public HeroIconElement()
    {
        Size = CellSize;
        // Reads Clicked at the time of the click, because the owner assigns it after construction
        // and replaces it when the cell is filled again.
        heroIcon.Clicked = () => Clicked?.Invoke();
        heroIcon.ClickSound = "press";
        heroIcon.HoverSound = "hover";
        heroIcon.Add(_passives);
        Add(heroIcon, _name, titleNoHeroTxt);
    }

    /// <summary>
    /// The tag has three states: "level too low" if the hero cannot lend, a count such as 1/2 if he
    /// lends something, and hidden if he can lend but lends nothing. Selection takes precedence
    /// over that in the name's colour.
    /// </summary>
    public void SetData(HeroCollectionData hero, bool isSelection, int lent)
    {
        int id = hero.record.id;
        bool canLend = DataAdditionalPassiveAPI.CanChoosePassiveOnHero(hero.level);
        string level = hero.isUnlocked ? CharacterEnhancementLevelText.Of(hero.level) : "";
        // The tier is passed on less one, so tier 1 becomes 0.
        heroIcon.Show(ResourceLoader.instance.GetIconCharacter(id), (int)hero.record.tier - 1, level);
        heroIcon.Name = $"Lender {id}";
        heroIcon.IsDark = !canLend;
        _passives.InitData(hero.record.lsPassiveData.ConvertAll(static passive => HeroSkillInfomation.Explain(passive.id)));
        heroIcon.IsLit = isSelection;
        (_name.Text, _name.Colour) = (CharacterNameLocalizer.GetCharacterNameLocalized(id), isSelection ? Colour.Lamp : canLend ? Colour.Text : Colour.Muted);
        (titleNoHeroTxt.On, titleNoHeroTxt.Text) = (lent > 0 || !canLend, canLend ? $"{lent}/2" : Texts.General("level_to_low"));
    }
}
