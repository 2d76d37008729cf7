/*
 * Tests the authored content, and tests ContentCheck itself. The first two tests load the game's
 * tables and expect no complaint about their shape, texts, pictures or effects; the third compares
 * the marked words in the English texts with the keyword table. The last two feed ContentCheck
 * small hand-written tables with known mistakes and compare its messages word for word.
 */
using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Is everything sound that was authored? Whoever changes content runs this.</summary>
public class ContentTests
{
    [Fact]
    public void All_content_reads_and_everything_it_names_is_there()
    {
        using var log = new LogLines();
        ConfigController.InitConfig().GetAwaiter().GetResult();
        foreach (string path in new[] { ResourcesPath.CONFIG_GROWTH_FUND_3, ResourcesPath.CONFIG_GROWTH_FUND_4, ResourcesPath.CONFIG_GROWTH_FUND_5 })
            TableFiles.Load<ConfigEndlessPass>(path);

        // Complaints from every check go into one list, beginning with the errors logged while
        // loading, so a single run shows the author all of them.
        List<string> mistakes = [.. log.Errors];
        foreach (var table in TableFiles.All) mistakes.AddRange(ContentCheck.CheckShape(table, ContentFiles.ReadText(table.Name)));
        var texts = Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, "texts", "en"))
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), KeysOf);
        mistakes.AddRange(Pictures.Check());
        // The text lookup takes the table name as a file name under texts/en; a name without such
        // a file throws instead of adding a mistake.
        mistakes.AddRange(new ContentCheck(TableFiles.All)
        {
            HasText = (table, entry) => texts[table].Contains(entry),
            HasPicture = name => Pictures.Has(name) || Puppets.Has(name),
        }.Run());
        // Table names use forward slashes, so the paths on disk are brought to that form before
        // names are compared. What remains is on disk but not in TableFiles.All.
        mistakes.AddRange(Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, "tables"), "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(ContentFiles.Root, file).Replace('\\', '/'))
            .Except(TableFiles.All.Select(table => table.Name))
            .Select(file => $"{file}: nothing in the game reads this file"));
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    [Fact]
    public void Effects_name_only_what_exists()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        Assert.Empty(EffectCheck.Run());
    }

    [Fact]
    public void Words_that_texts_mark_are_explained()
    {
        var texts = Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, "texts", "en"));
        var explained = KeysOf(ContentFiles.Root + "/texts/en/Keyword.csv");
        // Takes the name out of style and link tags, made of lower-case letters and underscores:
        // <style=burn> gives "burn", which then needs the rows burn_kt and burn_kd.
        var marked = texts.SelectMany(file => Regex.Matches(File.ReadAllText(file), "<(?:style|link)=([a-z_]+)>"))
            .Select(match => match.Groups[1].Value).Distinct();
        Assert.All(marked, word => Assert.Superset(new HashSet<string> { word + "_kt", word + "_kd" }, explained));
    }

    [Fact]
    public void The_author_hears_of_every_name_that_leads_nowhere()
    {
        var monsters = Named<ConfigMonsterData>("monsters", "id,idCharacter\n601,17\n601,18\n");
        var heroes = Named<ConfigCharacter>("heroes", "id\n17\n");
        var groups = Named<ConfigMonsterCollection>("groups", "id,normal,elite\n1,601~2;602,601\n");
        var goals = Named<ConfigMirageMode>("scores", "id,nameLocalizedKey\n1,mirage_one\n");
        var offers = Named<ConfigIAP>("offers", "id,productID,title,des,stack,limit,items\n1,pack,,,1,DAILY,1~1~100;2~17;2~99;1~77~5\n");

        // Every text counts as present except mirage_one, which leaves one text complaint to
        // expect.
        ContentCheck check = new([monsters, heroes, groups, goals, offers]) { HasText = (table, entry) => (table, entry) != ("General", "mirage_one") };
        // Other messages may come as well; these must be among them. In the offers, entries are
        // split by semicolons and the first number tells the kind: 2~17 is a hero who exists, 2~99
        // one who does not, and 1~77~5 names a currency that does not.
        Assert.Superset(
            new HashSet<string>
            {
                "monsters, line 3, column 2 (idCharacter): ConfigCharacter has no 18",
                "monsters, lines 2 and 3: all have the key 601",
                "groups, line 2, column 2 (normalMonsterCollection): ConfigMonsterData has no 602",
                "scores, line 2, column 2 (nameLocalizedKey): there is no text \"mirage_one\" in General",
                "offers, line 2, column 7 (rewardItems): there is no Hero 99",
                "offers, line 2, column 7 (rewardItems): there is no currency 77",
            },
            check.Run().ToHashSet());
    }

    [Fact]
    public void The_author_hears_of_columns_that_moved()
    {
        // The row 1,2~3 fits its two columns. In 2,3~1,4~1 the comma inside the unquoted list
        // makes a third cell.
        Assert.Equal(
            [
                "ConfigDungeonKey, line 1: the header must read id,dungeonTierPool",
                "ConfigDungeonKey, line 3: more cells than columns; does a list lack its quotes?",
            ],
            ContentCheck.CheckShape(new ConfigDungeonKey(), "id,pool\n1,2~3\n2,3~1,4~1"));
        Assert.Equal(["ConfigMerchantData, line 2: this is the line of consumableItems"], ContentCheck.CheckShape(new ConfigMerchantData(), "number,4\n"));
    }

    /// <summary>
    /// The key is the first cell. The header is skipped, and so are rows without cells, which have
    /// no first cell to read.
    /// </summary>
    static HashSet<string> KeysOf(string textFile) =>
        [.. TableAsset.SplitCSVFile(File.ReadAllText(textFile)).Skip(1).Where(row => row.Length > 0).Select(row => row[0])];

    static T Named<T>(string name, string text) where T : TableAsset, new()
    {
        // Read gets only the text, so the name that the messages start with has to be set
        // afterwards.
        var table = TableFiles.Read<T>(text);
        table.Name = name;
        return table;
    }
}
