using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Skins;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <param name="Owner">Called when the player goes back.</param>
public sealed record HeroEnhancementParam(HeroCollectionData Hero, IViewBackCallback Owner) : ViewParam<HeroEnhancementParam>(ViewIndex.HeroEnhancementView);

/// <summary>The page of a hero, on which he is unlocked and upgraded with shards.</summary>
public sealed class HeroEnhancementView : GrowthView, IViewWith<HeroEnhancementParam>
{
    const float HeroX = HeroStage.HeroX, BoardX = 496, BoardWidth = 880;

    readonly HeroStage _stage = new();
    readonly HeroEnhancementUIInfomation _heroPanel = new();
    readonly NPCEnhancementUIInformation _npcPanel = new();
    readonly Panel _board = new() { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(BoardX, 577), Size = new(BoardWidth, 798) };
    readonly CostProgress _shards = new(484) { Anchor = Anchor.Bottom, Place = new(BoardX - 194, 48) };
    readonly Label _story = new(Theme.Type.Body with { Size = 24, Colour = Colour.Muted })
    {
        Anchor = Anchor.Bottom, Place = new(HeroX, 24), Size = new(540, 146), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 24),
    };

    readonly Tag _milestone = new("", 24, MaterialIconKind.StarFourPoints) { Anchor = Anchor.Bottom, Place = new(HeroX, 186) };
    readonly RoundButton _previous, _next;
    readonly HeroPageButton _quests, _skins;
    readonly Picture _symbol = Sign(-140), _region = Sign(-220);
    readonly LinkKeywordTooltipTrigger _regionName = new();
    readonly GrowButton _action;
    readonly Label _limit = new(Theme.Type.Heading) { Anchor = Anchor.Bottom, Place = new(BoardX + 260, 66), Wraps = false };
    IViewBackCallback? manager;
    ConfigCharacterRecord _record = null!;

    /// <summary>The hero that the page was opened for, and his level then; 0 for one who was not owned.</summary>
    (int Hero, int Level) _opened;

    /// <summary>The heroes in the order that the collection had when the page was opened, because that order changes when shards are spent.</summary>
    List<ConfigCharacterRecord> _heroOrder = [];

    public HeroEnhancementView()
    {
        var swipes = new SwipeArea { Fill = true };
        swipes.Swiped += way => ShowNeighbour(way == SwipeDirection.Left ? 1 : way == SwipeDirection.Right ? -1 : 0);
        Page.Add(swipes, _stage, _story, _milestone);
        Page.Add(_previous = Arrow(MaterialIconKind.ChevronLeft, -1), _next = Arrow(MaterialIconKind.ChevronRight, 1));
        Page.Add(_quests = new HeroPageButton(Texts.General("quests"), MaterialIconKind.ScriptText, Soul.Green.Key)
        {
            Name = "HeroQuests", IsNoticeOfReward = true, Anchor = Anchor.Bottom, Place = new(HeroX - 350, 82), Clicked = OnClickMission,
        });
        Page.Add(_skins = new HeroPageButton(Texts.General("skins"), MaterialIconKind.TshirtCrew, Soul.Cursed.Key)
        {
            Name = "HeroSkins", Anchor = Anchor.Bottom, Place = new(HeroX + 370, 82), Clicked = OnClickSkin,
        });
        Page.Add(_symbol, _region.With(_regionName));
        Page.Add(_board.With(_heroPanel, _npcPanel), _shards, _limit);
        Page.Add(_action = new GrowButton(OnClickAction) { Name = "GrowHero", Anchor = Anchor.Bottom, Place = new(BoardX + 264, 35), Size = new(352, 110) });
        AddHelp("enhance_des");

        RoundButton Arrow(MaterialIconKind sign, int step) =>
            new(sign, 34) { Name = step < 0 ? "PreviousHero" : "NextHero", Place = new(HeroX + step * 420, 0), Clicked = () => ShowNeighbour(step) };
    }

    public Node ActionButton => _action;

    public int CurrentIDCharacter => _record.id;

    /// <summary>Null while the player does not own him.</summary>
    PlayerHeroData? Hero => OwnedHeroes.Find(_record.id);

    bool IsMerchant => ConfigCharacter.IsGetableNPC(_record.id);

    int MaxLevel => GameConfig.instance.GetMaxEnhanceLevel((int)_record.tier);

    public void OnSetup(HeroEnhancementParam param)
    {
        _record = param.Hero.record;
        manager = param.Owner;
        (_opened, _stage.HasChangedFavorite) = ((_record.id, Hero?.level ?? 0), false);
        _heroOrder = HeroCollection.datas.ConvertAll(static hero => hero.record);
        OnSetup();
    }

    /// <summary>Shows the same hero again.</summary>
    public override void OnSetup()
    {
        Title = Texts.General("enhance_title");
        ShowHero();
        _board.Arrive();
        if (!IsMerchant) BookLesson.TryRun(Hero, _heroPanel.Classes);
    }

    /// <summary>Whether the hero that the page was opened for has a new level, or a favourite was changed.</summary>
    public bool IsDirty() => OwnedHeroes.Find(_opened.Hero) is { } hero && (hero.level != _opened.Level || _stage.HasChangedFavorite);

    public override void OnBack()
    {
        ViewController.RefreshHeroCollection();
        manager?.OnBackFromHeroEnhance();
    }

    public void OnClickMission() => ViewController.instance.OnSwitchView(new HeroQuestParam(_record.id, manager!));

    public void OnClickSkin() => OpenSkins(null);

    /// <summary>Opens the skins of a hero through his page; going back from there calls the callback.</summary>
    /// <param name="skin">The skin that is shown first.</param>
    public static void OnClickSkin(int idCharacter, IViewBackCallback backCallback, int skin)
    {
        var views = ViewController.instance;
        if (HeroCollection.QueryDataHero(idCharacter) is { } entry)
            views.OnSwitchView(new HeroEnhancementParam(entry, backCallback), () => (views.currentView as HeroEnhancementView)?.OpenSkins(skin));
    }

    void OpenSkins(int? skin) => ViewController.instance.OnSwitchView(new SelectSkinParam(_record.id, skin));

    protected override void OnDisabled() => _heroPanel.SelectFirstTab();

    static Picture Sign(float y) =>
        new() { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(HeroX - 400, y), Size = new(68), Mode = PictureMode.Whole };

    public void OnClickAction()
    {
        if (!(Hero == null ? TryUnlock() : TryEnhance())) FlashNoti.OnShow("not_enough_material");
    }

    bool TryUnlock()
    {
        List<GachaResultData> reward = [new(Item.Hero(_record.id))];
        if (!DataInventoryAPI.TryUnlockHero(_record.id)) return false;
        AudioController.instance.PlayAudioCue("unlock");
        _stage.Show(_record);
        Refresh(hasGrown: true);
        if (_record.recommendClass is [var first, ..] && !IsMerchant && DataInventoryAPI.TryGetUnlockClassReward(first, out var cards))
            PopupController.instance.ShowPopup(new ConfirmUnlockClassPopupParam([first], () => ShowReward(new(cards, reward, null))));
        else ShowReward(new([], reward));
        return true;
    }

    bool TryEnhance()
    {
        if (DataInventoryAPI.TryEnchanceHero(_record.id, out var hero) != EnchanceHeroCode.SUCCESS) return false;
        AudioController.instance.PlayAudioCue("level_up");
        int mileage = hero!.level >= MaxLevel ? DataInventoryAPI.ConvertRedundantShard(_record.id) : 0;
        if (IsMerchant) _npcPanel.OnEnhance();
        Refresh(hasGrown: true);
        if (!IsMerchant) _heroPanel.ActiveEnhanceEffect();
        if (HeroMilestones.At(_record, hero.level) is { Length: > 0 } gains) FlashNoti.ShowPopup(Texts.General("level_brought", gains), duration: 2);
        if (mileage > 0) ShowReward(new([Item.Currency(CurrencyType.Mileage, mileage)], heroItem: []));
        EnhanceLesson.OnHeroRaised();
        if (!IsMerchant && mileage == 0) ClassLesson.SetupTutorial(hero, _heroPanel.ClassButton);
        return true;
    }

    static void ShowReward(RewardPopupParam reward) => PopupController.instance.ShowPopup(reward);

    void ShowNeighbour(int step)
    {
        if (step == 0 || _heroOrder.ElementAtOrDefault(_heroOrder.IndexOf(_record) + step) is not { } neighbour) return;
        _record = neighbour;
        GlobalTooltipController.TryHideTooltip();
        ShowHero();
    }

    void ShowHero()
    {
        _stage.Show(_record);
        _story.Text = Texts.Compose($"<i>{Texts.Character($"short_story_{_record.id:D2}")}</i>");
        ShowSigns();
        _skins.On = _record.skinIds.Exists(skin => skin != _record.id);
        (_previous.On, _next.On) = (_heroOrder.IndexOf(_record) > 0, _heroOrder.IndexOf(_record) < _heroOrder.Count - 1);
        Refresh(hasGrown: false);
    }

    void ShowSigns()
    {
        _symbol.Art = ResourceLoader.instance.GetGodSymbol(_record.id);
        _region.On = _record.regionalId != CharacterRegional.None;
        if (!_region.On) return;
        _region.Art = ResourceLoader.instance.GetGodRegionIcon(_record.regionalId);
        _regionName.InitData(TooltipData.Plain(Texts.General($"god_region_{_record.regionalId.ToString().ToLowerInvariant()}"), ""));
    }

    void Refresh(bool hasGrown)
    {
        var hero = Hero;
        int level = hero?.level ?? 0;
        (_heroPanel.On, _npcPanel.On) = (!IsMerchant, IsMerchant);
        if (IsMerchant) _npcPanel.Init(hasNext: level > 0 && level < MaxLevel);
        else _heroPanel.Init(_record, hero);
        ShowMilestone(level);
        ShowBtn(level, hasGrown);
        ViewController.RefreshHeroCollection();
        _quests.On = hero != null && !IsMerchant;
        _quests.HasNotice = HeroCollection.QueryDataHero(_record.id) is { isHavingRewardToClaim: true };
        if (hasGrown) _stage.PlayUpgrade();
    }

    /// <summary>Players see levels counted from 0.</summary>
    void ShowMilestone(int level)
    {
        var milestone = level > 0 ? HeroMilestones.Next(_record, level) : null;
        _milestone.On = milestone != null;
        if (milestone is var (at, gains)) _milestone.Text = Texts.General("level_brings", at - 1, gains);
    }

    void ShowBtn(int level, bool isSpent)
    {
        int shards = DataAPIController.GetData<int>(DataPath.SHARD_DATA, _record.id);
        _action.On = level < MaxLevel;
        _limit.On = level >= MaxLevel;
        _limit.Text = Texts.General("reached_limited");
        if (level >= MaxLevel)
        {
            _shards.ShowComplete(Item.Shard(_record.id, shards), IsMerchant ? Texts.General("merchant_shards_complete") : null);
            return;
        }
        int price = GameConfig.instance.GetShardRequiredToEnhance(level);
        _shards.Show(Item.Shard(_record.id, price), shards, isSpent);
        _action.Show(Texts.General(level < 1 ? "unlock" : "enhance"), shards >= price);
    }
}
