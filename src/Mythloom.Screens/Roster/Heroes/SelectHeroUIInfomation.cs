using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>The details of the selected hero: stats, classes, passives and skills.</summary>
sealed class SelectHeroUIInfomation : Panel
{
    const float Side = 34;

    readonly SelectHeroCampaignContainer parent;
    readonly HeroStatUIContainer statContainer = new() { Anchor = Anchor.Top, Place = new(0, -22) };
    readonly HeroClassContainer classContainer = new() { Anchor = Anchor.Top, Place = new(0, -392) };
    readonly HeroSkillGroupContainer heroSkillGroupContainer = new() { Anchor = Anchor.Top, Place = new(0, -576) };
    readonly Row _classButtons;
    readonly Label _noClasses;
    ConfigCharacterRecord? record;

    public SelectHeroUIInfomation(SelectHeroCampaignContainer parent) : base(cornerRadius: CornerRadius.Panel)
    {
        this.parent = parent;
        classContainer.Changed = parent.OnClassesChanged;
        Add(statContainer, Rule(304), classContainer, Rule(554));
        Add(new Row { Anchor = Anchor.TopLeft, Place = new(Side, -320), Align = Anchor.Left, Spacing = Space.Medium }.With(
            new Label(Theme.Type.Carved(30), Texts.General("classes")) { Wraps = false },
            new LocalizeHelpPopupTrigger("class_help", 20) { Name = "ClassHelp" }));
        Add(_classButtons = new Row { Anchor = Anchor.TopRight, Place = new(-Side, -318), Spacing = Space.Large }.With(
            new TextButton(Texts.General("advised_classes")) { Name = "Advised", Size = new(164, 52), Clicked = OnClickRefreshClassToDefault },
            new TextButton(Texts.General("change")) { Name = "ChangeClasses", Size = new(164, 52), Clicked = parent.OnClickChangeClass }));
        Add(_noClasses = new Label(Theme.Type.Body with { Colour = Colour.Muted })
        {
            Anchor = Anchor.Top, Place = new(0, -392), Size = new(560, 130), Align = Anchor.Centre,
        });
        Add(heroSkillGroupContainer);
    }

    public HeroClassContainer Classes => classContainer;

    /// <param name="dataHero">Null for a hero the player does not own.</param>
    /// <param name="entry">His entry in the list, with his level during the run.</param>
    public void Setup(ConfigCharacterRecord data, PlayerHeroData? dataHero, bool isAllowToChangeClass, HeroSelectionData entry, List<int>? bannedClasses)
    {
        record = data;
        int level = entry.level;
        statContainer.SetupStats(data, level);
        classContainer.On = dataHero != null;
        _classButtons.On = dataHero != null && isAllowToChangeClass;
        (_noClasses.On, _noClasses.Text) = (dataHero == null, Texts.General(entry.WayToJoin));
        classContainer.Init(dataHero, isAllowToChangeClass, level, bannedClasses, parent.GameMode);
        heroSkillGroupContainer.Setup(data, dataHero, dataHero is null ? -1 : level);
    }

    static Picture Rule(float below) => new(Colour.Brass.Fade(.35f)) { Anchor = Anchor.Top, Place = new(0, -below), Size = new(612, 2) };

    void OnClickRefreshClassToDefault()
    {
        var missing = classContainer.OnForceEquippedClassToSlot(record!.recommendClass);
        FlashNoti.ShowPopup(missing is [] ? Texts.General("advised_classes_taken")
            : Texts.General("advised_classes_missing", Texts.Join(", ", missing.Select(static id => ClassBooks.Record(id).Name))));
    }
}
