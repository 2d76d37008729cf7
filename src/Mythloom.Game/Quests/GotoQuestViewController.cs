using Mythloom.Game.Config;

namespace Mythloom.Game.Quests;

/// <summary>Leads from a quest to the place where the player can make progress with it. Screens register how to open each kind of place.</summary>
public sealed class GotoQuestViewController
{
    readonly Dictionary<(SingleGotoViewType Type, object Screen), Action<List<int>>> dicOnValueChange = [];

    public static GotoQuestViewController instance { get; } = new();

    /// <summary>A screen that registers again replaces its own earlier listener.</summary>
    /// <param name="listener">Called with the numbers of the link.</param>
    /// <param name="screen">Identifies the screen; by default the type of the object that listens.</param>
    public void RegisterValueChange(SingleGotoViewType s, Action<List<int>> listener, object? screen = null) =>
        dicOnValueChange[(s, screen ?? listener.Target?.GetType() ?? listener.Method.DeclaringType!)] = listener;

    public void GotoView(SingleGotoViewData gotoData)
    {
        foreach (var ((type, _), listener) in dicOnValueChange.ToArray())
            if (type == gotoData.type) listener(gotoData.listParam);
    }
}
