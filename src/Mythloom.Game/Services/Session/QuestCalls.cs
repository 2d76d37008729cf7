using Mythloom.Game.Quests;

namespace Mythloom.Game.Services;

/// <summary>What the quests will hear themselves once they count heroes and achievements.</summary>
static class QuestCalls
{
    extension(QuestnAchievementController hub)
    {
        public void PlayCharacter(int idCharacter) => hub.TriggerNonDC(Config.TaskType.PlayWithCharacter, idCharacter);

        public static void RaiseClaimAchievement(int points) => Log.Information($"{points} points for achievements");
    }
}
