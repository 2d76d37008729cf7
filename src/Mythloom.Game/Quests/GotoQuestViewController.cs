using Mythloom.Game.Config;

namespace Mythloom.Game.Quests;

/// <summary>Leads from a quest to the place where the player can get on with it. Screens say for each kind of place how to get there.</summary>
public sealed class GotoQuestViewController
{
    readonly Dictionary<(SingleGotoViewType Type, object Screen), Action<List<int>>> dicOnValueChange = [];

    public static GotoQuestViewController instance { get; } = new();

    /// <summary>A screen that registers again takes the place of its own earlier way.</summary>
    /// <param name="listener">Gets the numbers of the link.</param>
    /// <param name="screen">Who registers; by default the kind of object that listens.</param>
    public void RegisterValueChange(SingleGotoViewType s, Action<List<int>> listener, object? screen = null) =>
        dicOnValueChange[(s, screen ?? listener.Target?.GetType() ?? listener.Method.DeclaringType!)] = listener;

    public void GotoView(SingleGotoViewData gotoData)
    {
        foreach (var ((type, _), listener) in dicOnValueChange.ToArray())
            if (type == gotoData.type) listener(gotoData.listParam);
    }
}
