using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Reads what names of pictures mean. Each line is a name, a form and what the form needs; several names may share a line, parted by commas:
/// <code>
/// # after this sign only people read
/// dye brass #F2BC45
/// folder Sprites/IconCommon
/// label currency
/// iconGold,gold     lit Gold brass
/// needle            leather "0,-50,3 0,50,3 | o 0,0,9" brass
/// </code>
/// Forms, with what follows them; a WHAT is an icon's name or a shape in quotes, in a square of 128 around 0,0:
/// <list type="bullet">
/// <item>leather WHAT DYE: an emblem of leather</item>
/// <item>scene WHAT DYE WHAT DYE ...: several pieces of leather, from back to front</item>
/// <item>flat WHAT [COLOUR]: one colour, white if none is given, so that it can be tinted</item>
/// <item>lit WHAT COLOUR: shines by itself</item>
/// <item>medal WHAT COLOUR [METAL]: white on a round button</item>
/// <item>good WHAT COLOUR, bad WHAT COLOUR: white on a little badge, round for what helps and on its tip for what harms</item>
/// <item>bead WHAT COLOUR: set into a brass ring</item>
/// <item>book WHAT DYE: the sign on a book</item>
/// <item>pack WHAT DYE: the sign on a folded paper tied with a thread; paper WHAT DYE and thread DYE: each of the two alone</item>
/// <item>face PUPPET COLOUR: its head before a light</item>
/// <item>figure PUPPET COLOUR: all of it before a light, upright</item>
/// <item>prop PUPPET: a thing that is drawn like a puppet; on a stage it moves</item>
/// <item>place NAME: a place as large as the stage</item>
/// </list>
/// </summary>
sealed class PictureFile
{
    readonly string _path;
    readonly Dictionary<string, SKColor> _dyes = [];
    string _folder = "";
    string[] _labels = [];
    int _line;

    readonly record struct Word(string Text, int Column, bool Quoted);

    sealed class Mistake(int column, string text) : FormatException(text)
    {
        public int Column => column;
    }

    PictureFile(string path) => _path = path;

    /// <summary>Invalid lines are reported and skipped.</summary>
    public static IEnumerable<PictureEntry> Read(string path, Action<string> complain)
    {
        var file = new PictureFile(path);
        foreach (string line in ContentFiles.ReadText(path).Split('\n'))
        {
            file._line++;
            PictureEntry[] entries = [];
            try
            {
                entries = [.. file.ReadLine(line)];
            }
            catch (Mistake mistake)
            {
                complain($"{path}, line {file._line}, column {mistake.Column}: {mistake.Message}");
            }
            foreach (var entry in entries) yield return entry;
        }
    }

    IEnumerable<PictureEntry> ReadLine(string line)
    {
        var words = Split(line);
        if (words.Count == 0) return [];
        switch (words[0].Text)
        {
            case "folder":
                (_folder, _labels) = (words.Count > 1 ? words[1].Text : "", []);
                return [];
            case "label":
                _labels = [.. words.Skip(1).Select(word => word.Text)];
                return [];
            case "dye":
                _dyes[At(words, 1, "the dye's name").Text] = Colour(At(words, 2, "the dye"));
                return [];
        }
        var make = ReadForm(words);
        string place = $"{_path}, line {_line}";
        return words[0].Text.Split(',').Select(name => new PictureEntry(_folder, name, _labels, place, make));
    }

    Func<Artwork?> ReadForm(List<Word> words)
    {
        var form = At(words, 1, "the form");
        switch (form.Text)
        {
            case "leather":
                return Make(words, (shape, dye) => new LeatherPicture(shape, dye));
            case "scene":
                var pieces = Enumerable.Range(1, Math.Max((words.Count - 1) / 2, 1))
                    .Select(piece => new LeatherPicture(ReadShape(words, piece * 2), Colour(At(words, piece * 2 + 1, "the colour")))).ToArray();
                return () => new ScenePicture(pieces);
            case "lit":
                return Make(words, (shape, dye) => new LitPicture(shape, dye));
            case "good" or "bad":
                return Make(words, (shape, dye) => new BadgePicture(shape, dye, form.Text == "good"));
            case "bead":
                return Make(words, (shape, dye) => new BeadPicture(shape, dye));
            case "book":
                return Make(words, (shape, dye) => new BookPicture(shape, dye));
            case "pack" or "paper":
                return Make(words, (shape, dye) => new PackPicture(shape, dye, form.Text == "pack"));
            case "thread":
                var yarn = Colour(At(words, 2, "the dye"));
                return () => new ThreadPicture(yarn);
            case "flat":
                var (flat, white) = (ReadShape(words), words.Count > 3 ? Colour(words[3]) : SKColors.White);
                return () => new FlatPicture(flat, white);
            case "medal":
                var metal = words.Count > 4 ? Metal(words[4]) : Metals.Gold;
                return Make(words, (shape, dye) => new MedalPicture(shape, dye, metal));
            case "face" or "figure":
                var (puppet, light) = (Named(words, 2, "figures/"), Colour(At(words, 3, "the colour")));
                string? behind = words.Count > 4 ? Named(words, 4, "places/") : null;
                return () => new PuppetPicture(puppet, light, form.Text == "face") { Place = behind };
            case "prop":
                string prop = Named(words, 2, "figures/");
                return () => new PropPicture(prop);
            case "place":
                string backdrop = Named(words, 2, "places/");
                return () => Backdrops.Find(backdrop) is { } found ? new BackdropArtwork(found, Stage.CanvasSize, 1, BackdropArtwork.AllSheets) : null;
            default:
                throw new Mistake(form.Column, $"there is no form {form.Text}");
        }
    }

    Func<Artwork> Make(List<Word> words, Func<PictureShape, SKColor, Artwork> make)
    {
        var (shape, dye) = (ReadShape(words), Colour(At(words, 3, "the colour")));
        return () => make(shape, dye);
    }

    static PictureShape ReadShape(List<Word> words, int index = 2)
    {
        var what = At(words, index, "an icon or a shape");
        if (!what.Quoted) return Icons.TryFind(what.Text, out _) ? new(what.Text) : throw new Mistake(what.Column, $"there is no icon {what.Text}");
        try
        {
            foreach (var shape in ShapeText.ReadAll(what.Text)) shape.Dispose();
            return new(what.Text);
        }
        catch (FormatException mistake)
        {
            throw new Mistake(what.Column, mistake.Message);
        }
    }

    static string Named(List<Word> words, int index, string folder)
    {
        var name = At(words, index, "a name");
        return ContentFiles.Has($"{folder}{name.Text}.json") ? name.Text : throw new Mistake(name.Column, $"there is no {folder}{name.Text}.json");
    }

    SKColor Colour(Word word) => _dyes.TryGetValue(word.Text, out var dye) || Colours.TryParse(word.Text, out dye) ? dye
        : throw new Mistake(word.Column, $"{word.Text} is no colour and no dye");

    static SKColor[] Metal(Word word) => word.Text switch
    {
        "iron" => Metals.Iron,
        "copper" => Metals.Copper,
        "silver" => Metals.Silver,
        "gold" => Metals.Gold,
        "opal" => Metals.Opal,
        _ => throw new Mistake(word.Column, $"there is no metal {word.Text}"),
    };

    static Word At(List<Word> words, int index, string what) =>
        index < words.Count ? words[index] : throw new Mistake(words[^1].Column + words[^1].Text.Length, $"{what} is missing");

    static List<Word> Split(string line)
    {
        var words = new List<Word>();
        for (int i = 0; i < line.Length; i++)
        {
            if (char.IsWhiteSpace(line[i])) continue;
            if (line[i] == '#' && words.Count == 0) break;
            bool quoted = line[i] == '"';
            int start = quoted ? i + 1 : i;
            int end = quoted ? line.IndexOf('"', start) : line.IndexOfAny([' ', '\t', '\r'], start);
            if (end < 0) end = line.Length;
            words.Add(new(line[start..end], i + 1, quoted));
            i = end;
        }
        return words;
    }
}
