using Mythloom.Game.Config;
using Mythloom.Tests.Look;

namespace Mythloom.Tests.Config.Content;

public class EnemyRuleCheckTests
{
    /// <summary>The effect "listens" is a monster's, the passive 602 a hero's.</summary>
    [Theory]
    [InlineData("listens_kd", "This enemy gains 1 Breath for each card you play.", "Dieser Gegner erhält 1 Atem.")]
    [InlineData("listens_kd", "This enemy gains 1 Breath for each card you play.", "Erhält 1 Atem.",
        "texts/de/Keyword.csv (listens_kd): English says \"this enemy\", so say \"diese\\w? Gegner\"")]
    [InlineData("listens_kd", "Gains 1 Breath for each card you play.", "Erhält 1 Atem.",
        "texts/en/Keyword.csv (listens_kd): who is it in \"Gains\"? Say \"this enemy\"")]
    [InlineData("listens_kd", "If you play a card, it gains 1 Breath.", "Spielst du eine Karte, erhält sie 1 Atem.",
        "texts/en/Keyword.csv (listens_kd): who is it in \"If you play a card, it\"? Say \"this enemy\"")]
    [InlineData("listens_kd", "Gains 1 Breath each turn. <i>If you sneeze, it knows.</i>", "Erhält jeden Zug 1 Atem.")]
    [InlineData("character_passive_602", "For every third card you play, gains 1 Breath.", "Erhält 1 Atem.")]
    public void Rules_of_monsters_say_who_does_it(string key, string english, string german, params string[] mistakes)
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        string table = key.StartsWith("character", StringComparison.Ordinal) ? "Character" : "Keyword";
        using OtherContent content = new(
            ($"texts/en/{table}.csv", $"key,text\n{key},\"{english}\"\n"),
            ("texts/de/Keyword.csv", "key,text\n"),
            ($"texts/de/{table}.csv", $"key,text\n{key},\"{german}\"\n"));
        Assert.Equal(mistakes, EnemyRuleCheck.Run());
    }
}
