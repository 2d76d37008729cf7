using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theatre;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The three class slots of a hero with all that they bring: their passives, the starting cards and the cards that a run can offer.</summary>
public sealed class EquippedClassInformationView : BaseView
{
    const float SlotScale = 1.5f, PassiveWidth = 760, PassiveHeight = 120;

    readonly ViewHeader _header;
    readonly Panel _board = new("") { Place = new(0, -56), Size = new(1760, 860) };
    readonly HeroClassContainer deckPreview = new(560) { Anchor = Anchor.TopLeft, Place = new(50, -90), Scale = new(SlotScale) };
    readonly ClassCards _cards = new(new(850, 470)) { Anchor = Anchor.BottomLeft, Place = new(50, 40) };
    readonly ClassPassiveInformationElement[] _passives = new ClassPassiveInformationElement[GameConfig.MAX_CLASS_COUNT + 1];
    readonly Label _hint = new(Theme.Type.Note with { Size = 22 }) { Size = new(PassiveWidth, 130), Align = Anchor.Centre };
    EquipClassViewParam _param = null!;
    int[] cachedEquippedClass = [];

    public EquippedClassInformationView()
    {
        (openAudio, deckPreview.Changed) = ("page_turn", Refresh);
        var column = new Column { Anchor = Anchor.TopRight, Place = new(-50, -72), Spacing = Space.Large };
        column.Add(new LocalLabel(Theme.Type.Heading, new(GameConfig.GENERAL_LOCALIZE_TABLE, "passives")) { Wraps = false });
        for (int i = 0; i < _passives.Length; i++) _passives[i] = column.Add(new ClassPassiveInformationElement(new(PassiveWidth, PassiveHeight)));
        Add(new Hall(), _board.With(deckPreview, _cards, column.With(_hint)), _header = new ViewHeader(OnBack));
    }

    /// <summary>Nothing leads back here: the view opens only popups.</summary>
    public override bool IsIgnoreByStack => true;

    PlayerHeroData Hero => OwnedHeroes.Find(_param.HeroData.id)!;

    /// <summary>The one that opens the slots.</summary>
    int Level => _param.IsAllowToApplyTempLevel ? HeroTemporaryEnhanceHandler.GetLevel(Hero.id, true) : Hero.level;

    public override void OnSetup(params object[] param)
    {
        _param = (EquipClassViewParam)param[0];
        cachedEquippedClass = [.. Hero.currentEquipedClass];
        (_header.Title, _board.Title, _hint.Text) = (Texts.General("classes"), CharacterNameLocalizer.GetCharacterNameLocalized(Hero.id), Texts.General("class_help"));
        deckPreview.Init(Hero, _param.IsAllowToSelect, Level, _param.BannedClasses, _param.GameMode);
        _board.Arrive();
        foreach (var (i, passive) in _passives.Index()) passive.Arrive(2 * i);
    }

    public override void OnShowView(Action? callBack)
    {
        base.OnShowView(callBack);
        if (_param.CacheSelectClassSlot >= 0) deckPreview.OnSelectClassSlot(_param.CacheSelectClassSlot);
    }

    public override void OnBack() => ViewController.instance.OnPreviousView(null, -1, Hero.id, !cachedEquippedClass.SequenceEqual(Hero.currentEquipedClass));

    void Refresh()
    {
        List<ConfigInitCardDeckRecord> classes = [.. Hero.GetAvailableClass(Level).Where(ConfigInitCardDeckRecord.IsValid).Select(ClassBooks.Record)];
        _cards.Show(classes[0].baseCard, [.. classes.SelectMany(static record => record.initCardPool).Distinct()]);
        foreach (var (i, passive) in _passives.Index())
        {
            // The main class has both its passives.
            passive.On = i <= classes.Count;
            if (!passive.On) continue;
            var record = classes[Math.Max(i - 1, 0)];
            passive.Init(record, isMainClass: i == 0, i == 0 ? Texts.General("main_passive_of", record.Name) : record.Name, isLit: true);
        }
    }
}
