using System.Text.RegularExpressions;
using Mythloom.Game.Config;
using Mythloom.Game.Events;

namespace Mythloom.Tests.Config.Content;

public class StoryCheckTests
{
    public StoryCheckTests() => ConfigController.InitConfig().GetAwaiter().GetResult();

    /// <summary>Also writes the lines as tables, for translators.</summary>
    [Fact]
    public void Every_story_is_sound()
    {
        StoryCheck check = new(SpecialEventCollection.Scripts);
        string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "artifacts", "stories")).FullName;
        string[] roots = [.. SpecialEventCollection.instance.Records.Where(meeting => meeting.IsRoot()).Select(meeting => meeting.Key)];
        foreach (string table in new[] { "Dialogues", "Quest" })
        {
            string[] rows = [.. Texts.Entries(table).Where(key => roots.Any(root => key.StartsWith(root + "_"))).Select(key => Row(table, key))];
            File.WriteAllLines(Path.Combine(folder, table + ".csv"), ["key,text", .. rows]);
            check.Mistakes.AddRange(rows.Where(row => row.Count(letter => letter == '"') > 2).Select(row => $"{row}: write curly quotes"));
            check.Mistakes.AddRange(rows
                .Where(row => Regex.Matches(row, @"\{([a-z][^}]*)\}").Any(name => !Texts.QuotedValues.ContainsKey(name.Groups[1].Value)))
                .Select(row => $"{row}: nobody sets what stands in braces"));
        }
        Assert.True(check.Mistakes.Count == 0, string.Join('\n', check.Mistakes));

        static string Row(string table, string key) => $"{key},\"{Texts.Source(table, key)}\"";
    }

    [Fact]
    public void Every_condition_and_every_action_is_used_by_a_story() => Assert.Empty(new StoryCheck(SpecialEventCollection.Scripts).Unused);

    [Theory]
    [InlineData("nobody: Hello.", "line 3: there is no speaker \"nobody\"")]
    [InlineData("road: A.|> give 3 turnips", "line 4: there is no UsableConsumableItemType")]
    [InlineData("road: A.|> now nowhere", "line 4: there is no meeting")]
    [InlineData("road: A.|* B.|road: C.", "line 5: this can't be reached")]
    [InlineData("road: A.|* B.|    > fight monster 601|    road: C.", "line 5: what follows a fight can't be reached")]
    [InlineData("road: A.|== lost|road: B.|> later lost after 2", "line 4: lost can't be reached")]
    [InlineData("road: A.|* B. [male]|* C. [coins > 3]", "every answer has a condition")]
    [InlineData("road: A.|* B.|    > now other|== other|road: C.|> now test", "test has no way out")]
    [InlineData("road: A.|* B. [same map]|* C.", "holds only in")]
    [InlineData("road: A.|> quest q: defeat 1 within 3 stages|    text T.|    done test", "line 4: the quest can't be done")]
    [InlineData("road: A.|> end quest q", "no quest is called q")]
    public void The_author_hears_of_each_mistake(string script, string mistake) =>
        Assert.Contains(new StoryCheck([("test.story", "== test\nopens\n" + script.Replace('|', '\n'))]).Mistakes, found => found.Contains(mistake));
}
