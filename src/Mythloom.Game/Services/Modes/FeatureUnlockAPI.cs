/*
 * Decides which parts of the game are open and stores each decision as a flag in the player's
 * info. Two tables pair a feature with the campaign map or endless stage that opens it, and
 * TryOpen sets the flags of an entry at most once. A loaded save goes through CheckUnlockGameMode,
 * which catches up silently. During play, the On... methods apply the same thresholds and raise
 * Opened for what is newly open. The IS_UNLOCK properties only read the result.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Unlocks the parts of the game as the player progresses. They are never locked again.</summary>
public static class FeatureUnlockAPI
{
    /// <summary>
    /// The thresholds are functions rather than numbers, so building this table does not read the
    /// configuration. The trailing names are flags that mark the feature as new, and an entry
    /// without them opens unmarked.
    /// </summary>
    static readonly Opening[] ByCampaign =
    [
        new(GameFeature.DailyQuest, nameof(PlayerInfo.isUnlockedDailyQuest), needed => needed.campaignMapToUnlockDailyQuest),
        new(GameFeature.Achievement, nameof(PlayerInfo.isUnlockedAchievement), needed => needed.campaignMapToUnlockAchievement),
        new(GameFeature.GodEvent, nameof(PlayerInfo.isUnlockedGodEvent), needed => needed.campaignMapToUnlockGodEvent,
            nameof(PlayerInfo.isFirstTimeSeeingGodEvent)),
        new(GameFeature.Endless, nameof(PlayerInfo.isUnlockedEndless), needed => needed.campaignMapToUnlockEndless, nameof(PlayerInfo.isFirstTimeSeeingEndless))
            { Tutorial = DataTutorials.KEY_TUT_GO_TO_ENDLESS },
        new(GameFeature.Mirage, nameof(PlayerInfo.isUnlockedMirage), needed => needed.campaignMapToUnlockMirage, nameof(PlayerInfo.isFirstTimeSeeingMirage))
            { Tutorial = DataTutorials.KEY_TUT_GO_TO_MIRAGE },
        new(GameFeature.Gacha, nameof(PlayerInfo.isUnlockedGacha), needed => needed.campaignMapToUnlockGacha, nameof(PlayerInfo.isFirstTimeSeeingGacha)),
        new(GameFeature.Challenge, nameof(PlayerInfo.isUnlockedChallange), needed => needed.campaignMapToUnlockChallenge,
            nameof(PlayerInfo.isFirstTimeSeeingChallange))
            { Tutorial = DataTutorials.KEY_TUT_GO_TO_CHALLENGE },
    ];

    /// <summary>
    /// Compared with an endless stage instead of a map id. The dungeon entry marks three things as
    /// new at once: the dungeon itself, the card collection and the custom deck.
    /// </summary>
    static readonly Opening[] ByEndlessStage =
    [
        new(GameFeature.SecretLibrary, nameof(PlayerInfo.isUnlockedSecretLibrary), needed => needed.ciStageDiffLevelToUnlockSecretLibrary,
            nameof(PlayerInfo.isFirstTimeSeeingSecretLibrary)),
        new(GameFeature.AutoMode, nameof(PlayerInfo.isUnlockedAutoMode), needed => needed.ciDiffLevelToUnlockAutoMode,
            nameof(PlayerInfo.isFirstTimeSeeingAutoMode)),
        new(GameFeature.Dungeon, nameof(PlayerInfo.isUnlockedDungeon), needed => needed.ciDiffLevelToUnlockDungeon, nameof(PlayerInfo.isFirstTimeSeeingDungeon),
            nameof(PlayerInfo.isFirstTimeSeeingCardCollection), nameof(PlayerInfo.isFirstTimeSeeingCustomDeck)),
    ];

    /// <summary>Raised when a feature is unlocked during play, but not for what a loaded save has already earned.</summary>
    public static event Action<GameFeature>? Opened;

    /// <summary>
    /// Has no flag of its own: it follows from the merchant's level, so nothing in this class opens
    /// it.
    /// </summary>
    public static bool IS_UNLOCK_MERCHANT => DataMysteriousMerchantAPI.Level > 0;
    public static bool IS_UNLOCK_DAILY_QUEST => IsOpen(nameof(PlayerInfo.isUnlockedDailyQuest));
    public static bool IS_UNLOCK_ACHIEVEMENT => IsOpen(nameof(PlayerInfo.isUnlockedAchievement));
    public static bool IS_UNLOCK_GOD_EVENT => IsOpen(nameof(PlayerInfo.isUnlockedGodEvent));
    public static bool IS_UNLOCK_ENDLESS => IsOpen(nameof(PlayerInfo.isUnlockedEndless));
    public static bool IS_UNLOCK_MIRAGE => IsOpen(nameof(PlayerInfo.isUnlockedMirage));
    public static bool IS_UNLOCK_GACHA => IsOpen(nameof(PlayerInfo.isUnlockedGacha));
    public static bool IS_UNLOCK_MILEAGE => IsOpen(nameof(PlayerInfo.isUnlockMileageShop));
    public static bool IS_UNLOCK_CHALLENGE => IsOpen(nameof(PlayerInfo.isUnlockedChallange));
    public static bool IS_UNLOCK_SECRET_LIBRARY => IsOpen(nameof(PlayerInfo.isUnlockedSecretLibrary));
    public static bool IS_UNLOCK_AUTO_MODE => IsOpen(nameof(PlayerInfo.isUnlockedAutoMode));
    public static bool IS_UNLOCK_DUNGEON => IsOpen(nameof(PlayerInfo.isUnlockedDungeon));
    public static bool IS_UNLOCK_DUNGEON_DAILY_TIER_CLEARING => IsOpen(nameof(PlayerInfo.isUnlockedDungeonDailyTierClearing));

    /// <summary>
    /// Looked up again on each use, so that no threshold is kept from an earlier state of the
    /// configuration.
    /// </summary>
    static ConfigMechanicUnlockRequirement Needed => ConfigController.ConfigMechanicUnlockRequirement;

    /// <summary>Unlocks everything that a loaded save has earned under the current rules.</summary>
    public static void CheckUnlockGameMode()
    {
        // Has to run before the campaign maps are checked. What it unlocks is then already open
        // for TryOpen, which therefore doesn't mark the god event or the gacha as new in such a
        // save.
        if (DataAPIController.GetData<int>(Flag(nameof(PlayerInfo.featureVerion))) == 0) UnlockForOldSave();
        foreach (var (key, map) in DataAPIController.GetData<Dictionary<string, CampaignMapData>>(DataPath.CAMPAIGN_MAP_DATA))
        {
            // Skips unfinished maps and keys without a numeric id. The order of the maps doesn't
            // matter, because each finished map opens everything up to its own id and a second
            // attempt has no effect.
            if (map.state != MapState.Finshed || !int.TryParse(StringUtility.GetKey(key), out int id)) continue;
            // The challenges are only marked as new for players who have not finished their tutorial.
            foreach (var opening in ByCampaign.Where(opening => opening.At(Needed) <= id))
                TryOpen(opening, isNew: opening.Feature != GameFeature.Challenge || IsTutorialOpen(DataTutorials.KEY_TUT_GO_TO_CHALLENGE));
        }
        // Owning a single unit of mileage is enough to open its shop.
        if (DataInventoryAPI.IsHaveEnoughCurrency(CurrencyType.Mileage, 1)) UnlockMileage();
        OpenForStage(BestStage(), isPlaying: false);
        // The result is ignored on purpose of loading: neither the tier clearing service nor the
        // listeners of Opened are told.
        TryOpenTierClearing();
    }

    /// <summary>Called when a map was finished for the first time. What earlier maps open is open then too.</summary>
    public static void OnFinishCampaignMap(int idMap)
    {
        foreach (var opening in ByCampaign)
        {
            // The threshold is tested first because TryOpen already writes to the save. With a
            // threshold of 3, finishing map 5 opens the feature too if it was still locked, while
            // map 2 leaves it alone.
            if (opening.At(Needed) > idMap || !TryOpen(opening)) continue;
            // Reached only when the feature has just opened, so finishing a later map can't set
            // the tutorial back to Unlocked.
            if (opening.Tutorial is { } tutorial) DataAPIController.SetData(TutorialDataState.Unlocked, DataPath.DATA_FINISH_TUTORIAL, tutorial);
            ReportCompletedQuests(opening.Feature);
            Opened?.Invoke(opening.Feature);
        }
    }

    /// <summary>Called when the player has a new best stage in the endless mode.</summary>
    public static void OnUpdateEndlessHighestScore(int stage) => OpenForStage(stage, isPlaying: true);

    public static void OnCompleteDungeonRun()
    {
        // False both when the tier is too low and when the feature was already open, so the calls
        // below happen only after the run that opens it.
        if (!TryOpenTierClearing()) return;
        DungeonDailyTierClearingAPI.OnUnlockChanged();
        Opened?.Invoke(GameFeature.DungeonDailyTierClearing);
    }

    /// <summary>
    /// Compares the stage only and ignores whether the dungeon is already open. A stage equal to
    /// the threshold is enough, as in OpenForStage.
    /// </summary>
    [UnusedByGame]
    public static bool CanUnlockDungeon(int highestEndlessStage) => highestEndlessStage >= Needed.ciDiffLevelToUnlockDungeon;

    public static void UnlockMileage()
    {
        if (!IS_UNLOCK_MILEAGE) Set(nameof(PlayerInfo.isUnlockMileageShop));
    }

    /// <summary>Reports completed quests that were counted before the player could see them.</summary>
    static void ReportCompletedQuests(GameFeature feature)
    {
        // Features without quests give an empty list, so the caller can pass whichever feature it
        // has just opened.
        IEnumerable<Quest> quests = feature switch
        {
            GameFeature.DailyQuest => QuestnAchievementController.instance.DailyQuests,
            GameFeature.Achievement => QuestnAchievementController.instance.AchievementQuests,
            _ => [],
        };
        foreach (var quest in quests.Where(quest => quest.IsCompleted())) QuestNotices.Push(quest);
    }

    static void OpenForStage(int stage, bool isPlaying)
    {
        foreach (var opening in ByEndlessStage)
        {
            // A stage equal to the threshold opens the feature. The -1 that BestStage returns for
            // a player without any stage stays below every threshold from 0 up.
            if (stage < opening.At(Needed) || !TryOpen(opening)) continue;
            // Also needed when a loaded save opens the dungeon, so unlike the event below it
            // doesn't depend on isPlaying.
            if (opening.Feature == GameFeature.Dungeon) DungeonGenerateKeyAPI.OnDungeonUnlocked();
            if (isPlaying) Opened?.Invoke(opening.Feature);
        }
    }

    /// <summary>
    /// Returns true only for the call that changes the feature from locked to open. Callers rely on
    /// this to run their follow-up steps once. With isNew false the feature opens without being
    /// marked as new.
    /// </summary>
    static bool TryOpen(Opening opening, bool isNew = true)
    {
        if (IsOpen(opening.Unlocked)) return false;
        Set(opening.Unlocked);
        // Set only together with the unlock. Once such a flag has been cleared, later checks don't
        // bring it back.
        if (isNew) foreach (string flag in opening.FirstSeen) Set(flag);
        return true;
    }

    static bool TryOpenTierClearing()
    {
        // The comparison is strict, unlike those for maps and stages: if the required tier is 5,
        // having unlocked tier 5 is not enough, but tier 6 is.
        bool isReached = DungeonModeDataAPI.GetCurrentDungeonModeData().highestUnlockedTier > Needed.dungeonTierToUnlockDungeonDailyTierClearing;
        if (!isReached || IS_UNLOCK_DUNGEON_DAILY_TIER_CLEARING) return false;
        Set(nameof(PlayerInfo.isUnlockedDungeonDailyTierClearing));
        return true;
    }

    /// <summary>In saves from before features were unlocked one by one, these were always available.</summary>
    static void UnlockForOldSave()
    {
        // The last name is not an unlock: it marks the auto mode as new but leaves it locked until
        // its stage is reached.
        string[] always =
        [
            nameof(PlayerInfo.isUnlockedDailyQuest), nameof(PlayerInfo.isUnlockedAchievement), nameof(PlayerInfo.isUnlockMileageShop),
            nameof(PlayerInfo.isUnlockedGacha), nameof(PlayerInfo.isUnlockedGodEvent), nameof(PlayerInfo.isFirstTimeSeeingAutoMode),
        ];
        foreach (string flag in always) Set(flag);
        // A stored version other than 0 keeps later loads from running this step again.
        DataAPIController.SetData(Needed.version, Flag(nameof(PlayerInfo.featureVerion)));
    }

    /// <summary>Older saves only contain the stage reached, not the one cleared.</summary>
    static int BestStage()
    {
        // 0 means that no cleared stage has been recorded yet, while -1 records that there was
        // none to take over.
        int cleared = DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE_CLEARED);
        if (cleared != 0) return cleared;
        int reached = DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);
        // A reached stage of 12 is stored as 12, and 0 is stored as -1. If 0 were kept, the next
        // load would convert again and could count a stage that was only reached since then.
        cleared = reached < 1 ? -1 : reached;
        DataAPIController.SetData(cleared, DataPath.PLAYER_HIGHEST_ENDLESS_SCORE_CLEARED);
        return cleared;
    }

    static bool IsTutorialOpen(string tutorial) =>
        DataAPIController.GetData<TutorialDataState>(DataPath.DATA_FINISH_TUTORIAL, tutorial) == TutorialDataState.Unlocked;

    /// <summary>
    /// While there is no model everything counts as locked, so the properties can be read before a
    /// save is loaded.
    /// </summary>
    static bool IsOpen(string flag) => !DataAPIController.IsModelNull && DataAPIController.GetData<bool>(Flag(flag));

    static void Set(string flag) => DataAPIController.SetData(true, Flag(flag));

    /// <summary>
    /// The name of the PlayerInfo member is part of the path, so renaming a member also changes
    /// where its flag is looked up.
    /// </summary>
    static string Flag(string name) => DataPath.PLAYER_INFO + DataPath.SEPARATOR + name;

    /// <param name="At">The map that must be finished, or the endless stage that must be cleared.</param>
    /// <param name="FirstSeen">Flags that are set until the player has seen the new feature.</param>
    sealed record Opening(GameFeature Feature, string Unlocked, Func<ConfigMechanicUnlockRequirement, int> At, params string[] FirstSeen)
    {
        /// <summary>
        /// Null for features without an introduction. Only OnFinishCampaignMap reads it, so loading
        /// a save doesn't unlock a tutorial.
        /// </summary>
        public string? Tutorial { get; init; }
    }
}
