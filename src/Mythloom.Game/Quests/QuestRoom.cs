namespace Mythloom.Game.Quests;

/// <summary>Where the quests take part in the life of a save.</summary>
static class QuestRoom
{
    /// <summary>Goes with the save for which it was made, and takes that save's quests along.</summary>
    internal sealed class Farewell : IDisposable
    {
        public void Dispose()
        {
            QuestnAchievementController.instance.Unload();
            HeroQuestController.instance.Unload();
            CampaignQuestController.instance.Dispose();
        }
    }
}
