namespace Mythloom.Game.Config;

/// <summary>The conversations of tutorials.</summary>
public sealed class ConfigTutorialConversation : KeyedTable<TutorialConversationRecord>
{
    public override string KeyCompare => nameof(TutorialConversationRecord.id);

    public TutorialConversationRecord? GetRecordByStepKey(string stepKey) => records.Find(record => record.stepKey == stepKey);
}
