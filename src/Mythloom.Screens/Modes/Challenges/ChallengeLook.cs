using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Challenges;

/// <summary>The texts and pictures of challenges and their levels.</summary>
static class ChallengeLook
{
    public static ConfigChallangeModeRecord Challenge(int id) => ConfigController.ConfigChallangeMode.GetRecordByKeySearch(id)!;

    extension(ConfigChallangeModeRecord challenge)
    {
        public string Name => Texts.CampaignMode($"challenge_name_{challenge.id:00}");

        public string ClassName => Texts.Character(LocalizeUtility.GetClassNameEntryTableById(challenge.unlockClass));

        public string WhyLocked => Texts.General("lock_challenge_des", challenge.ClassName);
    }

    extension(ConfigChallangeLevelRecord level)
    {
        public string Title => Texts.CampaignMode($"challenge_level_{level.id}_name");

        public string Hint => Texts.CampaignMode($"challenge_level_{level.id}_hint");

        public string MissionType => Texts.Quest(level.isRequiredToKillEnemy ? "defeat_challenge_mission_type" : "survival_challenge_mission_type");

        /// <summary>The reason why a level is locked until the player has the second level of its class.</summary>
        public string ClassRequirement =>
            Texts.General("lock_challenge_level_des", Challenge(DataChallengeModeAPI.ChallengeOfLevel(level.id)).ClassName, Texts.General("level_short", 2));

        public Artwork? Scenery => ResourceLoader.instance.GetMapChallengeSprite(ConfigController.ConfigMap.GetRecordByKeySearch(level.idMap)!.bgName);

        public string? EnemyFigure => ConfigController.ConfigCharacterSkin
            .GetRecordByKeySearch(ConfigController.ConfigMonsterData.GetRecordByKeySearch(level.idMonsterCharacter)!.idCharacter)?.animAssetPath;
    }
}
