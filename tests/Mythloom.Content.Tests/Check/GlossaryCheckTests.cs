using Mythloom.Tests.Look;

namespace Mythloom.Tests.Config.Content;

public class GlossaryCheckTests
{
    [Theory]
    [InlineData("- `Wundmal`: Markierung", "texts/de/Card.csv (mark): not \"Wundmal\", but Markierung",
        "texts/de/Keyword.csv (mark_kt): not \"Wundmal\", but Markierung")]
    [InlineData("- `[Ww]undmal\\b` (Keyword): Markierung", "texts/de/Keyword.csv (mark_kt): not \"Wundmal\", but Markierung")]
    [InlineData("- `Wunde` (Card): Verletzung")]
    [InlineData("- `Wundmal` (Cards): Markierung",
        "texts/de/GLOSSARY.md: \"- `Wundmal` (Cards): Markierung\" should read \"- `pattern` (Card, Keyword): what to say instead\"")]
    [InlineData("Nothing.", "texts/de/GLOSSARY.md has no list under \"## Words that no longer occur\"")]
    public void A_word_that_a_language_gave_up_does_not_return(string line, params string[] mistakes)
    {
        using OtherContent content = new(
            ("texts/de/GLOSSARY.md", $"- `Karte`: before the list\n\n## Words that no longer occur\n\n{line}\n"),
            ("texts/de/Card.csv", "key,text\nmark,Lege 1 Wundmal auf eine Karte.\n"),
            ("texts/de/Keyword.csv", "key,text\nmark_kt,Wundmal\n"));
        Assert.Equal(mistakes, GlossaryCheck.Run());
    }
}
