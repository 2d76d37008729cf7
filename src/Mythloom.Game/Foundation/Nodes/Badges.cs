namespace Mythloom.Game.Foundation;

/// <summary>A red dot that one topic switches on and off.</summary>
[UnusedByGame]
public class BoolNoti(NotiType notiType) : Node
{
    IDisposable? _listening;

    protected override void OnWake() => _listening = DataNotiTrigger.RegisterValueChange(notiType, (_, data) => On = (bool)data!);

    protected override void OnDestroyed() => _listening?.Dispose();
}

/// <summary>Reads from the data of a topic whether a badge is shown.</summary>
public interface INotiParamReader
{
    NotiType NotiType { get; }

    bool Read(object? rawData);
}

/// <summary>A red dot that is shown while any of its topics has something to announce.</summary>
public class NotiObject(IReadOnlyList<NotiType> listNotiType, IReadOnlyList<INotiParamReader>? listNotiParam = null) : Node
{
    readonly Dictionary<NotiType, bool> currentData = listNotiType.ToDictionary(topic => topic, _ => false);
    readonly List<IDisposable> _listening = [];

    /// <summary>Whether any hero has a quest reward waiting; that topic carries no data of its own. Set by the heroes.</summary>
    [Joint]
    public static Func<bool> IsHeroQuestReady { get; set; } = null!;

    public void CheckNoti(NotiType type, object? data)
    {
        currentData[type] = type == NotiType.HeroQuestAvailable ? IsHeroQuestReady() : data is true;
        bool isNews = (listNotiParam ?? []).Any(reader => reader.NotiType == type && (currentData[type] = reader.Read(data)));
        // A node that is switched off before it wakes would never register its listeners.
        if (_listening.Count > 0) On = isNews || listNotiType.Any(topic => currentData[topic]);
    }

    protected override void OnWake()
    {
        foreach (var type in listNotiType) _listening.Add(DataNotiTrigger.RegisterValueChange(type, CheckNoti));
        foreach (var reader in listNotiParam ?? []) _listening.Add(DataNotiTrigger.RegisterValueChange(reader.NotiType, CheckNoti));
        On = currentData.ContainsValue(true);
    }

    protected override void OnDestroyed() => _listening.ForEach(topic => topic.Dispose());
}
