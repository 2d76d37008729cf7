using System.Collections.Concurrent;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// All pictures that tables and rules ask for by name. "content/pictures" says what each name is; nothing is painted before it is drawn.
/// Main thread only, but for sprites.
/// </summary>
public static class Pictures
{
    static readonly ReadOnce<PictureIndex> All = new(static () => new(Log.Error));

    static PictureIndex Index => All.Value;

    /// <summary>Reads the names, on any thread.</summary>
    public static void Prepare() => _ = Index;

    /// <summary>Whether a name is known: a path, or only its last part, with or without ".png", or "sheet[name]".</summary>
    [UnusedByGame]
    public static bool Has(string name) => Index.Find(name) is { } entry && entry != PictureEntry.Missing;

    /// <summary>The picture of a name, the same object each time. None, and logged once, when the name is unknown.</summary>
    public static Artwork? Find(string name)
    {
        if (Index.Find(name) is { } entry) return entry.Artwork;
        Log.Warning($"There is no picture {name}");
        Index.Add(name, PictureEntry.Missing);
        return null;
    }

    /// <summary>A picture for use in texts, null if there is none.</summary>
    internal static ITextSprite? FindSprite(string name) => Index.Find(name)?.Artwork switch
    {
        FlatPicture { Colour: var colour, Shape.Icon: { } icon } when colour == SKColors.White => new IconSprite(icon),
        { } artwork => new PictureSprite(artwork),
        _ => null,
    };

    /// <summary>Names of the pictures that lie in a folder, without the folder.</summary>
    public static IReadOnlyList<string> InFolder(string folder) => Index.InFolder(folder.TrimEnd('/'));

    /// <summary>Names of the pictures that carry a label.</summary>
    public static IReadOnlyList<string> Labelled(string label) => Index.Labelled(label);

    /// <summary>What is wrong with the files, each with its file, line and column.</summary>
    [UnusedByGame]
    public static IReadOnlyList<string> Check()
    {
        var mistakes = new List<string>();
        _ = new PictureIndex(mistakes.Add);
        return mistakes;
    }
}

/// <summary>The names of all picture files.</summary>
sealed class PictureIndex
{
    const string Files = "pictures/", Suffix = ".png";

    readonly ConcurrentDictionary<string, PictureEntry> _names = [];
    readonly Dictionary<string, List<string>> _folders = [], _labels = [];

    public PictureIndex(Action<string> complain)
    {
        foreach (string file in ContentFiles.Names(Files, ".txt"))
            foreach (var entry in PictureFile.Read($"{Files}{file}.txt", complain))
            {
                string path = entry.Folder.Length > 0 ? $"{entry.Folder}/{entry.Name}" : entry.Name;
                if (!_names.TryAdd(path, entry) && _names[path].Folder == entry.Folder) complain($"{entry.Place}: {path} stands there twice");
                // A name without its folder finds the first picture that has it; the others are found by their path.
                _names.TryAdd(entry.Name, entry);
                Add(_folders, entry.Folder, entry.Name);
                foreach (string label in entry.Labels) Add(_labels, label, entry.Name);
            }
    }

    public PictureEntry? Find(string name) => _names.GetValueOrDefault(Normal(name));

    public void Add(string name, PictureEntry entry) => _names[Normal(name)] = entry;

    public IReadOnlyList<string> InFolder(string folder) => _folders.GetValueOrDefault(folder) ?? [];

    public IReadOnlyList<string> Labelled(string label) => _labels.GetValueOrDefault(label) ?? [];

    static string Normal(string name)
    {
        if (name.EndsWith(']')) name = name[..^1].Replace('[', '/');
        return name.EndsWith(Suffix, StringComparison.Ordinal) ? name[..^Suffix.Length] : name;
    }

    static void Add(Dictionary<string, List<string>> lists, string key, string name)
    {
        if (!lists.TryGetValue(key, out var names)) lists[key] = names = [];
        names.Add(name);
    }
}

/// <summary>A name and how to create its picture. The place is its position in the files, for messages.</summary>
sealed class PictureEntry(string folder, string name, string[] labels, string place, Func<Artwork?> make)
{
    public static readonly PictureEntry Missing = new("", "", [], "", () => null);

    readonly Lazy<Artwork?> _artwork = new(make);

    public string Folder => folder;

    public string Name => name;

    public string[] Labels => labels;

    public string Place => place;

    public Artwork? Artwork => _artwork.Value;
}

/// <summary>A picture that stands in a text and keeps its own colours.</summary>
sealed class PictureSprite(Artwork artwork) : ITextSprite
{
    [ThreadStatic] static SKPaint? _paint;

    public float Aspect => artwork.Box.Width / artwork.Box.Height;

    public void Draw(SKCanvas canvas, SKRect box, SKColor text)
    {
        var paint = _paint ??= new();
        paint.Color = SKColors.White.WithAlpha(text.Alpha);
        int saved = canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / artwork.Box.Width, box.Height / artwork.Box.Height);
        canvas.Translate(-artwork.Box.Left, -artwork.Box.Top);
        artwork.Draw(canvas, paint);
        canvas.RestoreToCount(saved);
    }
}
