using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The data of the run's current map: its monsters, cards, background and music.</summary>
public class MapDataController : Singleton<MapDataController>
{
    const string CampaignBackground = DataPath.CURRENT_CAMPAIGN_DATA + "/" + nameof(CurrentCampaignData.currentMapBG);

    /// <summary>After this many stages of an endless run, all maps can occur again.</summary>
    const int StagesToForgetMaps = 100;

    IDisposable? _stages;

    /// <summary>Null before the first map.</summary>
    public MonsterGenerator? MonsterGenerator { get; set; }

    /// <summary>The background to which the run returns after an event elsewhere.</summary>
    public string CurrentNameBG { get; set; } = "";

    public void Init(ConfigMapRecord mapData)
    {
        Init(mapData, mapData.idBGM);
        AudioController.instance.ExpectInterruption(mapData.idBGMCombat);
    }

    /// <summary>For modes that consist of one battle.</summary>
    public void InitInBattle(ConfigMapRecord mapData) => Init(mapData, mapData.idBGMCombat);

    public void Init(ConfigCampaignMapRecord mapData)
    {
        SetPeopleAndCards(mapData.idMonsterCollection, mapData.idCardPool);
        InitMapVisual(DataAPIController.GetData<string>(CampaignBackground), mapData.animationIndex, mapData.skinName, mapData.idBGM);
    }

    /// <summary>Dungeons set their monsters for each room.</summary>
    public void Init(ConfigDungeonMapRecord mapData)
    {
        InitMapVisual(mapData.backgroundId, -1, "", mapData.backgroundMusicId);
        AudioController.instance.ExpectInterruption(mapData.combatBackgroundMusicId);
    }

    /// <summary>The map of a loop's final boss.</summary>
    public void InitFinalMap(ConfigEndlessDifficultyLevelRecord configMap) =>
        InitMapVisual(configMap.bgName, -1, "", GameConfig.instance.config.idBGM);

    /// <param name="isSaved">True to keep this background; otherwise <see cref="SetOriginBG"/> restores the old one.</param>
    public void SetMapBG(string mapName, bool isSaved)
    {
        IMapVisualManager.Current.SetBG(mapName);
        if (!isSaved) return;
        CurrentNameBG = mapName;
        if (GameManager.CurrentGameMode == GameMode.Campaign) DataAPIController.SetData(mapName, CampaignBackground);
    }

    public void SetOriginBG() => IMapVisualManager.Current.SetBG(CurrentNameBG);

    protected override void OnEnabled() => _stages = DataTrigger.RegisterValueChange(DataPath.CURRENT_STAGE_ADVENTURE_DATA, static stage =>
    {
        if (stage is >= 1 and int reached && reached % StagesToForgetMaps == 0) DataAPIController.SetData(new List<int>(), DataPath.UNLOCKED_MAP_ID);
    });

    protected override void OnDisabled() => _stages?.Dispose();

    void Init(ConfigMapRecord mapData, string music)
    {
        var pools = ConfigController.ConfigMapPools.GetRecordByKeySearch(mapData.id)!;
        SetPeopleAndCards(pools.idMonsterCollection, pools.idCardPool);
        InitMapVisual(mapData.bgName, mapData.animationIndex, mapData.skinName, music);
    }

    void InitMapVisual(string background, int animationIndex, string skinName, string music)
    {
        CurrentNameBG = background;
        IMapVisualManager.Current.InitMap(background, animationIndex, skinName, music);
    }

    void SetPeopleAndCards(int monsters, int cards)
    {
        MonsterGenerator = new(monsters);
        RewardController.instance?.SetDataCardPool(cards);
    }
}
