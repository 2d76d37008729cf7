using Newtonsoft.Json;

namespace Mythloom.Engine;

/// <summary>The authored files that lie beside the game. Paths are relative to their root and use '/'.</summary>
public static class ContentFiles
{
    /// <summary>Has a line for each file of published content: its size and its name.</summary>
    const string Sizes = "sizes.txt";

    public static string Root { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Whether the content was published. Nobody writes it then, so that a mistake in it means that it is damaged.</summary>
    public static bool IsPublished => Has(Sizes);

    public static bool Has(string path) => File.Exists(Path.Combine(Root, path));

    public static string ReadText(string path) => File.ReadAllText(Path.Combine(Root, path));

    /// <summary>Names without extension, in alphabetical order.</summary>
    public static string[] Names(string folder, string extension)
    {
        string place = Path.Combine(Root, folder);
        if (!Directory.Exists(place)) return [];
        return [.. Directory.EnumerateFiles(place, "*" + extension).Select(file => Path.GetFileNameWithoutExtension(file)!).Order(StringComparer.Ordinal)];
    }

    /// <summary>Finds what an interrupted copy of a published game left out or cut. A file may have grown: some tools write line ends of two letters.</summary>
    /// <exception cref="DamagedFileException" />
    public static void CheckSizes()
    {
        if (!IsPublished) return;
        foreach (string line in ReadText(Sizes).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.TrimEnd('\r').Split(' ', 2);
            FileInfo file = new(Path.Combine(Root, parts[^1]));
            if (!file.Exists || !long.TryParse(parts[0], out long size) || file.Length < size) throw new DamagedFileException(parts[^1]);
        }
    }

    /// <summary>Reads a file in which every field must be known, so that a typing error is found at once: the exception names file, field and line.</summary>
    public static T ReadJson<T>(string path)
    {
        string? field = null;
        var settings = new JsonSerializerSettings
        {
            Converters = ContentValues.All,
            MissingMemberHandling = MissingMemberHandling.Error,
            Error = (_, failure) => field ??= failure.ErrorContext.Path,
        };
        try
        {
            string text = ReadText(path);
            if (Learnt<T>.Is) return Read();
            // The first file of a kind takes longest, because its classes must be examined. Several threads would all do that, and hold each other up.
            lock (Learnt<T>.Gate)
            {
                var first = Read();
                Learnt<T>.Is = true;
                return first;
            }

            T Read() => JsonConvert.DeserializeObject<T>(text, settings) ?? throw new FormatException("the file is empty");
        }
        catch (Exception failure) when (failure is JsonException or FormatException)
        {
            throw new FormatException($"{path}, {(string.IsNullOrEmpty(field) ? "file" : field)}: {failure.Message}", failure);
        }
    }

    /// <summary>Creates something from a file that was read. If the content is wrong, the exception also names the file.</summary>
    public static T Naming<T>(string path, Func<T> make)
    {
        try
        {
            return make();
        }
        catch (FormatException failure)
        {
            throw new FormatException($"{path}, {failure.Message}", failure);
        }
    }

    static class Learnt<T>
    {
        public static readonly Lock Gate = new();
        public static volatile bool Is;
    }
}
