namespace Mythloom.Screens.Lessons;

/// <summary>One step for the overlay. Targets are looked up when the step becomes visible, because their screen may still be opening.</summary>
public sealed class TutorialOverlayDemoParam
{
    /// <summary>Finds the element to highlight. Called again for each further text.</summary>
    public Func<Node?>? cloneObject;

    /// <summary>Finds the element to click. If null, a dialogue step uses the highlighted element and any other step accepts a click anywhere.</summary>
    public Func<Node?>? areaClick;

    public string stepKey = "";

    public Action? onStart;

    /// <summary>Called after the player's click.</summary>
    public Action? callback;

    /// <summary>Called instead of <see cref="callback"/> when the player skips the tutorial, or when the target no longer exists.</summary>
    public Action? onLeft;

    public TutorialLineType type;

    /// <summary>Scales the clickable area.</summary>
    public float maskSizeMul = 1;

    /// <summary>Draws a frame around the highlighted element.</summary>
    public bool isHightlighObjectCloned;

    public bool isAllowToFreeClick;

    /// <summary>Leaves a hole in the dark layer for the target, instead of drawing the target again above it.</summary>
    public bool isUsingMask;

    [UnusedByGame]
    public static TutorialOverlayDemoParam Create(TutorialLineType type, Node? areaClick, string stepKey, Action? onStart, Action? callback) =>
        new() { type = type, areaClick = areaClick is null ? null : () => areaClick, stepKey = stepKey, onStart = onStart, callback = callback };
}
