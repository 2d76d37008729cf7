using Mythloom.Tests.Look;

namespace Mythloom.Tests.Config.Content;

public class WordingCheckTests
{
    [Theory]
    [InlineData("hit", "Deal <style=physical_power>50% Might</style> for each stack. <i>At once!</i>")]
    [InlineData("name_card_01", "All at Once and at once")]
    [InlineData("hit", "Gain 50% Guard.", "\"50% Guard\" lacks its style")]
    [InlineData("thorns_kd", "Deals {step1:0%} of its own Might.", "\"{step1:0%} of its own Might\" lacks its style")]
    [InlineData("hit", "Loses 1 for each. Does not add up.",
        "\"for each\" does not say what is counted, such as \"for each stack\"", "rules do not say \"add up\"")]
    public void Rules_keep_to_their_words(string key, string text, params string[] mistakes)
    {
        using OtherContent content = new(("texts/en/Card.csv", $"key,text\n{key},{text}\n"), ("texts/en/Keyword.csv", "key,text\n"));
        Assert.Equal(mistakes.Select(mistake => $"texts/en/Card.csv ({key}): {mistake}"), WordingCheck.Run());
    }
}
