using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Thoth's lesson without a question, for the maps that tell a story.</summary>
public sealed class BlessingOfKnowledgeStoryEvent : SkillLessonEvent
{
    public override StageEventType Type => StageEventType.BlessingOfKnowledgeStory;

    protected override string Opening => Lesson;

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.blessingOfKnowledgeData = new() { listSkill = DrawNewSkills() };
}
