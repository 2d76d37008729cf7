using System.Numerics;

namespace Mythloom.Game.Foundation;

/// <summary>Tests whether the pointer is over parts of the screen, and places markers for what lies outside.</summary>
public static class UICustomExtension
{
    /// <summary>In pixels, of the window as it is now.</summary>
    public static Vector2 HalfScreen => Stage.PixelSize / 2;

    /// <summary>The layer of the world. Its place and scale are those from which the stage is seen.</summary>
    [UnusedByGame]
    public static Node MainCam => Layers.World();

    /// <summary>The lower left corner of the node and its size, in pixels.</summary>
    [UnusedByGame]
    public static (Vector2 Place, Vector2 Size) GetGlobalPosition(this Node element)
    {
        var corners = element.ScreenCorners;
        return (corners.BottomLeft, corners.TopRight - corners.BottomLeft);
    }

    /// <summary>Whether the pressed pointer is over the node. Its left and lower edges belong to it, the others don't.</summary>
    public static bool IsMouseOverUI(this Node element) => IsMouseOverUI(element, InputController.mousePosition);

    /// <param name="element">In any layer, the world's included.</param>
    /// <param name="input">In pixels.</param>
    public static bool IsMouseOverUI(this Node element, Vector2 input) => element.Covers(input);

    /// <inheritdoc cref="IsMouseOverUI(Node)"/>
    [UnusedByGame]
    public static bool IsMouseOverUIWorldSpace(this Node element) => IsMouseOverUI(element);

    /// <inheritdoc cref="IsMouseOverUI(Node, Vector2)"/>
    [UnusedByGame]
    public static bool IsMouseOverUIWorldSpace(this Node element, Vector2 input) => IsMouseOverUI(element, input);

    /// <summary>Changes the pivot without moving the node.</summary>
    [UnusedByGame]
    public static void SetPivot(this Node? target, Vector2 pivot)
    {
        if (target is { Alive: true }) target.Pivot = pivot;
    }

    /// <summary>Finds the place at the border for a marker that points to a place of the world outside the window; false if that place is visible.</summary>
    [UnusedByGame]
    public static bool UIScreenIndicator(Vector2 world, float margin, out Vector2 posOnScreen)
    {
        // A place just outside still counts as visible.
        const float tolerance = 50;
        posOnScreen = Layers.WorldToPixels(world);
        var size = Stage.PixelSize;
        if (posOnScreen is { X: >= 0, Y: >= 0 } && posOnScreen.X <= size.X + tolerance && posOnScreen.Y <= size.Y + tolerance) return false;

        var way = posOnScreen - HalfScreen;
        var reach = HalfScreen / Vector2.Max(Vector2.Abs(way), new(0.01f));
        posOnScreen = Vector2.Clamp(HalfScreen + way * MathF.Min(reach.X, reach.Y), new(margin), size - new Vector2(margin));
        return true;
    }
}
