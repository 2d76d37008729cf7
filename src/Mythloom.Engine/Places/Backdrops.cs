using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The places of "content/places", read when first asked for.</summary>
public static class Backdrops
{
    const string Folder = "places/";

    static readonly ContentShelf<Backdrop> Shelf = new(Folder, "place", Read);
    static readonly ReadOnce<Dictionary<string, string>> Windows = new(() => ContentFiles.ReadJson<Dictionary<string, string>>(Folder + "parts/windows.json"));

    static readonly ReadOnce<Dictionary<string, BackdropFile.Thing>> Things =
        new(() => ContentFiles.ReadJson<Dictionary<string, BackdropFile.Thing>>(Folder + "parts/things.json"));

    [UnusedByGame]
    public static IReadOnlyList<string> Names => Shelf.Names;

    /// <summary>Always returns the same object for a name. Null, and logged once, if there is no such place or its file is wrong.</summary>
    public static Backdrop? Find(string id) => Shelf.Find(id);

    /// <summary>
    /// The outline of a thing that stands in places, feet at 0,0, and of its lit holes. Creates new paths for each caller. Any thread may call it.
    /// </summary>
    public static (SKPath Paper, SKPath Lit) Thing(string name)
    {
        var thing = Things.Value[name];
        var paper = Outlines.Melt([.. ShapeText.ReadAll(thing.Paper)]);
        return (thing.Hole is null ? paper : paper.Without(Outlines.Melt([.. ShapeText.ReadAll(thing.Hole)])), Outlines.Join(ShapeText.ReadAll(thing.Lit)));
    }

    public static void ReleaseUnused() => Shelf.ReleaseUnused();

    /// <summary>Throws an exception that names the file and the field if something is wrong with it.</summary>
    public static Backdrop Read(string id)
    {
        string path = $"{Folder}{id}.json";
        var file = ContentFiles.ReadJson<BackdropFile>(path);
        return ContentFiles.Naming(path, () => new Backdrop(id, file, Windows.Value, Things.Value));
    }
}
