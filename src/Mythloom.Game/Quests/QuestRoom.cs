using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>The steps of the quests when a save is created, loaded or closed.</summary>
static class QuestRoom
{
    /// <summary>Disposed together with the save for which it was created, and then removes that save's quests.</summary>
    internal sealed class QuestUnloader : ISessionMemory, IDisposable
    {
        public void OnBattleUndone()
        {
            // Quests restore their own progress.
        }

        public void Dispose()
        {
            QuestnAchievementController.instance.Unload();
            HeroQuestController.instance.Unload();
            CampaignQuestController.instance.Dispose();
        }
    }
}
