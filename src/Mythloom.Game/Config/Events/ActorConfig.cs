namespace Mythloom.Game.Config;

/// <summary>The cast of the dialogues.</summary>
public sealed class ActorConfig : KeyedTable<ActorConfigRecord>
{
    /// <summary>Raised when the actors were loaded.</summary>
    [UnusedByGame]
    public static event Action<List<ActorConfigRecord>>? OnChangeActorConfig;

    public override string KeyCompare => nameof(ActorConfigRecord.id);

    public override void ImportDataUsingJsonReader(string textData)
    {
        base.ImportDataUsingJsonReader(textData);
        OnChangeActorConfig?.Invoke(records);
    }
}
