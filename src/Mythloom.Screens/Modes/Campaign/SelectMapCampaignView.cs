using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;

namespace Mythloom.Screens.Campaign;

/// <summary>Prepares a campaign run in three steps, one of which is visible: the list of maps, the details of a map, and the selection of the hero.</summary>
public sealed class SelectMapCampaignView : BasePrepareGamemodeView
{
    const int FirstMapWithCustomDecks = 4;

    const double Showing = .4;

    readonly ViewHeader _header;
    readonly PressShield _shield = new() { On = false };
    WholeNode? currentView;
    bool isInfoDirty;

    public SelectMapCampaignView() : base(GameMode.Campaign)
    {
        openAudio = "map_open";
        Add(new Hall());
        Add(selectMapCampaignContainer = new(this) { On = false }, mapInfoContainer = new(this) { On = false });
        Add(selectHeroUIContainer = new(this));
        Add(_header = new ViewHeader(OnBack), _shield);
    }

    public SelectMapCampaignContainer selectMapCampaignContainer { get; }

    public MapInfo mapInfoContainer { get; }

    public SelectHeroCampaignContainer selectHeroUIContainer { get; }

    public CampaignRunStart NewData { get; } = new();

    public ConfigCampaignMapRecord? MapRecord => ConfigController.ConfigCampaignMap.GetRecordByKeySearch(NewData.mapId);

    public override int StartStage => NewData.mapId;

    public override bool IsInfoDirty => isInfoDirty;

    public override int GetCurrentRecommendedLevel(CharacterTier tier) => MapRecord?.recommendedEnhance.GetSafe((int)tier - 1, 0) ?? 0;

    public override void OnInit()
    {
        base.OnInit();
        GotoQuestViewController.instance.RegisterValueChange(SingleGotoViewType.CHOICE_CAMPAIN_MAP, OnGotoChoiceCampainMapHandle);
        selectMapCampaignContainer.InitData(ConfigController.ConfigCampaignMap.Records);
    }

    /// <summary>Begins with the list.</summary>
    public override void OnSetup() => NewData.idCharacter = 0;

    /// <summary>Stays on the hero panel, if the player left it.</summary>
    public override void OnComeBack() => NewData.idCharacter = currentView == selectHeroUIContainer ? selectHeroUIContainer.idCharacter : 0;

    /// <summary>Stays on the hero panel.</summary>
    public override void OnReturn(HeroReturn param) => (NewData.idCharacter, isInfoDirty) = (param.Hero, param.IsChanged);

    public override void OnShowView(Action? callBack)
    {
        // What was open on the last visit is not what the player sees now.
        currentView = null;
        if (NewData.idCharacter < 1 || MapRecord is null) ShowList();
        else
        {
            SwitchTo(selectHeroUIContainer, MapRecord.Name);
            selectHeroUIContainer.OnShowViewWithID(NewData.idCharacter);
        }
        if (callBack != null) Tweens.Call(Showing, callBack).For(this);
    }

    public override void OnBack()
    {
        if (currentView is null) return;
        if (currentView == selectMapCampaignContainer)
        {
            ViewController.instance.OnSwitchView(ViewIndex.HomeView);
            return;
        }
        AudioController.SPlayAudioCue(selectMapCampaignContainer.openAudioCue);
        ShowList();
    }

    public override void OnSelectMap(int id, bool isUnlocked)
    {
        NewData.mapId = id;
        TurnToMap();
        mapInfoContainer.ShowQuestList(id, isUnlocked);
        AllowHeroes();
        mapInfoContainer.RunAhead(selectHeroUIContainer.StepsAhead());
    }

    public override void OnSelectMapInfo(int id, bool isUnlocked)
    {
        TurnToMap();
        mapInfoContainer.ShowMapInfo(id, isUnlocked);
    }

    public override void OnSelectMapFromMapInfo(int id)
    {
        NewData.mapId = id;
        AllowHeroes();
        SwitchTo(selectHeroUIContainer, MapRecord?.Name ?? "");
        AudioController.SPlayAudioCue(selectHeroUIContainer.openAudio);
        selectHeroUIContainer.OnShowView();
    }

    public override void OnSelectCharacter(int id)
    {
        if (IsShowCustomDeckButton && !RunDeckCheck.Passes(id, null, selectHeroUIContainer.RefreshHeroInfo)) return;
        GotoViewUltility.TryGotoCampaign(() => StartRun(id));
    }

    public void OnGotoChoiceCampainMapHandle(List<int> args)
    {
        if (args is not [int map, ..]) return;
        ViewController.instance.OnSwitchView(ViewIndex.SelectMapCampaignView, () =>
        {
            if (Active && DataAPIController.GetData<CampaignMapData?>(DataPath.CAMPAIGN_MAP_DATA, map) is { isUnlocked: true }) OnSelectMapFromMapInfo(map);
        });
    }

    /// <summary>Keeps the hero visible until the loading screen covers him.</summary>
    void StartRun(int hero)
    {
        if (currentView is null) return;
        _shield.Raise();
        (NewData.idCharacter, currentView) = (hero, null);
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataCampaignModeAPI.OnInitNewData(NewData);
        if (MapRecord!.customCampaignBG is [var first, ..]) LoadingController.NextPlace = first.bgName;
        GameManager.StartCampaignMode();
    }

    void ShowList()
    {
        SwitchTo(selectMapCampaignContainer, Texts.CampaignMode("campaign_title"));
        selectMapCampaignContainer.OnShowView();
        selectMapCampaignContainer.RunAhead(mapInfoContainer.StepsAhead());
    }

    void AllowHeroes() =>
        (IsShowCustomDeckButton, ListHeroPool) = (NewData.mapId >= FirstMapWithCustomDecks && FeatureUnlockAPI.IS_UNLOCK_DUNGEON, MapRecord?.heroPool);

    void TurnToMap()
    {
        SwitchTo(mapInfoContainer, Texts.CampaignMode("campaign_title"));
        AudioController.SPlayAudioCue(mapInfoContainer.openAudio);
    }

    /// <summary>Hides the other panels; the given one then shows itself.</summary>
    void SwitchTo(WholeNode panel, string title)
    {
        if (panel != currentView) panel.Former = currentView;
        (selectMapCampaignContainer.On, mapInfoContainer.On) = (false, false);
        if (panel != selectHeroUIContainer) selectHeroUIContainer.OnHideView();
        (currentView, _header.Title) = (panel, title);
        _shield.On = false;
        ClickJudge.OnChanged(this);
    }
}
