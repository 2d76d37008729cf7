using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>Where the quests take part in the life of a save.</summary>
static class QuestRoom
{
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "The library is the game.")]
    internal static void Join()
    {
        QuestRules.CounterKey = static row => Task.GetTaskCollectionDataKey(row.taskType, [.. row.listParams]);
        QuestRules.ReadCounter = static (counters, row) => QuestUltility.GetOrCreateCacheDataCollection(counters, row.taskType, [.. row.listParams]);
        QuestRules.IsMet = QuestCondition.IsPass;
        SaveEntry.Join(EntryPlace.HeroQuests, static () => HeroQuestController.instance.Load());
        SaveEntry.Join(EntryPlace.Quests, static () => QuestnAchievementController.instance.Load());
        SaveSteps.NewSave.Join(NewSavePlace.DungeonPass, DungeonPassAPI.Check);
        SaveSteps.TreeCheck.Join(TreeCheckPlace.DungeonPass, DungeonPassAPI.Check);
        DataAPIController.OnSavingIntoDevice += static () => QuestnAchievementController.instance.ManuallySave();
        DataAPIController.OnTempDataSettled += static isKept =>
        {
            if (isKept) QuestnAchievementController.instance.ApplyCacheData();
            else QuestnAchievementController.instance.DiscardData();
        };
    }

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
