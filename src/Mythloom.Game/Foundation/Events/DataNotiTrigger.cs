namespace Mythloom.Game.Foundation;

/// <summary>Notifies the red dots on buttons and tabs whether there is something to do. A notification without a listener is lost.</summary>
public static class DataNotiTrigger
{
    static readonly Dictionary<NotiType, GameEvent<NotiType, object?>> dicOnValueChange = [];

    /// <summary>Listens until it is removed or the handle is disposed.</summary>
    public static IDisposable RegisterValueChange(NotiType type, Action<NotiType, object?> delegateDataChange)
    {
        if (!dicOnValueChange.TryGetValue(type, out var change)) dicOnValueChange[type] = change = new();
        return change.Subscribe(delegateDataChange);
    }

    [UnusedByGame]
    public static void UnRegisterValueChange(NotiType s, Action<NotiType, object?> delegateDataChange) =>
        dicOnValueChange.GetValueOrDefault(s)?.Remove(delegateDataChange);

    public static void TriggerEventData(NotiType type, object? data) => dicOnValueChange.GetValueOrDefault(type)?.Raise(type, data);
}
