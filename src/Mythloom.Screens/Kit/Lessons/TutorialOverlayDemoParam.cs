namespace Mythloom.Screens.Lessons;

/// <summary>One step as the overlay shows it. Targets are asked for when the step becomes visible, because their screen may still be opening.</summary>
public sealed class TutorialOverlayDemoParam
{
    /// <summary>What is lit. It is asked for again at each further line.</summary>
    public Func<Node?>? cloneObject;

    /// <summary>What must be pressed. Without one, a dialogue step uses what is lit and any other step takes a press anywhere.</summary>
    public Func<Node?>? areaClick;

    public string stepKey = "";

    public Action? onStart;

    /// <summary>Runs when the player has pressed.</summary>
    public Action? callback;

    /// <summary>Runs instead of <see cref="callback"/> when the player skips the tutorial, or when the target has gone.</summary>
    public Action? onLeft;

    public TutorialLineType type;

    /// <summary>Scales the area that takes the press.</summary>
    public float maskSizeMul = 1;

    /// <summary>Puts a frame around what is lit.</summary>
    public bool isHightlighObjectCloned;

    public bool isAllowToFreeClick;

    /// <summary>Cuts the target out of the dark layer, instead of drawing it again above.</summary>
    public bool isUsingMask;

    public static TutorialOverlayDemoParam Create(TutorialLineType type, Node? areaClick, string stepKey, Action? onStart, Action? callback) =>
        new() { type = type, areaClick = areaClick is null ? null : () => areaClick, stepKey = stepKey, onStart = onStart, callback = callback };
}
