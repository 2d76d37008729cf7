using System.Text.RegularExpressions;
using Mythloom.Game.Config;
using Mythloom.Game.Events;

namespace Mythloom.Tests.Config.Content;

public class StoryCheckTests
{
    public StoryCheckTests() => ConfigController.InitConfig().GetAwaiter().GetResult();

    [Fact]
    public void Every_story_is_sound()
    {
        StoryCheck check = new(SpecialEventCollection.Scripts);
        Assert.True(check.Mistakes.Count == 0, string.Join('\n', check.Mistakes));
    }

    /// <summary>
    /// Translators work with the English tables, so the tables repeat the texts of the scripts. The check of all texts reads their tags there.
    /// </summary>
    [Theory]
    [InlineData("Dialogues")]
    [InlineData("Quest")]
    public void The_English_tables_hold_the_lines_of_the_stories(string table)
    {
        var entries = new SpecialEventCollection(SpecialEventCollection.Scripts, Assert.Fail).Entries.Where(entry => entry.Key.Table == table);
        string[] wanted = [.. entries.Select(entry => $"{entry.Key.Key},\"{entry.Value}\"")];
        var rows = ContentFiles.ReadText($"texts/en/{table}.csv").Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(row => row.TrimEnd('\r')).ToLookup(row => Regex.IsMatch(row, "^[^,]+_[0-9a-f]{8},"));
        string corrected = Path.Combine(Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "artifacts", "stories")).FullName, table + ".csv");
        File.WriteAllText(corrected, string.Join('\n', [.. rows[false], .. wanted, ""]));
        Assert.True(rows[true].ToHashSet().SetEquals(wanted), $"A story has changed. Copy {corrected} to content/texts/en.");
    }

    [Fact]
    public void Another_language_has_the_lines_in_its_own_tables()
    {
        SpecialEventCollection stories = new(SpecialEventCollection.Scripts, Assert.Fail);
        var dialogue = stories.GetSpecialEvent(SpecialEvent.EVENT_TEZCAT_SACRIFICIAL_RITUAL_KEY)!.DialogueLines;
        var (line, answer) = (dialogue.DialogueLines[0].dialogueLines[0], dialogue.Choices[^1].Response);
        var quest = (RecieveQuestActionSO)stories.GetSpecialEventAction("satyr_examination")!;
        string key = stories.Entries.First(entry => entry.Value == line.Text).Key.Key;
        _ = quest.GetLocalizeText(1);
        using Look.OtherContent content = new(
            ("texts/la/Dialogues.csv", $"key,text\n{key},Persona in fumo pendet.\n"),
            ("texts/la/Quest.csv", $"key,text\n{quest.localizeKey},Restant {{2}}.\n"));
        Texts.Language = "la";
        string[] said = [line.Text, answer.Text, quest.GetLocalizeText(7)];
        Texts.Language = Texts.English;
        Assert.Equal(["Persona in fumo pendet.", "Refuse, and fight.", "Restant 7."], said);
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
    [InlineData("road: A.|* B.|* C. [coins >= 30]", "only one answer")]
    [InlineData("road: A.|* B.|    > now other|== other|road: C.|> now test", "test has no way out")]
    [InlineData("road: A.|* B. [same map]|* C.", "holds only in")]
    [InlineData("road: A.|> quest q: defeat 1 within 3 stages|    text T.|    done test", "line 4: the quest can't be done")]
    [InlineData("road: A.|> end quest q", "no quest is called q")]
    [InlineData("road: A.|* Pay 20 Coins. [coins >= 20]|    > pay 25 coins|* C.", "line 4: the answer says 20")]
    [InlineData("road: A.|* B.|    > cards 2 x 6001|* C.", "line 4: the answer brings 2 curses")]
    [InlineData("road: A.|* Fight.|    > fight monster 800 then won|* C.|== won|road: D.|> cards 2 x 6001", "line 4: the answer brings 2 curses")]
    [InlineData("road: A.|> give relic nail_of_talos", "line 4: elites leave nail_of_talos too")]
    public void The_author_hears_of_each_mistake(string script, string mistake) =>
        Assert.Contains(new StoryCheck([("test.story", "== test\nopens\n" + script.Replace('|', '\n'))]).Mistakes, found => found.Contains(mistake));

    [Fact]
    public void The_author_hears_of_a_unique_relic_that_two_stories_give() =>
        Assert.Contains("b.story, line 4: another story gives gleipnir too",
            new StoryCheck([("a.story", "== a\nopens\nroad: A.\n> give relic gleipnir"), ("b.story", "== b\nopens\nroad: B.\n> give relic gleipnir")]).Mistakes);
}
