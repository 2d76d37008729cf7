using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Campaign;

/// <summary>The details of a map: quests on one tab, enemies and cards on the other, and the rewards for points below.</summary>
public sealed class MapInfo : WholeNode
{
    const float PageWidth = 795, CardSide = 86, PageSlide = 50, Rest = 32, StartDrop = 160, AdviceHeight = -126, AdviceStep = 42;

    /// <summary>Of the page with enemies and cards: room for a heading, and distance of the cards' heading from the upper edge.</summary>
    const float HeadHeight = 34, CardsTop = 158;

    /// <summary>The ribbon has the hue of the map, but dark enough for light text.</summary>
    const float RibbonSaturation = 68, RibbonLightness = 36;

    const int CardsInRow = 6;

    const double Sliding = .3, Fading = .2, BeforeStart = .3;

    static readonly Vector2 PictureSize = new(390, 314), PagePlace = new(214, 98);

    readonly BasePrepareGamemodeView parent;
    readonly Panel rectContainer;
    readonly TitleRibbon txtTitleMap;
    readonly Node mapBG, enemyAndCardContainer, mask;
    readonly MapQuestListInfoUIContainer questListUIContainer;
    readonly EnemyInfoUIContainer enemyInfoUIContainer;
    readonly Grid cardInfoUIContainer = new(new(CardSide)) { Columns = CardsInRow, Spacing = new(53, 12), Padding = new(Space.Small) };
    readonly ScrollArea _cards;
    readonly ScrollBar _questBar;
    readonly PointsRoad rewardUIContainer;
    readonly TextButton btnQuestList, btnMapInfo;
    readonly Tag _lockedWhy, _advice, _classAdvice;
    Tween? sequence;

    public MapInfo(BasePrepareGamemodeView parent)
    {
        (this.parent, Fill) = (parent, true);
        var board = Add(rectContainer = new Panel { Size = new(1305, 680) });
        board.Add(mapBG = new Node { Place = new(-418, 125), Size = PictureSize });
        board.Add(mask = new Seal(48, SealKind.Locked) { Place = mapBG.Place });
        board.Add(_advice = new Tag(size: 22, icon: MaterialIconKind.ArrowUpCircle));
        board.Add(_classAdvice = new Tag(size: 22, icon: MaterialIconKind.AccountSchool)
        {
            MostWidth = PictureSize.X - 2 * Space.Small, Place = mapBG.Place + new Vector2(0, AdviceHeight),
        });
        board.Add(questListUIContainer = new(PageWidth, 352));
        board.Add(_questBar = new ScrollBar(questListUIContainer)
        {
            Place = new(PagePlace.X + PageWidth / 2 + 20, PagePlace.Y), Size = new(24, questListUIContainer.Height),
        });
        board.Add(enemyAndCardContainer = new Node { Size = questListUIContainer.Size });
        enemyAndCardContainer.Add(Head("island_foes", 0), Head("island_cards", CardsTop));
        enemyAndCardContainer.Add(enemyInfoUIContainer = new(PageWidth) { Anchor = Anchor.Top, Place = new(0, -HeadHeight) });
        enemyAndCardContainer.Add(_cards = new(cardInfoUIContainer)
        {
            Anchor = Anchor.Top, Place = new(0, -CardsTop - HeadHeight), Size = new(PageWidth + Space.Small, 2 * CardSide + 28),
            Horizontal = false, Vertical = true,
        });
        board.Add(btnMapInfo = PageButton(MaterialIconKind.Skull, OnClickMapInfo), btnQuestList = PageButton(MaterialIconKind.ScriptText, OnClickQuestList));
        board.Add(rewardUIContainer = new PointsRoad(1010) { Place = new(45, -274) });
        board.Add(txtTitleMap = new TitleRibbon(size: 44) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -4) });
        Add(rectBtnStart = new TextButton("", isCall: true) { Size = new(460, 110), Place = new(0, -405), Clicked = OnStart });
        Add(_lockedWhy = new Tag(size: 28, icon: MaterialIconKind.Lock) { Place = rectBtnStart.Place });
    }

    /// <summary>-1 while the panel is hidden.</summary>
    public int mapID { get; private set; } = -1;

    public TextButton rectBtnStart { get; }

    public AudioCueSO? openAudio { get; } = "page_turn";

    /// <summary>Steps that fill the panel with the newest map while it is still hidden, so that it opens quickly.</summary>
    public Action[] StepsAhead() =>
    [
        Prepare,
        () =>
        {
            Init(MapLook.Newest, isUnlocked: true);
            ShowPage(questListUIContainer);
        },
        () => Artworks.Prepare(this),
    ];

    /// <summary>Paints panel and map pictures in advance, because they take longer than a frame.</summary>
    void Prepare()
    {
        new PanelFace(rectContainer.Size, CornerRadius.Popup).Prepare().Forget();
        foreach (var map in ConfigController.ConfigCampaignMap.Records) PictureOf(map, map.Saved.isUnlocked).Prepare().Forget();
    }

    public void ShowQuestList(int mapIDKey, bool isUnlocked) => Open(mapIDKey, isUnlocked, questListUIContainer);

    public void ShowMapInfo(int mapIDKey, bool isUnlocked) => Open(mapIDKey, isUnlocked, enemyAndCardContainer);

    public void OnClickQuestList() => TurnTo(questListUIContainer);

    public void OnClickMapInfo() => TurnTo(enemyAndCardContainer);

    public new void OnStart() => parent.OnSelectMapFromMapInfo(mapID);

    protected override void OnDisabled()
    {
        sequence?.Kill();
        mapID = -1;
    }

    static LightBoxFace PictureOf(ConfigCampaignMapRecord map, bool isUnlocked) =>
        new(PictureSize, map.Picture(PictureSize), Metals.Gold, IsLocked: !isUnlocked);

    static TextButton PageButton(MaterialIconKind icon, Action turn) =>
        new("", icon: icon) { Size = new(PictureSize.X, 60), Place = new(-418, -82), ClickSound = "tab", Clicked = turn };

    static LocalLabel Head(string entry, float fromTop) => new(Theme.Type.Label, new(GameConfig.GENERAL_LOCALIZE_TABLE, entry))
    {
        Anchor = Anchor.TopLeft, Place = new(Space.Small, -fromTop), Wraps = false,
    };

    void Open(int id, bool isUnlocked, Node page)
    {
        mapID = id;
        Init(ConfigController.ConfigCampaignMap.GetRecordByKeySearch(id)!, isUnlocked);
        ShowPage(page);
        On = true;
        (rectContainer.Alpha, rectContainer.Place) = (0, new(0, Rest - StartDrop));
        rectBtnStart.Alpha = 0;
        _lockedWhy.Alpha = 0;
        rectBtnStart.Blocks = false;
        var motion = new Sequence(this).Then(rectContainer.TweenPlaceY(Rest, Sliding).Ease(Eases.OutCubic)).Together(rectContainer.TweenAlpha(1, Fading))
            .At(BeforeStart, rectBtnStart.TweenAlpha(1, Fading)).At(BeforeStart, _lockedWhy.TweenAlpha(1, Fading))
            .At(BeforeStart + Fading, () => rectBtnStart.Blocks = true);
        foreach (var (i, mark) in rewardUIContainer.Marks.Index())
        {
            mark.Scale = Vector2.Zero;
            motion.At(Sliding + i * Timing.CardInterval, mark.TweenScale(1, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease));
        }
        sequence = motion;
    }

    void Init(ConfigCampaignMapRecord map, bool isUnlocked)
    {
        var (saved, picture) = (map.Saved, PictureOf(map, isUnlocked));
        txtTitleMap.Text = map.Name;
        txtTitleMap.Dye(isUnlocked ? SKColor.FromHsl(map.NameColour.Hue, RibbonSaturation, RibbonLightness) : Colour.Dusk);
        (_advice.Text, _advice.On) = (map.Advice, map.Advice.Length > 0);
        (_classAdvice.Text, _classAdvice.On) = (map.ClassAdvice, map.ClassAdvice.Length > 0);
        _advice.Place = mapBG.Place + new Vector2(0, _classAdvice.On ? AdviceHeight + AdviceStep : AdviceHeight);
        mapBG.DestroyChildren();
        mapBG.Add(new Surface(_ => picture));
        questListUIContainer.Init(map);
        enemyInfoUIContainer.Init(map.Monsters);
        InitCards(ConfigController.ConfigCardReward.GetRecordByKeySearch(map.idCardPool)!.cardPool);
        rewardUIContainer.Show(map.listReward, map.PaidRewards(saved.rewardCompleted), MathF.Round(saved.progress * map.HighestRequiredPoint));
        (btnQuestList.Caption.Text, btnMapInfo.Caption.Text) = (Texts.CampaignMode("map_quests"), Texts.CampaignMode("map_foes"));
        (rectBtnStart.Caption.Text, _lockedWhy.Text) = (Texts.CampaignMode("choose_hero"), map.WhyLocked);
        rectBtnStart.On = isUnlocked;
        mask.On = !isUnlocked;
        _lockedWhy.On = !isUnlocked;
    }

    void InitCards(List<Int2> pool)
    {
        cardInfoUIContainer.DestroyChildren();
        foreach (var card in pool) cardInfoUIContainer.Add(new CircleCard(CardSide)).Init(new(card, 0, 0));
        (_cards.Draggable, _cards.Offset) = (pool.Count > 2 * CardsInRow, default);
    }

    void ShowPage(Node page)
    {
        bool isQuests = page == questListUIContainer;
        questListUIContainer.On = isQuests;
        btnMapInfo.On = isQuests;
        enemyAndCardContainer.On = !isQuests;
        btnQuestList.On = !isQuests;
        _questBar.On = isQuests;
        Tweens.Kill(page);
        (page.Alpha, page.Place) = (1, PagePlace);
    }

    void TurnTo(Node page)
    {
        ShowPage(page);
        page.SlideIn(new(PageSlide, 0), PagePlace);
    }
}
