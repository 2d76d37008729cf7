namespace Mythloom.Game.Config;

/// <summary>The tutorials.</summary>
public sealed class ConfigTutorial : KeyedTable<TutorialRecord>
{
    public override string KeyCompare => nameof(TutorialRecord.id);
}
