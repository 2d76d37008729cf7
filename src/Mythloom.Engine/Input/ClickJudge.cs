using System.Numerics;

namespace Mythloom.Engine;

/// <summary>
/// Decides whether a press was meant for what lies under the pointer. It was not if that has only just appeared there, or if the press is the second half of a
/// double click on something else.
/// </summary>
public static class ClickJudge
{
    /// <summary>Seconds that a player needs to react. What changed more recently was not what a press was meant for.</summary>
    public const double Reaction = .4;

    /// <summary>What has opened, closed or changed, as long as a player can't have reacted.</summary>
    static readonly List<(Node Screen, bool IsOpening, double Time)> Changes = [];

    /// <summary>The last press that was meant, and what for.</summary>
    static (Node? Target, object? Subject, Vector2 Place, double Time) _meant;

    /// <summary>Time of the last press on something that can be clicked, whether it was meant or not.</summary>
    static double _lastPress;

    /// <summary>The player goes on pressing the same node after a double click, so each press is meant.</summary>
    static bool _isSeries;

    /// <summary>
    /// To be called before a screen opens, when it shows something else, and when it begins to close. What it shows or uncovers takes no press until the player
    /// can have seen it.
    /// </summary>
    public static void OnChanged(Node screen)
    {
        Changes.RemoveAll(change => change.Screen == screen);
        // A part of a screen that closes may go later than the rest. What a screen that opens brings later is as new as itself.
        if (!Changes.Exists(change => !change.IsOpening && change.Screen.Holds(screen))) Changes.Add((screen, !screen.Active, Clock.RealTime));
    }

    internal static void Reset()
    {
        Changes.Clear();
        (_meant, _lastPress, _isSeries) = (default, 0, false);
    }

    /// <summary>To be called in each frame.</summary>
    internal static void ForgetOldChanges() => Changes.RemoveAll(static change => !IsRecent(change.Time));

    /// <summary>The last press became a drag, so no press can be its second half.</summary>
    internal static void ForgetPress() => _meant = default;

    /// <summary>To be called once for each press on something that can be clicked.</summary>
    internal static bool IsMeant(IClickHandler target, Vector2 place)
    {
        var node = (Node)target;
        bool isSame = Equals(target.Subject, _meant.Subject);
        _isSeries = isSame && node == _meant.Target && IsRecent(_lastPress) && (_isSeries || !IsRecent(_meant.Time));
        _lastPress = Clock.RealTime;
        bool isOther = target.TakesDoubleClickAsOne && !_isSeries || !target.IsHarmless && !isSame;
        if (IsNew(node, target.IsHarmless) || isOther && IsSecondHalf(node, place)) return false;
        _meant = (node, target.Subject, place, Clock.RealTime);
        return true;
    }

    /// <summary>
    /// Whether a screen that has just changed shows this node, or has covered it until now. Only a screen that opens refuses harmless clicks too.
    /// </summary>
    internal static bool IsNew(Node target, bool isHarmless) => Changes.Exists(change => change.Screen.Active
        ? change.Screen.Holds(target) && (change.IsOpening || !isHarmless)
        : !isHarmless && !Spot.LiesOver(target, change.Screen));

    /// <summary>Whether the node's screen has changed during the press, so that the click would be for something else.</summary>
    internal static bool HasChanged(IClickHandler target, Touch press) => Changes.Exists(change =>
        change.Time >= press.StartTime && change.Screen.Active && change.Screen.Holds((Node)target) && !target.IsHarmless);

    /// <summary>Whether this may be the second half of a double click, on the same node or at the same place.</summary>
    static bool IsSecondHalf(Node target, Vector2 place) =>
        _meant.Target != null && IsRecent(_meant.Time) && (target == _meant.Target || Pointer.IsNear(_meant.Place, place));

    static bool IsRecent(double time) => Clock.RealTime - time < Reaction;
}
