using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The pattern behind a card's picture: holes in several layers, whose shape distinguishes the classes of one colour.</summary>
/// <param name="Repeats">How many times the motif is repeated around the hole, clockwise from the top.</param>
/// <param name="Twist">Rotation of each layer against the previous one, as a share of one motif.</param>
/// <param name="Motif">Points as shares of the motif's angle and of the radius.</param>
sealed record ClassHole(int Repeats, float Twist, params (float Along, float Reach, bool IsSharp)[] Motif)
{
    const bool Sharp = true, Soft = false;

    /// <summary>Horizontal and vertical scale, because the pictures are wider than high.</summary>
    const float Wide = 1.14f, High = .96f;

    static readonly Dictionary<int, ClassHole> ByClass = new()
    {
        [101] = new(11, .5f, (0, .9f, Sharp), (.6f, 1.14f, Soft), (1.35f, 1.28f, Sharp)), // swept feathers
        [102] = new(3, 0, (0, .82f, Soft), (.5f, 1.6f, Sharp)), // a pointed face
        [103] = new(7, .25f, (0, 1.22f, Soft), (.5f, .9f, Soft)), // coils
        [104] = new(8, 0, (0, 1.06f, Soft)), // the full moon
        [201] = new(4, 0, (.25f, 1.02f, Sharp), (.5f, 1.3f, Sharp), (.75f, 1.02f, Sharp)), // a square shield
        [202] = new(15, .5f, (0, 1.34f, Sharp), (.5f, .86f, Sharp)), // fangs
        [203] = new(8, .5f, (0, .94f, Sharp), (.06f, 1.2f, Sharp), (.44f, 1.2f, Sharp), (.5f, .94f, Sharp)), // a cog
        [204] = new(18, .5f, (0, 1, Sharp), (.25f, 1.1f, Soft), (.75f, 1.1f, Soft)), // a studded rim
        [301] = new(6, 0, (0, 1.5f, Sharp), (.2f, 1.02f, Sharp), (.33f, 1.14f, Sharp), (.5f, .84f, Sharp), (.67f, 1.14f, Sharp), (.8f, 1.02f, Sharp)), // ice
        [302] = new(7, .4f, (0, .9f, Sharp), (.2f, 1.14f, Soft), (.5f, 1.22f, Soft), (.8f, 1.14f, Soft)), // clouds
        [303] = new(4, 0, (0, 1.36f, Sharp)), // a cut glass
        [304] = new(12, .5f, (0, .96f, Sharp), (.4f, 1.1f, Soft), (.8f, 1.36f, Sharp), (.82f, 1.12f, Soft)), // flames
        [401] = new(8, 0, (0, 1.06f, Soft)), // ripples
        [402] = new(9, .5f, (0, .88f, Soft), (.25f, 1.14f, Soft), (.5f, 1.26f, Soft), (.75f, 1.14f, Soft)), // the lobes of a leaf
        [403] = new(6, 0, (.5f, 1.14f, Sharp)), // a cell
        [404] = new(8, .5f, (0, 1.42f, Sharp), (.5f, .9f, Sharp)), // a star
    };

    /// <summary>Null for cards without a class.</summary>
    public static ClassHole? Of(int classId) => ByClass.GetValueOrDefault(classId);

    public SKPath Outline(float radius, int sheet)
    {
        var points = (from repeat in Enumerable.Range(0, Repeats)
                      from point in Motif
                      let angle = MathF.Tau * (repeat + point.Along + Twist * sheet) / Repeats
                      let reach = radius * point.Reach
                      select (Place: new SKPoint(reach * Wide * MathF.Sin(angle), -reach * High * MathF.Cos(angle)), point.IsSharp)).ToList();
        return Outlines.Smooth([.. points.Select(point => point.Place)], [.. points.Select(point => point.IsSharp)]);
    }
}
