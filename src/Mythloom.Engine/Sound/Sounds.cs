using Mythloom.Engine.Synth;

namespace Mythloom.Engine;

/// <summary>All sounds by name, read from the texts under "sounds". A missing one is silent and logged once.</summary>
public static class Sounds
{
    /// <summary>Rendered pieces that stay in memory: the one that plays, and the one that it interrupted or that will probably follow.</summary>
    const int KeptPieces = 2;

    /// <summary>Rendering a piece takes 15 MB, so only one is rendered at a time.</summary>
    static readonly Lock OnePieceAtATime = new();

    static readonly List<Clip> LatestPieces = [];
    static readonly HashSet<string> Missing = [];
    static readonly Dictionary<string, int> LatestTake = [];
    static readonly Lazy<Dictionary<string, Timbre>> Palette = new(static () => ReadPalette(Log.Error));
    static readonly Lazy<Dictionary<string, Clip[]>> AllCues = new(static () => ReadCues(Palette.Value, Log.Error));

    /// <summary>Each is read when it is first asked for, because all of them together take a tenth of a second.</summary>
    static readonly Lazy<Dictionary<string, Lazy<Clip?>>> AllPieces = new(static () => PieceNames.ToDictionary(
        static name => name, static name => new Lazy<Clip?>(() => ReadPiece(name, Palette.Value, Log.Error))));

    public static IEnumerable<string> CueNames => Cues.Keys;

    public static IEnumerable<string> MusicNames => Pieces.Keys;

    static Dictionary<string, Clip[]> Cues => AllCues.Value;

    static Dictionary<string, Lazy<Clip?>> Pieces => AllPieces.Value;

    static IEnumerable<string> PieceNames => ContentFiles.Names("sounds/music", ".txt");

    /// <summary>The versions of a short sound; an empty list if the name is unknown.</summary>
    public static IReadOnlyList<Clip> Cue(string name) => Find(Cues, name) ?? [];

    public static Clip? Music(string name)
    {
        if (Find(Pieces, name)?.Value is not { } piece) return null;
        LatestPieces.Remove(piece);
        LatestPieces.Add(piece);
        ReleaseOldPieces();
        return piece;
    }

    /// <summary>Plays a short sound once, choosing another version than the last time.</summary>
    public static void Play(string name)
    {
        var takes = Cue(name);
        if (takes.Count == 0) return;
        int take = LatestTake.TryGetValue(name, out int last) && takes.Count > 1 ? (last + 1 + Chance.Looks.Next(takes.Count - 1)) % takes.Count : 0;
        LatestTake[name] = take;
        new SoundSource { Clip = takes[take] }.Play();
    }

    /// <summary>Reads all texts of sounds again and returns their mistakes with file, line and column.</summary>
    [UnusedByGame]
    public static IEnumerable<string> Check()
    {
        var mistakes = new List<string>();
        var palette = ReadPalette(mistakes.Add);
        ReadCues(palette, mistakes.Add);
        foreach (string name in PieceNames) ReadPiece(name, palette, mistakes.Add);
        return mistakes;
    }

    /// <summary>Reads the short sounds and a piece of music, so that no frame has to. Any thread may call it.</summary>
    public static void ReadAhead(string piece)
    {
        _ = Cues;
        _ = Pieces.GetValueOrDefault(piece)?.Value;
    }

    /// <summary>Reads all sounds in the background, and renders the short ones one after the other, so that they play without delay.</summary>
    public static void Prepare()
    {
        bool isHeard = Mixer.HasSpeakers;
        SpareCores.Run("Sounds", ReadAndRender, isLowPriority: true, isPatient: true);

        void ReadAndRender()
        {
            foreach (var piece in Pieces.Values) _ = piece.Value;
            foreach (var clip in Cues.Values.SelectMany(clips => clips))
                if (isHeard) clip.Render();
        }
    }

    /// <summary>Frees the memory of the pieces that were used longest ago, except for those that play, wait to return or fade out.</summary>
    internal static void ReleaseOldPieces()
    {
        for (int i = 0; i < LatestPieces.Count - 1 && LatestPieces.Count > KeptPieces;)
        {
            if (Mixer.Holds(LatestPieces[i]))
            {
                i++;
                continue;
            }
            LatestPieces[i].Release();
            LatestPieces.RemoveAt(i);
        }
    }

    static T? Find<T>(Dictionary<string, T> known, string name) where T : class
    {
        if (known.TryGetValue(name, out var found)) return found;
        if (Missing.Add(name)) Log.Warning($"There is no sound \"{name}\".");
        return null;
    }

    internal static Dictionary<string, Clip[]> ReadCues(Dictionary<string, Timbre> shared, Action<string> tell)
    {
        var palette = new Dictionary<string, Timbre>(shared);
        var cues = new Dictionary<string, Clip[]>();
        foreach (string file in ContentFiles.Names("sounds/cues", ".txt"))
            foreach (var cue in Read($"sounds/cues/{file}.txt", text => CueText.Read(text, palette), tell) ?? [])
                cues[cue.Name] = [.. Enumerable.Range(0, cue.Takes).Select(take => new Clip(cue.Name, cue.Seconds, cue.Ducks, () => cue.Render(take)))];
        return cues;
    }

    static Clip? ReadPiece(string name, Dictionary<string, Timbre> palette, Action<string> tell) =>
        Read($"sounds/music/{name}.txt", text => Piece(name, new(text, palette)), tell);

    static Clip Piece(string name, MusicText piece)
    {
        Clip clip = new(name, piece.Seconds, ducks: false, piece.Render, OnePieceAtATime, isLowPriority: true);
        piece.Begun = clip.AddOpening;
        return clip;
    }

    static Dictionary<string, Timbre> ReadPalette(Action<string> tell)
    {
        var palette = new Dictionary<string, Timbre>();
        Read("sounds/palette.txt", text => CueText.Read(text, palette), tell);
        return palette;
    }

    /// <summary>Null if the file can't be read: its sounds are then missing, and the game goes on.</summary>
    static T? Read<T>(string path, Func<string, T> read, Action<string> tell) where T : class
    {
        try
        {
            return ContentFiles.Naming(path, () => read(ContentFiles.ReadText(path)));
        }
        catch (Exception failure)
        {
            tell(failure is FormatException ? failure.Message : $"{path}: {failure.Message}");
            return null;
        }
    }
}
