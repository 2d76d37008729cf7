using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>The character sheet in three columns: portrait and classes, skills and attack stats, defence and resistances.</summary>
public sealed class PlayerInfomationUI : Node
{
    public const float ColumnWidth = 507;

    const float PortraitX = 192, Left = 44, Middle = 426, Right = 996, LineStep = 58, TileWidth = 320;

    /// <summary>Distances from the upper edge: of the first heading, and of the attack stats below the passives and the passives below them.</summary>
    const float Top = 72, PassivesHeight = 526, BelowAttack = 316;

    /// <summary>Opacity of what a monster does not have.</summary>
    const float Faint = .45f;

    static readonly StatType[] Attack = [StatType.PhysicalPower, StatType.MagicalPower, StatType.ElementalPower];
    static readonly StatType[] Defence = [StatType.MaxHP, StatType.AmplifyHealing, StatType.AmplifyBlock];
    static readonly DamageElemental[] Elements = [DamageElemental.Water, DamageElemental.Fire, DamageElemental.Earth, DamageElemental.Nature];

    readonly Portrait icon = new(132);
    readonly Label _name = new(Theme.Type.Carved(54)) { Size = new(TileWidth, 72), Align = Anchor.Centre, Wraps = false, AutoSize = (26, 54) };
    readonly Label _quote = new(Theme.Type.Body with { Size = 25, Colour = Colour.Muted }) { Size = new(TileWidth - 20, 220), Align = Anchor.Top };
    readonly Label txtLevel = new(Theme.Type.Body with { Size = 28, Weight = FontWeight.ExtraBold, Colour = Colour.OnFlame }) { Wraps = false };
    readonly Node _levelPlate = new(), _attack = new() { Size = default };
    readonly LinkKeywordTooltipTrigger _levelMeaning = LinkKeywordTooltipTrigger.OpeningBelow();
    readonly StarRow starsUI = new(17);
    readonly Row classViews = new() { Spacing = Space.Medium }, elementalUIs = new() { Spacing = Space.Large };
    readonly Column _passives = new() { Spacing = Space.Medium, Align = Anchor.TopLeft };
    readonly Portrait iconForm = new(30) { Name = "Form" };
    readonly Row formPassiveContainer = new() { Spacing = Space.Large, Align = Anchor.Left };
    readonly Row formSkillElements = new() { Spacing = Space.Medium };
    readonly Label _formName = new(Theme.Type.Heading) { Size = new(270, 44), Align = Anchor.Left, Wraps = false, AutoSize = (Theme.Type.Smallest, 30) };
    readonly SheetSkills skillContainer = new();
    readonly HeroStatInfomation[] attackStats, defensStats;
    PlayerHeroData _heroData = new();

    public PlayerInfomationUI()
    {
        Fill = true;
        Put(icon, PortraitX, 184, Anchor.Centre);
        Add(_levelPlate.With(new Surface(static size => new ToastFace(size)), txtLevel, _levelMeaning));
        Put(_name, PortraitX, 362, Anchor.Centre);
        Put(starsUI, PortraitX, 412, Anchor.Centre);
        Put(classViews, PortraitX, 486, Anchor.Centre);
        Put(_quote, PortraitX, 462, Anchor.Top);
        Add(_passives);
        Put(skillContainer, Middle, 48, Anchor.TopLeft);
        Add(_attack);
        Put(Head("sheet_attack"), 0, 0, Anchor.Left, _attack);
        attackStats = [.. Attack.Select((_, i) => Line(0, 36 + i * LineStep, _attack))];
        Put(formPassiveContainer.With(iconForm, _formName, formSkillElements), Middle, 780, Anchor.Left);
        Put(Head("sheet_defence"), Right, Top, Anchor.Left);
        Put(elementalUIs, Right + ColumnWidth, 72, Anchor.Right);
        defensStats = [.. Enumerable.Range(0, 10).Select(i => Line(Right, 108 + i * LineStep + (i > 3 ? 20 : 0) + (i > 7 ? 20 : 0)))];
    }

    /// <summary>Opens a read-only page about the classes of a hero.</summary>
    [Joint] public static Action<PlayerHeroData> ShowClassPage { get; set; } = null!;

    /// <summary>The displayed values: attack stats first, then defence.</summary>
    [UnusedByGame]
    public IEnumerable<string> Readings => attackStats.Concat(defensStats).Select(static line => line.Reading);

    /// <summary>An area over the resistance rows, so that a tutorial can point at them.</summary>
    public Node ResistancePanel => field ??= Put(new Node { Size = new(ColumnWidth, 6 * LineStep + 12) }, Right, 128 + 4 * LineStep, Anchor.TopLeft);

    public void Init(PlayerInfomationPopupParam param)
    {
        var record = ConfigController.ConfigCharacter.GetRecordByKeySearch(param.id)!;
        bool isEnemy = param.owner == TargetType.Enemy;
        icon.Picture = ResourceLoader.instance.GetIconCharacter(record.isNPC ? param.id : DataAPIController.GetEquippedSkinId(param.id));
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(param.id);
        ShowLevel(isEnemy ? param.levelEnhanceStat : param.levelEnhance, record.isNPC);
        starsUI.Show((int)record.tier);
        ShowClasses(param, isEnemy ? [] : param.currentAdventClass ?? DataAPIController.GetData<int[]>(DataPath.CURRENT_ADVENT_CLASS));
        skillContainer.On = !isEnemy || !param.isShowInCombat && record.HasUniqueSkill();
        if (skillContainer.On) skillContainer.Init(param, record);
        // In a puzzle, an enemy only does what the puzzle says.
        bool hasHabits = !skillContainer.On && GameManager.CurrentGameMode != GameMode.Challenge;
        _quote.Text = hasHabits ? CharacterNameLocalizer.HabitOf(param.id, param.idMonster) : "";
        ShowPassives(param, record);
        ShowForm(param.curForm);
        ShowStats(param, record);
    }

    public void OnSelectClassSlot() => ShowClassPage(_heroData);

    static LocalLabel Head(string entry) => new(Theme.Type.Heading, new(GameConfig.GENERAL_LOCALIZE_TABLE, entry)) { Wraps = false };

    /// <param name="section">The node that contains the part, by default the sheet itself.</param>
    T Put<T>(T part, float x, float y, Anchor pivot, Node? section = null) where T : Node
    {
        part.Anchor = Anchor.TopLeft;
        part.Pivot = pivot;
        part.Place = new(x, -y);
        return part.Parent is null ? (section ?? this).Add(part) : part;
    }

    HeroStatInfomation Line(float x, float y, Node? section = null)
    {
        Put(new Picture(Colour.Ink.Fade(.45f)) { Size = new(ColumnWidth, 50) }, x, y, Anchor.TopLeft, section);
        return Put(new HeroStatInfomation(ColumnWidth - 2 * Space.Small), x + Space.Small, y, Anchor.TopLeft, section);
    }

    /// <summary>The level of a monster counts something else than a hero's, so it is named and explained.</summary>
    void ShowLevel(int level, bool isMonster)
    {
        string shown = isMonster ? Texts.General("endless_diff_enhanced", Math.Max(0, level - 1)) : CharacterEnhancementLevelText.Of(level);
        (txtLevel.Text, _levelMeaning.On) = (shown, isMonster);
        if (isMonster) _levelMeaning.InitData(TooltipData.Plain(shown, Texts.General("enemy_level_des")));
        _levelPlate.Size = new(txtLevel.TextSize.X + 2 * Space.Large, 48);
        Put(_levelPlate, isMonster ? PortraitX : 296, isMonster ? 304 : 294, Anchor.Centre);
    }

    void ShowClasses(PlayerInfomationPopupParam param, int[] classes)
    {
        int[] slots = [.. Enumerable.Range(0, GameConfig.MAX_CLASS_COUNT).Select(slot => classes.GetSafe(slot, -1))];
        _heroData = new() { id = param.id, level = param.levelEnhance, currentEquipedClass = slots };
        classViews.DestroyChildren();
        foreach (var (i, id) in classes.Index())
            if (id > 0) classViews.Add(new ClassUIElement(36) { Name = $"SheetClass {i}", Clicked = OnSelectClassSlot }).InitToLookAt(id, isMain: i == 0);
    }

    void ShowForm(int form)
    {
        var passives = form < 1 ? [] : ConfigController.ConfigCharacter.GetRecordByKeySearch(form)?.lsPassiveData ?? [];
        formPassiveContainer.On = passives.Count > 0;
        if (!formPassiveContainer.On) return;
        (iconForm.Picture, _formName.Text) = (ResourceLoader.instance.GetIconCharacter(form), CharacterNameLocalizer.GetCharacterNameLocalized(form));
        formSkillElements.DestroyChildren();
        foreach (var passive in passives) formSkillElements.Add(new HeroSkillInfomation(30)).Init(passive.id, 0, 0, disableEmptySkillComponent: false);
    }

    /// <summary>A character without skills leaves room to show the descriptions of its passives. If it has none, the attack stats move up.</summary>
    void ShowPassives(PlayerInfomationPopupParam param, ConfigCharacterRecord record)
    {
        bool isWide = !skillContainer.On;
        var added = param.lsAddedPassive;
        bool isEmpty = added.Count + record.lsPassiveData.Count == 0 && !param.actsFirst, leadsAttack = !isWide || !isEmpty;
        Put(_attack, Middle, leadsAttack ? PassivesHeight : Top, Anchor.TopLeft);
        float y = !isWide ? classViews.Children.Count > 0 ? 548 : 470 : isEmpty ? BelowAttack : 48;
        Put(_passives, isWide ? Middle : Left, y, Anchor.TopLeft).DestroyChildren();
        _passives.Alpha = isEmpty ? Faint : 1;
        _passives.Add(Head("passives"));
        if (param.actsFirst) _passives.Add(new FirstTurnTile(isWide ? ColumnWidth : TileWidth));
        foreach (int id in added) _passives.Add(new PassiveTile(id, isWide ? ColumnWidth : TileWidth, isWide, isUnlocked: true, 0));
        foreach (var (i, passive) in record.lsPassiveData.Index())
        {
            bool isHero = param.owner == TargetType.Self;
            bool isUnlocked = param.levelEnhance < 0 || (isHero ? param.levelEnhance >= passive.unlockLevel : added.Count + i < param.levelEnhance);
            _passives.Add(new PassiveTile(passive.id, isWide ? ColumnWidth : TileWidth, isWide, isUnlocked, passive.unlockLevel));
        }
        if (isEmpty)
            _passives.Add(new Label(Theme.Type.Body with { Colour = Colour.Muted }, Texts.General("no_passives")) { Wraps = false });
    }

    void ShowStats(PlayerInfomationPopupParam param, ConfigCharacterRecord record)
    {
        float Base(StatType type) => param.baseStats.GetValueOrDefault(StringUtility.ToKey(type));
        float Now(StatType type) => param.stats.GetValueOrDefault(StringUtility.ToKey(type));

        foreach (var (line, type) in attackStats.Zip(Attack).Concat(defensStats.Zip(Defence))) line.InitInCombat(type, Base(type), Now(type), false);
        int weight = Loadout.CapacityOf(param.id);
        defensStats[3].InitInCombat(StatType.Weight, weight, weight, false);
        foreach (var (line, element) in defensStats[4..].Zip(Elements))
            line.InitResistanceInCombat(element, param.resistanceStat[(int)element], param.resistanceCapStat[(int)element]);
        foreach (var (i, type) in HeroStats.Armour.Index())
            defensStats[8 + i].InitResistanceStat(type, Base(type), Now(type), param.resistanceCapStat[i], false);
        foreach (var line in attackStats.Concat(defensStats)) line.Alpha = record.isNPC && line.IsZero ? Faint : 1;
        elementalUIs.DestroyChildren();
        foreach (var resistance in record.lsResistanceData) elementalUIs.Add(new HeroResistanceUIElement()).Init(resistance);
    }
}
