using System.Numerics;

namespace Mythloom.Screens.Library;

static class Margins
{
    /// <summary>Makes the node fill its parent except for these margins.</summary>
    public static T Inset<T>(this T node, float left, float top, float right, float bottom) where T : Node
    {
        (node.Fill, node.Pivot) = (true, Anchor.Centre);
        (node.SizeOffset, node.Place) = (new Vector2(-left - right, -top - bottom), new Vector2(left - right, bottom - top) / 2);
        return node;
    }
}
