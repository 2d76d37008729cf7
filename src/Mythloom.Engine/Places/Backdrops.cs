using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The places of "content/places", read when first asked for.</summary>
public static class Backdrops
{
    const string Folder = "places/";

    static readonly ContentShelf<Backdrop> Shelf = new(Folder, "place", Read);
    static readonly Lazy<Dictionary<string, string>> Windows = new(() => ContentFiles.ReadJson<Dictionary<string, string>>(Folder + "parts/windows.json"));

    static readonly Lazy<Dictionary<string, BackdropFile.Thing>> Things =
        new(() => ContentFiles.ReadJson<Dictionary<string, BackdropFile.Thing>>(Folder + "parts/things.json"));

    public static IReadOnlyList<string> Names => Shelf.Names;

    /// <summary>One object per name. None, and logged once, when there is no such place or its file is wrong.</summary>
    public static Backdrop? Find(string id) => Shelf.Find(id);

    /// <summary>The outline of a thing that stands in places, feet at 0,0, and of its lit holes. Made anew for each caller, on any thread.</summary>
    public static (SKPath Paper, SKPath Lit) Thing(string name)
    {
        var thing = Things.Value[name];
        var paper = Outlines.Melt([.. ShapeText.ReadAll(thing.Paper)]);
        return (thing.Hole is null ? paper : paper.Without(Outlines.Melt([.. ShapeText.ReadAll(thing.Hole)])), Outlines.Join(ShapeText.ReadAll(thing.Lit)));
    }

    public static void ReleaseUnused() => Shelf.ReleaseUnused();

    /// <summary>Throws what is wrong with the file, naming the file and the field.</summary>
    public static Backdrop Read(string id)
    {
        string path = $"{Folder}{id}.json";
        var file = ContentFiles.ReadJson<BackdropFile>(path);
        return ContentFiles.Naming(path, () => new Backdrop(id, file, Windows.Value, Things.Value));
    }
}
