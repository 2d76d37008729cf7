using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Game.Services;
using Mythloom.Screens.Account;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Home;

/// <summary>The buttons of the home screen: three banners for the main features, a column of functions, the offers and the bar at the bottom.</summary>
sealed class HomeMenu : Node
{
    const float FlagRadius = 62, BarStep = 346;

    readonly TextButton _play = new("", isCall: true) { Anchor = Anchor.Top, Place = new(0, -546), Size = new(308, 116), Clicked = OnClickSelectMode };
    readonly Tag freeSummonObject = new("", 18) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, 22) };
    readonly HomePoster _poster = new() { Anchor = Anchor.Top, Place = new(0, -132), Clicked = OnClickSelectMode };
    readonly GateButton _achievements, _dailyQuests, _community;

    /// <param name="changeHero">Opens the selection of the displayed hero.</param>
    public HomeMenu(Action changeHero)
    {
        Fill = true;
        GateButton heroes = new("heroes", Gates.Heroes, MaterialIconKind.AccountGroup, FlagRadius, Caption.Below, Soul.Blue.Key,
            NotiType.Enhanceable, NotiType.HeroQuestAvailable, NotiType.IsUnlockable);
        GateButton summon = new("gacha", Gates.Summon, MaterialIconKind.StarShooting, FlagRadius, Caption.Below, new(0xFFE08A2E),
            NotiType.BeginnerBannerRewardNoti);
        GateButton shop = new("shop", Gates.Shop, MaterialIconKind.Store, FlagRadius, Caption.Below, new(0xFF35A88A),
            NotiType.GrowthPassRewardNoti, NotiType.DungeonPassNoti, NotiType.FreeSpiritNoti, NotiType.DungeonPackNoti, NotiType.IAPPackNoti);
        GateButton events = new("event", Gates.Event, MaterialIconKind.PartyPopper, FlagRadius, Caption.Below, new(0xFFC8508C),
            NotiType.LimitedEventNoti, NotiType.LimitedEventClaimNoti);
        summon.Body.Add(freeSummonObject);
        OnFlags = [heroes, summon, shop, events];
        foreach (var button in OnFlags) button.Title.Neighbours = () => OnFlags.Select(static other => other.Title);
        Flags = [SmallFlag(710, new(0xFF27608C), heroes, summon), SmallFlag(130, new(0xFF6A3F96), shop, events), PlayFlag()];

        Functions =
        [
            new("settings", Gates.Settings, OnClickSetting, MaterialIconKind.Cog, 38, Caption.OnTag),
            new("help", Gates.Help, MaterialIconKind.HelpBox, 38, Caption.OnTag),
            new("news", Gates.News, OnClickViewRecentPatchNote, MaterialIconKind.NewspaperVariant, 38, Caption.OnTag),
            new("quit", Gates.Quit, MaterialIconKind.ExitToApp, 38, Caption.OnTag),
            _community = new("community", null, OnClickCommunity, MaterialIconKind.Forum, 38, Caption.OnTag),
        ];
        foreach (var (i, button) in Functions.Index()) Put(this, button, Anchor.TopLeft, new(74, -168 - 136 * i));

        Offers =
        [
            new("merchant_offer", Gates.Merchant, MaterialIconKind.Spider, 36, Caption.Below),
            new("first_week", Gates.FirstWeek, MaterialIconKind.CalendarStar, 36, Caption.Below),
            new("endless_pass", Gates.EndlessPass, GotoViewUltility.GoToEndlessPass, MaterialIconKind.TicketConfirmation, 36, Caption.Below, null,
                NotiType.EndlessPassNoti),
            new("gifts", Gates.Gifts, MaterialIconKind.Gift, 36, Caption.Below) { HasNews = HasFreeTickets },
            new("change_hero", null, changeHero, MaterialIconKind.AccountSwitch, 38, Caption.OnTag),
        ];
        foreach (var (i, button) in Offers[..^1].Index()) Put(this, button, Anchor.BottomRight, new(-780 + 212 * i, 230));
        Put(this, Offers[^1], Anchor.Bottom, new(HomeStage.Aside + 370, HomeStage.FloorHeight + 96));

        Add(Bar = new Panel(cornerRadius: CornerRadius.Panel) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 70), Height = 113 });
        OnBar =
        [
            new("cards", Gates.Cards, MaterialIconKind.CardsPlaying, 36, Caption.Beside, Soul.Red.Key),
            new("storage", Gates.Storage, MaterialIconKind.BagPersonal, 36, Caption.Beside, new(0xFFB0763A)),
            _achievements = new("achievement_title", Gates.Achievements, MaterialIconKind.Trophy, 36, Caption.Beside, new(0xFFE0A02E),
                NotiType.AchievementQuestFinish, NotiType.AchievementRewardClaimable),
            _dailyQuests = new("daily_quest", Gates.DailyQuests, MaterialIconKind.ScriptText, 36, Caption.Beside, Soul.Green.Key,
                NotiType.DailyQuestFinish, NotiType.DailyRewardClaimable),
        ];
        foreach (var button in OnBar) Put(Bar, button, Anchor.Left, default);
        foreach (var button in OnBar[1..]) button.Add(new Picture(Colour.Brass.Fade(.4f)) { Anchor = Anchor.Left, Place = new(-22, 0), Size = new(2, 60) });
    }

    public Button Play => _play;

    public Node[] Flags { get; }

    public Node Bar { get; }

    public GateButton[] OnFlags { get; }

    public GateButton[] Functions { get; }

    public GateButton[] Offers { get; }

    public GateButton[] OnBar { get; }

    /// <summary>Updates which features are unlocked and adjusts the length of the bar.</summary>
    public void Refresh()
    {
        foreach (var button in (GateButton[])[.. OnFlags, .. Functions, .. Offers, .. OnBar]) button.Refresh();
        _poster.Refresh();
        (_play.Caption.Text, freeSummonObject.Text) = (Texts.General("play"), Texts.General("free_every_day"));
        freeSummonObject.On = Gates.Summon.IsOpen;
        (_achievements.On, _dailyQuests.On) = (FeatureUnlockAPI.IS_UNLOCK_ACHIEVEMENT, FeatureUnlockAPI.IS_UNLOCK_DAILY_QUEST);
        _community.On = InviteCommunityPopup.IsOffered || HTTPControl.ServerDefine.communityLink != "";
        var shown = Array.FindAll(OnBar, static button => button.On);
        foreach (var (i, button) in shown.Index()) button.Place = new(72 + BarStep * i, 0);
        Bar.Width = 43 + BarStep * shown.Length;
    }

    static bool HasFreeTickets() => AdsController.instance.HaveAnyTimeRequestAdsRest(isShowPopup: false);

    static void OnClickSelectMode() => Gates.Modes.TryEnter();

    static void OnClickSetting() => Gates.Settings.TryEnter(SettingPopupParam.PopupSettingMenu());

    static void OnClickCommunity()
    {
        if (InviteCommunityPopup.IsOffered) PopupController.instance.ShowPopup(PopupIndex.InviteCommunityPopup);
        else Device.OpenLink(HTTPControl.ServerDefine.communityLink);
    }

    static void OnClickViewRecentPatchNote() =>
        Gates.News.TryEnter(new HelpPopupParam(GameConfig.GENERAL_LOCALIZE_TABLE, "patch_note_des") { titleLocalizeKey = "patch_note_title" });

    static void Put(Node parent, Node button, Anchor anchor, Vector2 middle)
    {
        button.Anchor = anchor;
        button.Pivot = Anchor.Centre;
        button.Place = middle;
        parent.Add(button);
    }

    Node Flag(float fromRight, Vector2 size, SKColor dye, SKColor[] metal) =>
        Add(new Node { Anchor = Anchor.TopRight, Pivot = Anchor.Top, Size = size, Place = new(-fromRight, 0) }
            .With(new Surface(size => new FlagFace(size, dye, metal))));

    Node SmallFlag(float fromRight, SKColor dye, GateButton upper, GateButton lower)
    {
        var flag = Flag(fromRight, new(204, 670), dye, Metals.Copper);
        Put(flag, upper, Anchor.Top, new(0, -236));
        Put(flag, lower, Anchor.Top, new(0, -478));
        return flag;
    }

    Node PlayFlag()
    {
        _play.Add(new Node { Anchor = Anchor.TopRight }.With(NewsMark.Of(NotiType.AutomodeFinish)));
        return Flag(420, new(336, 765), new(0xFFA8303C), Metals.Gold).With(_poster, _play);
    }
}
