using System.Buffers;
using System.Buffers.Binary;
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Mythloom.Engine;

/// <summary>
/// The preferences on disk: one entry a line, each with its own checksum, after a first line that lists all names. The file is replaced as a whole, and the
/// previous one is kept as a backup.
/// </summary>
sealed class PreferenceFile : IDisposable
{
    const byte LineEnd = (byte)'\n';
    const char Separator = '\t';
    const int ChecksumLength = 8;

    /// <summary>How often a file is replaced before this counts as impossible.</summary>
    const int Attempts = 3;

    static readonly SearchValues<char> Escaped = SearchValues.Create("\\\t\n\r");

    readonly Lock _gate = new();
    readonly string _folder;
    readonly string _path;
    readonly string _previousPath;
    readonly string _newPath;
    readonly FileStream? _claim;

    /// <summary>The lines as they were last written, so that only changed entries are encoded again.</summary>
    Dictionary<string, (string Text, byte[] Line)> _lines = [];
    long _written;
    long _wiped;
    bool _failing;

    /// <summary>Called between two attempts. A virus scanner on Windows can hold a file for a moment after it was written.</summary>
    internal static Action WaitForOthers { get; set; } = static () => Thread.Sleep(50);

    /// <exception cref="PreferencesInUseException">Another process uses the folder.</exception>
    public PreferenceFile(string folder)
    {
        _folder = folder;
        _path = Path.Combine(folder, "preferences.txt");
        _previousPath = Path.Combine(folder, "preferences.old");
        _newPath = Path.Combine(folder, "preferences.new");
        _claim = Claim(folder);
    }

    public void Dispose() => _claim?.Dispose();

    /// <summary>The entries; <paramref name="damaged"/> gets the remains of those that neither file can restore.</summary>
    public Dictionary<string, string> Read(out Dictionary<string, string> damaged)
    {
        damaged = [];
        var current = Content.Read(_path);
        if (current.IsWhole) return current.Entries;
        var previous = Content.Read(_previousPath);
        if (previous.IsWhole)
        {
            // Entries belong together: mixing those of both files would create a state that never existed.
            if (current.Exists) Log.Warning($"{_path} is damaged. The preferences are those of the file before.");
            return previous.Entries;
        }
        var entries = current.Entries;
        if (current.Exists) SetAside(_path);
        if (previous.Exists) SetAside(_previousPath);
        if (current.Keys is null && (current.Exists || previous.Exists))
        {
            Log.Warning($"{_path} cannot be read; it is not known what it held.");
            entries[Preferences.UnreadableMark] = "1";
        }
        // Without the list of names, an entry that only the previous file has counts as lost rather than as deleted.
        foreach (string key in current.Keys ?? [.. previous.Entries.Keys, .. current.Remains.Keys])
        {
            if (entries.ContainsKey(key)) continue;
            if (previous.Entries.TryGetValue(key, out string? text))
            {
                entries[key] = text;
                Log.Warning($"Preference \"{key}\" was damaged and comes from the file before.");
            }
            else
            {
                string remains = damaged[key] = current.Remains.GetValueOrDefault(key, "");
                Log.Error($"Preference \"{key}\" is {(remains == "" ? "lost" : "damaged")}.");
            }
        }
        return entries;
    }

    /// <summary>
    /// Replaces the file, unless a later state is already there. May run on any thread. <paramref name="change"/> numbers the state, <paramref name="wipe"/>
    /// the last one in which everything was deleted: then the previous file is deleted too.
    /// </summary>
    public bool Write(KeyValuePair<string, string>[] entries, long change, long wipe)
    {
        lock (_gate)
        {
            if (change <= _written) return true;
            try
            {
                // The folder may have been deleted while the game runs.
                Directory.CreateDirectory(_folder);
                using (var file = new FileStream(_newPath, FileMode.Create, FileAccess.Write, FileShare.None, 1 << 16))
                {
                    WriteLines(file, entries);
                    file.Flush(flushToDisk: true);
                }
                Insist(ReplaceFile);
                if (wipe > _wiped) Insist(() => File.Delete(_previousPath));
                FolderNames.Flush(_folder);
            }
            catch (Exception e)
            {
                // Whatever the reason, the last state is still on disk, and the game goes on.
                if (!_failing) Log.Error($"Preferences cannot be written to {_path}: {e.Message}");
                _failing = true;
                Discard(_newPath);
                return false;
            }
            _written = change;
            _wiped = wipe;
            _failing = false;
            return true;
        }
    }

    /// <summary>A replacement that fails halfway can leave the previous file alone under its new name.</summary>
    void ReplaceFile()
    {
        if (File.Exists(_path)) File.Replace(_newPath, _path, _previousPath);
        else File.Move(_newPath, _path);
    }

    static void Insist(Action change)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                change();
                return;
            }
            catch (Exception e) when (attempt < Attempts && e is IOException or UnauthorizedAccessException)
            {
                WaitForOthers();
            }
        }
    }

    /// <summary>Keeps a copy of a damaged file, which would be lost after two writes. It is named by its content, so that it replaces no other copy.</summary>
    void SetAside(string path)
    {
        try
        {
            byte[] bytes = File.ReadAllBytes(path);
            string folder = Directory.CreateDirectory(Path.Combine(_folder, "BROKEN")).FullName;
            File.WriteAllBytes(Path.Combine(folder, $"{Checksum(bytes):x8}-{Path.GetFileName(path)}"), bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The damaged file {path} cannot be set aside: {e.Message}");
        }
    }

    void WriteLines(Stream file, KeyValuePair<string, string>[] entries)
    {
        file.Write(Line(string.Join(Separator, entries.Select(e => Escape(e.Key)))));
        var lines = new Dictionary<string, (string, byte[])>(entries.Length);
        foreach (var (key, text) in entries)
        {
            byte[] line = _lines.TryGetValue(key, out var last) && ReferenceEquals(last.Text, text)
                ? last.Line
                : Line(Escape(key) + Separator + Escape(text));
            lines[key] = (text, line);
            file.Write(line);
        }
        _lines = lines;
    }

    static byte[] Line(string text)
    {
        byte[] line = new byte[ChecksumLength + 1 + Encoding.UTF8.GetByteCount(text) + 1];
        int length = Encoding.UTF8.GetBytes(text, line.AsSpan(ChecksumLength + 1));
        Checksum(line.AsSpan(ChecksumLength + 1, length)).TryFormat(line, out _, "x8", CultureInfo.InvariantCulture);
        (line[ChecksumLength], line[^1]) = ((byte)' ', LineEnd);
        return line;
    }

    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (byte b in bytes) sum = BitOperations.Crc32C(sum, b);
        return ~sum;
    }

    static string Escape(string text)
    {
        if (!text.AsSpan().ContainsAny(Escaped) && !text.Any(char.IsSurrogate)) return text;
        var result = new StringBuilder(text.Length + 16);
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (char.IsSurrogatePair(text, i)) result.Append(c).Append(text[++i]);
            // A single surrogate has no form of its own in UTF-8.
            else if (Escaped.Contains(c) || char.IsSurrogate(c)) result.Append('\\').Append(((int)c).ToString("x4", CultureInfo.InvariantCulture));
            else result.Append(c);
        }
        return result.ToString();
    }

    static string Unescape(string text)
    {
        int next = text.IndexOf('\\');
        if (next < 0) return text;
        var result = new StringBuilder(text.Length);
        int from = 0;
        for (; next >= 0 && next + 5 <= text.Length; next = text.IndexOf('\\', from))
        {
            // Damaged text that is no number becomes 0.
            _ = ushort.TryParse(text.AsSpan(next + 1, 4), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out ushort letter);
            result.Append(text, from, next - from).Append((char)letter);
            from = next + 5;
        }
        return result.Append(text, from, text.Length - from).ToString();
    }

    /// <summary>Locks the folder. The lock ends with the process, however that ends. A folder that cannot be written needs none.</summary>
    static FileStream? Claim(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(Path.Combine(folder, "preferences.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (IsSharingViolation(e))
        {
            throw new PreferencesInUseException(folder, e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences cannot be kept in {folder}: {e.Message}");
            return null;
        }
    }

    /// <summary>The codes for "another process has the file open" on Windows, Linux and macOS.</summary>
    static bool IsSharingViolation(IOException e) => e.HResult is unchecked((int)0x80070020) or unchecked((int)0x80070021) or 11 or 35;

    static void Discard(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Only a leftover, which the next write replaces.
        }
    }

    /// <summary>What a file holds: the names it should have (null if even these are damaged), intact entries, and the remains of damaged ones.</summary>
    sealed record Content(bool Exists, List<string>? Keys, Dictionary<string, string> Entries, Dictionary<string, string> Remains)
    {
        public bool IsWhole => Keys?.TrueForAll(Entries.ContainsKey) ?? false;

        public static Content Read(string path)
        {
            if (!File.Exists(path)) return new(false, null, [], []);
            ReadOnlySpan<byte> rest = File.ReadAllBytes(path);
            // Some editors add a byte order mark, and some file transfers change the line endings.
            if (rest.StartsWith(Encoding.UTF8.Preamble)) rest = rest[Encoding.UTF8.Preamble.Length..];
            List<string>? keys = null;
            if (TryTakeLine(ref rest, out string names)) keys = [.. names.Split(Separator, StringSplitOptions.RemoveEmptyEntries).Select(Unescape)];
            var content = new Content(true, keys, [], []);
            while (!rest.IsEmpty)
            {
                bool sound = TryTakeLine(ref rest, out string line);
                int separator = line.IndexOf(Separator);
                if (separator < 0) continue;
                (sound ? content.Entries : content.Remains)[Unescape(line[..separator])] = Unescape(line[(separator + 1)..]);
            }
            return content;
        }

        static bool TryTakeLine(ref ReadOnlySpan<byte> rest, out string text)
        {
            int end = rest.IndexOf(LineEnd);
            var line = end < 0 ? rest : rest[..end];
            rest = end < 0 ? [] : rest[(end + 1)..];
            if (line.EndsWith("\r"u8)) line = line[..^1];
            var body = line.Length > ChecksumLength ? line[(ChecksumLength + 1)..] : [];
            text = Encoding.UTF8.GetString(body);
            return end >= 0 && line.Length > ChecksumLength
                && uint.TryParse(line[..ChecksumLength], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint sum)
                && sum == Checksum(body);
        }
    }
}
