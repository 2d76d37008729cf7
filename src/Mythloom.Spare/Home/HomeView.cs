using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Account;
using Mythloom.Screens.Home;

namespace Mythloom.Spare;

/// <summary>An older, simpler home screen without currencies, quests and news. It can be registered instead of <see cref="HomeViewMobile"/>.</summary>
public sealed class HomeView : BaseView
{
    const double Fading = .25;

    static readonly Gate Library = new(ViewIndex.MysteriousShopView, static () => FeatureUnlockAPI.IS_UNLOCK_SECRET_LIBRARY ? null : Gates.LibraryCondition());
    static readonly Gate Tutorial = new(ViewIndex.TutorialView);

    readonly HomeStage _stage = new(static () => { });
    readonly HomeViewModeContainer modeContainer;
    readonly SelectBackroundContainer selectedCharacterContainer;
    readonly GateButton[] _modes;
    readonly Action _startEndlessMode;

    public HomeView() : this(GameManager.StartEndlessMode) { }

    /// <param name="startEndlessMode">Continues the stored endless run.</param>
    public HomeView(Action startEndlessMode)
    {
        _startEndlessMode = startEndlessMode;
        _modes =
        [
            Mode("campaign", Gates.Campaign, MaterialIconKind.Map, OnClickStartJourney),
            Mode("endless", Gates.Endless, MaterialIconKind.Infinity, OnClickEndlessMode),
            Mode("challenge_mode", Gates.Challenge, MaterialIconKind.SwordCross, static () => Gates.Challenge.TryEnter()),
            Mode("event", Gates.Event, MaterialIconKind.PartyPopper, ToastController.NotAvailableInDemo),
        ];
        GateButton[] others =
        [
            Other("gacha", Gates.Summon, MaterialIconKind.StarShooting),
            Other("mysterious_shop_name", Library, MaterialIconKind.Bookshelf),
            Other("heroes", Gates.Heroes, MaterialIconKind.AccountGroup),
            Other("cards", Gates.Cards, MaterialIconKind.CardsPlaying),
            Other("change_hero", null, MaterialIconKind.AccountSwitch, OnShowHeroSelectContainer),
            Other("settings", Gates.Settings, MaterialIconKind.Cog, static () => Gates.Settings.TryEnter(SettingPopupParam.PopupSettingMenu())),
            Other("help", Tutorial, MaterialIconKind.HelpBox),
            Other("quit", Gates.Quit, MaterialIconKind.ExitToApp),
            Other("community", null, MaterialIconKind.Forum, InviteCommunityPopup.OnClickCommunity),
        ];
        others[^1].On = InviteCommunityPopup.IsOffered;
        Add(_stage, modeContainer = new(_modes, others), selectedCharacterContainer = new(_stage.ShowHero, OnClickConfirmBackground, OnReturnModeContainer));
    }

    public override void OnInit()
    {
        base.OnInit();
        // Both home screens register under the same key, so that a link is followed only once.
        GotoQuestViewController.instance.RegisterValueChange(SingleGotoViewType.GOTO_VIEW, OnPlayModeHandle, typeof(HomeViewMobile));
        ShowStoredHero();
    }

    public override void OnSetup()
    {
        ShowStoredHero();
        modeContainer.OnSetup();
        (Alpha, Interactable) = (0, false);
    }

    public override void OnShowView(Action? callBack)
    {
        selectedCharacterContainer.On = false;
        this.TweenAlpha(1, Fading);
        ShowModes(() =>
        {
            callBack?.Invoke();
            if (Active) OlderHomeLessons.Run(campaign: _modes[0], challenge: _modes[2], endless: _modes[1]);
        });
    }

    public override void OnHideView(Action callBack)
    {
        Interactable = false;
        callBack();
    }

    public void OnClickEndlessMode()
    {
        // Unlike the newer home screen, this one continues a run without a version.
        if (!EndlessEntry.HasRun || !Gates.Endless.IsOpen) Gates.Endless.TryEnter();
        else GotoViewUltility.OnContinueEndlessMode(GotoViewUltility.EndlessVersion is 0 or DataEndlessModeAPI.CURRENT_MODE_VERSION, _startEndlessMode);
    }

    /// <summary>Follows a quest's link whose first number is a view, through the home screen.</summary>
    public void OnPlayModeHandle(List<int> param)
    {
        if (param is not [int view, ..]) return;
        ViewController.instance.OnSwitchView(ViewIndex.HomeView, () =>
        {
            switch ((ViewIndex)view)
            {
                case ViewIndex.SelectMapCampaignView: OnClickStartJourney(); break;
                case ViewIndex.PrepareEndlessView: OnClickEndlessMode(); break;
                case ViewIndex.GachaView: Gates.Summon.TryEnter(Gates.BannerOf(param)); break;
                case ViewIndex.MysteriousShopView: Library.TryEnter(); break;
                case ViewIndex.HeroCollectionView or ViewIndex.CardLibraryView: Gates.OfView(param)!.TryEnter(); break;
            }
        });
    }

    static GateButton Mode(string entry, Gate gate, MaterialIconKind icon, Action clicked) => new(entry, gate, clicked, icon, 62, Caption.Beside);

    static GateButton Other(string entry, Gate gate, MaterialIconKind icon) => new(entry, gate, icon, 38, Caption.OnTag);

    static GateButton Other(string entry, Access? access, MaterialIconKind icon, Action clicked) => new(entry, access, clicked, icon, 38, Caption.OnTag);

    static void OnClickStartJourney() => GotoViewUltility.TryGotoCampaign();

    void ShowStoredHero() =>
        _stage.ShowHero(DataAPIController.GetData<int>(DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER) is > 0 and int hero ? hero : OwnedHeroes.FirstHero);

    void ShowModes(Action? shown) => modeContainer.OnShow(() =>
    {
        Interactable = true;
        shown?.Invoke();
    });

    void OnShowHeroSelectContainer()
    {
        modeContainer.On = false;
        selectedCharacterContainer.OnShowView(_stage.idCharacter);
    }

    void OnClickConfirmBackground()
    {
        DataAPIController.SetData(selectedCharacterContainer.idCharacter, DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER);
        OnReturnModeContainer();
    }

    void OnReturnModeContainer()
    {
        ShowStoredHero();
        modeContainer.OnSetup();
        selectedCharacterContainer.OnHideView(() => ShowModes(null));
    }
}
