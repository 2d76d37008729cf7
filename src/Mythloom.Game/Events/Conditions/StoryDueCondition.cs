using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>
/// Spreads stories evenly over a loop: true when fewer meetings have happened or are pending than the stage calls for, and the last one was some
/// stages ago.
/// </summary>
sealed class StoryDueCondition : WorldCondition
{
    const string MetKey = "storiesMet", NextKey = "storiesFrom";
    const int AtTheStart = 3, StagesForOneMore = 13, LeastStagesBetween = 3;

    /// <summary>Meetings that will still come: follow-ups in the pool, and quests that lead to one.</summary>
    static int Promised =>
        DataAPIController.GetData<List<SpecialEventData>>(DataPath.CURRENT_SPECIAL_EVENT_POOL)
            .Count(entry => SpecialEventCollection.instance.GetSpecialEvent(entry.key)?.IsRoot() == false)
        + WorldInformation.instance!.worldQuestManager.Quests.Count(quest => quest.QuestStatus == QuestStatus.Active);

    /// <summary>Called when a special event begins on this stage.</summary>
    public static void CountMeeting()
    {
        Write(MetKey, Read(MetKey) + 1);
        Write(NextKey, WorldInformation.LocalStage + LeastStagesBetween);
    }

    public override bool IsMet() =>
        WorldInformation.LocalStage is var stage && stage >= Read(NextKey) && Read(MetKey) + Promised < AtTheStart + stage / StagesForOneMore;

    static int Read(string key) => (int)DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, key);

    static void Write(string key, float value) => DataAPIController.SetData(value, DataPath.WORLD_INFO_CACHE_DATA, key);
}
