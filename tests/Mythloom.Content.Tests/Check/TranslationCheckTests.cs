using Mythloom.Tests.Look;

namespace Mythloom.Tests.Config.Content;

public class TranslationCheckTests
{
    const string English = """
        key,text
        spark,<style=consume>Consumed</style>\nDeal <style=physical_power>60% Might</style> and lay 2 <style=burn>Burn</style>.
        rest,"Rest {0} {0:turn|turns}, then draw {1:N0} cards."
        fire,Heals {dialogue.campfire}% of 1.000 Health.
        class,Deals <link=1>30</link>/<link=2>45</link>% more.
        block,{0} Block
        """;

    [Theory]
    [InlineData("spark,<style=consume>Verzehrt</style>\\nLege 2 <style=burn>Brand</style> und triff mit <style=physical_power>60 % Macht</style>.")]
    [InlineData("rest,\"Ziehe {1} {1:Karte|Karten}, dann {0} {0:Runde|Runden} Pause.\"")]
    [InlineData("fire,Heilt {dialogue.campfire} % von 1000 Leben.")]
    [InlineData("block,{0}\u00A0{0:Punkt|Punkte}\u00A0Block")]
    [InlineData("block,Block {0}\u00A0{0:Punkt|Punkte}")]
    [InlineData("block,{0}\u00A0Punkte Block", "a line could end inside: use no-break spaces")]
    [InlineData("spork,Gabel", "the English table has no such entry")]
    [InlineData("rest,\"Ziehe {1}, ruhe {2:Runde|Runden}.\"", "{0} is missing", "{2} chooses a word, but English has no such value")]
    [InlineData("fire,Heilt 1000 von 25 Leben.", "{dialogue.campfire} is missing", "the number 25 is not in the English text")]
    [InlineData("class,Gibt <link=1>30</link>/<link=2>50</link> % mehr.",
        "<link=2> 45 is missing", "<link=2> 50 is not in the English text", "the number 45 is missing", "the number 50 is not in the English text")]
    [InlineData("spark,<style=consume>Verzehrt</style> Triff mit <style=magical_power>60 % Geist</style> und lege 2 <style=burn>Brand</style>.",
        "<style=physical_power> 60 is missing", "<style=magical_power> 60 is not in the English text", "the line break \\n is missing",
        "the first line holds only keywords, with commas between them")]
    public void A_translation_promises_what_the_English_text_does(string line, params string[] mistakes)
    {
        using OtherContent content = new(("texts/en/Card.csv", English), ("texts/de/Card.csv", $"key,text\n{line}\n"));
        Assert.Equal(mistakes.Select(mistake => $"texts/de/Card.csv, line 2 ({line.Split(',')[0]}): {mistake}"), TranslationCheck.Run());
    }

    [Theory]
    [InlineData("Play a card twice, for free.", "1枚を2回、コスト0で使う。")]
    [InlineData("Deal 2 damage twice.", "2ダメージを2回与える。")]
    [InlineData("Deal 2 damage twice.", "2ダメージを3回与える。", "the number 3 is not in the English text")]
    [InlineData("Deal 2 damage twice.", "二回与える。", "the number 2 is missing")]
    public void Digits_may_stand_where_English_writes_a_word(string english, string translated, params string[] mistakes)
    {
        using OtherContent content = new(("texts/en/Card.csv", $"key,text\nspark,\"{english}\"\n"),
            ("texts/ja-JP/Card.csv", $"key,text\nspark,{translated}\n"));
        Assert.Equal(mistakes.Select(mistake => $"texts/ja-JP/Card.csv, line 2 (spark): {mistake}"), TranslationCheck.Run());
    }

    [Fact]
    public void Only_a_table_that_says_it_is_complete_may_lack_nothing()
    {
        using OtherContent content = new(
            ("texts/en/Card.csv", "key,text\nwater,Water\nair,Air\nfire,Fire\nearth,Earth\n"),
            ("texts/de/Card.csv", "key,text,complete\nair,Luft\n"),
            ("texts/es/Card.csv", "key,text,complete\nair,Aire\nfire,Fuego\n"),
            ("texts/fr/Card.csv", "key,text\nair,Air\n"),
            ("texts/xx/Card.csv", "key,text\nair,Xx\n"));
        Assert.Equal(
            ["translate the new texts, or add these lines to texts/waiting.txt:\nearth\nwater", "texts/de: 1 entries are not translated: fire"],
            TranslationCheck.Missing());
        Assert.Equal(["texts/xx/Card.csv: the game has no language xx"], TranslationCheck.Run());
    }

    /// <summary>Nobody need translate to finish a change, and the list shrinks by itself again.</summary>
    [Fact]
    public void English_texts_on_the_list_wait_for_their_translations()
    {
        using OtherContent content = new(
            ("texts/en/Card.csv", "key,text\nair,Air\nearth,Deal 2\nfire,Deal 3\nwater,Water\n"),
            ("texts/de/Card.csv", "key,text,complete\nearth,Triff 1\nfire,Triff 3\nice,Eis\nwater,Wasser\n"),
            ("texts/fr/Card.csv", "key,text,complete\nair,Air\nearth,Touche 2\nfire,Touche 3\nwater,Eau\n"),
            ("texts/waiting.txt", "air\nearth\nfire: burns now\nfier: burns now\nice\nwater\n"));
        Assert.Empty(TranslationCheck.Missing());
        Assert.Collection(TranslationCheck.Run(),
            static mistake => Assert.Equal("texts/waiting.txt: there is no English text fier", mistake),
            static mistake => Assert.StartsWith("texts/waiting.txt: all languages have water,", mistake));
    }
}
