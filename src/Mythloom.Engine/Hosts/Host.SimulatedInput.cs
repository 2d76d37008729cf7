using System.Numerics;

namespace Mythloom.Engine;

/// <summary>Simulated input for a test or a benchmark. Every call runs the frames that its gesture takes.</summary>
public partial class Host
{
    public const double StepSeconds = 1 / 60.0;

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++) RunNextFrame();
    }

    public void Run(double seconds) => Step((int)Math.Ceiling(seconds / StepSeconds - 0.001));

    /// <summary>Runs frames until the condition holds.</summary>
    /// <exception cref="TimeoutException">It was not true within <paramref name="atMost"/> seconds of game.</exception>
    public void RunUntil(Func<bool> condition, double atMost = 10)
    {
        for (double passed = 0; !condition(); passed += StepSeconds)
        {
            if (passed >= atMost) throw new TimeoutException($"Not within {atMost} s.");
            Step();
        }
    }

    /// <summary>Whether a press on the middle of a node would currently reach it, and be answered.</summary>
    [UnusedByGame]
    public bool CanPress(Node node) => IsInReach(node) && !ClickJudge.IsNew(node, node is IClickHandler { IsHarmless: true });

    /// <summary>Whether a press on the middle of a node would currently reach it.</summary>
    [UnusedByGame]
    public bool IsInReach(Node node)
    {
        if (!node.Active || !node.Usable) return false;
        var (bottomLeft, _, topRight, _) = node.ScreenCorners;
        var middle = (bottomLeft + topRight) / 2;
        return Stage.Root.Covers(middle) && node.Holds(Stage.Root.FindHit(middle));
    }

    /// <summary>Moves the pointer to the spot.</summary>
    public void Hover(Spot spot)
    {
        Pointer.Move(spot.Find());
        Step();
    }

    /// <summary>Presses and holds until <see cref="Release"/>.</summary>
    public void Press(Spot spot)
    {
        Pointer.Move(spot.Find());
        Pointer.Press();
        Step();
    }

    public void Release()
    {
        Pointer.Release();
        Step();
    }

    /// <param name="hold">Seconds between press and release; by default they are in two successive frames.</param>
    public void Tap(Spot spot, double hold = 0)
    {
        Press(spot);
        Run(hold);
        Release();
    }

    /// <summary>Presses, moves and releases.</summary>
    public void Drag(Spot from, Spot to, double seconds = 0.2)
    {
        Vector2 start = from.Find(), end = to.Find(mayBeCovered: true);
        Press(start);
        int frames = Math.Max(1, (int)Math.Round(seconds / StepSeconds));
        for (int i = 1; i <= frames; i++) Hover(Vector2.Lerp(start, end, (float)i / frames));
        Release();
    }

    /// <summary>Turns the wheel; up is positive.</summary>
    [UnusedByGame]
    public void Wheel(Spot spot, float steps)
    {
        Pointer.Move(spot.Find());
        Pointer.Wheel(new(0, steps));
        Step();
    }

    /// <summary>Types into the field that has the keyboard focus.</summary>
    [UnusedByGame]
    public void Type(string text)
    {
        Keyboard.Type(text);
        Step();
    }

    [UnusedByGame]
    public void Press(Key key, bool shift = false, bool command = false)
    {
        Keyboard.Press(new(key, shift, command));
        Step();
    }

    protected virtual void RunNextFrame() => RunFrame(StepSeconds, DateTime.UtcNow);
}
