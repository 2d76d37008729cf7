namespace Mythloom.Game.Save;

/// <summary>
/// The player, and which parts of the game are unlocked. An unlocked part stays unlocked; it counts as "seen for the first time" until its screen has
/// introduced it.
/// </summary>
public sealed class PlayerInfo : SaveRecord<PlayerInfo>
{
    /// <summary>Reserved.</summary>
    public bool isShowTutorial;

    public string? playerUUID;

    /// <summary>The version of the rules by which the flags were last set; 0 in older saves.</summary>
    public int featureVerion;

    public bool isUnlockedEndless;
    public bool isUnlockedChallange;
    public bool isUnlockedMirage;
    public bool isFirstTimeSeeingEndless;
    public bool isFirstTimeSeeingChallange;
    public bool isFirstTimeSeeingMirage;
    public bool isFirstTimeSeeingGacha;
    public bool isFirstTimeSeeingSecretLibrary;
    public bool isFirstTimeSeeingGodEvent;
    public bool isFirstTimeSeeingAutoMode;
    public bool isUnlockedDungeon;
    public bool isFirstTimeSeeingDungeon;
    public bool isUnlockMileageShop;
    public bool isUnlockedGacha;
    public bool isUnlockedAutoMode;
    public bool isUnlockedDailyQuest;
    public bool isUnlockedAchievement;
    public bool isUnlockedSecretLibrary;
    public bool isUnlockedGodEvent;
    public bool isUnlockedDungeonDailyTierClearing;
    public bool isFirstTimeSeeingCardCollection;
    public bool isFirstTimeSeeingCustomDeck;
    public bool isFirstTimeChainDealEventAppear;

    /// <summary>Version of <see cref="EndlessModeData"/>.</summary>
    public int currentEndlessModeVersion;

    public List<string> giftcodeClaimed = [];
    public PlayerAchievementData achievementData = new();

    /// <summary>The hero on the home screen; 0 while none is chosen.</summary>
    public int currentSelectedMainMenuCharacter;

    /// <summary>The hero of the latest run; 0 in older saves.</summary>
    public int lastPlayedHero;
}
