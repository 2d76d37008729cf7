using Mythloom.Tests.Look;

namespace Mythloom.Tests.Engine;

public sealed class LanguageTests : IDisposable
{
    readonly Headless _game = new();

    readonly OtherContent _content = new(
        ("texts/en/Inn.csv",
            "key,text\nguest,Guest\nroom,\"Room {0}, to the left\"\nbed,Bed\\nand breakfast\nprice,{inn.price} Coins for {0}\nbill,{0} owes {1}\n"),
        ("texts/de/Inn.csv", "key,text\r\nguest,Gast\r\nroom,\"Zimmer {0}, links\"\r\nbill,{0} schuldet {1} von {2}\r\n"));

    public void Dispose()
    {
        Texts.Language = Texts.English;
        _game.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void What_a_language_lacks_is_said_in_English()
    {
        Texts.Language = "de";
        Assert.Equal("Gast", Texts.Get("Inn", "guest"));
        Assert.Equal("Zimmer 7, links", Texts.Get("Inn", "room", 7));
        Assert.Equal("Bed\nand breakfast", Texts.Get("Inn", "bed"));
        Assert.Null(Texts.Find("de", "Inn", "bed"));

        Assert.Equal("cellar", Texts.Get("Inn", "cellar"));
        Assert.Equal("cellar", Texts.Get("Inn", "cellar"));
        Assert.Single(_game.Lines, line => line.Text == "There is no text \"cellar\" in Inn.");
    }

    [Fact]
    public void Tables_that_are_read_ahead_need_no_file_later_and_keep_what_was_defined_meanwhile()
    {
        using OtherContent content = new(("texts/en/Barn.csv", "key,text\nhay,Hay\n"), ("texts/en/Mill.csv", "key,text\nflour,Flour\n"));
        var reading = Texts.ReadAhead();
        Texts.Define("Barn", "owl", "Owl");
        _game.RunUntil(() => reading.IsCompletedSuccessfully);
        File.Delete(Path.Combine(ContentFiles.Root, "texts/en/Mill.csv"));

        Assert.Equal(("Hay", "Owl", "Flour"), (Texts.Get("Barn", "hay"), Texts.Get("Barn", "owl"), Texts.Get("Mill", "flour")));
    }

    [Fact]
    public void Another_thread_can_add_entries_and_values_while_the_language_is_chosen()
    {
        int[] barrels = [.. Enumerable.Range(0, 5000)];
        var reading = Task.Run(() =>
        {
            foreach (int i in barrels)
            {
                Texts.Define($"Cellar{i % 50}", $"barrel{i}", $"{{cellar.price-{i % 50}}} Coins");
                Texts.SetValue($"cellar.price-{i % 50}", "3");
            }
        });
        for (int i = 0; !reading.IsCompleted; i++) Texts.Language = i % 2 == 0 ? "de" : Texts.English;
        reading.GetAwaiter().GetResult();
        Assert.All(barrels, i => Assert.Equal("3 Coins", Texts.Get($"Cellar{i % 50}", $"barrel{i}")));
    }

    [Fact]
    public void A_translation_that_asks_for_too_much_still_says_the_rest()
    {
        Assert.Equal("Anansi owes 3", Texts.Get("Inn", "bill", "Anansi", 3));
        Texts.Language = "de";
        Assert.Equal("Anansi schuldet 3 von {2}", Texts.Get("Inn", "bill", "Anansi", 3));
    }

    [Theory]
    [InlineData("tr", "Saldırı, Şimşek", "SALDIRI, ŞİMŞEK")]
    [InlineData("pl", "Błyskawica", "BŁYSKAWICA")]
    public void Capitals_follow_the_language(string language, string text, string capitals)
    {
        Texts.Language = language;
        Assert.Equal(capitals, Texts.Capitals(text));
    }

    [Theory]
    [InlineData("en", "25% 0.5% +10% -7%")]
    [InlineData("ru", "25% 0,5% +10% -7%")]
    [InlineData("de", "25_% 0,5_% +10_% -7_%")]
    [InlineData("tr", "%25 %0,5 +%10 -%7")]
    public void A_share_has_its_sign_where_the_language_writes_it(string language, string said)
    {
        Texts.Language = language;
        Assert.Equal(said, Texts.Compose($"{.25:0%} {.005:0.# %} {.1:+0%;-0%} {-.07:%0}").Replace('\u00A0', '_'));
    }

    [Theory]
    [InlineData("en", "card|cards", "0 cards, 1 card, 2 cards, 5 cards, 11 cards, 21 cards, 1.5 cards, 1,000 cards")]
    [InlineData("fr", "carte|cartes", "0 carte, 1 carte, 2 cartes, 5 cartes, 11 cartes, 21 cartes, 1,5 carte, 1_000 cartes")]
    [InlineData("ru", "карта|карты|карт", "0 карт, 1 карта, 2 карты, 5 карт, 11 карт, 21 карта, 1,5 карты, 1_000 карт")]
    [InlineData("pl", "karta|karty|kart", "0 kart, 1 karta, 2 karty, 5 kart, 11 kart, 21 kart, 1,5 karty, 1_000 kart")]
    [InlineData("pl", "card|cards", "0 cards, 1 card, 2 cards, 5 cards, 11 cards, 21 cards, 1,5 cards, 1_000 cards")]
    public void Numbers_choose_the_form_of_the_word_beside_them(string language, string forms, string said)
    {
        Texts.Language = language;
        object[] numbers = [0, 1, 2f, 5m, 11, 21L, 1.5, 1000];
        Assert.Equal(said, string.Join(", ", numbers.Select(number => Texts.Fill($"{{0:#,0.#}} {{0:{forms}}}", number))).Replace('\u00A0', '_'));
        Texts.SetValue("inn.price", "<b>1</b>");
        Assert.Equal(forms.Split('|')[0], Quoted());
        Texts.SetValue("inn.price", "12K");
        Assert.Equal(forms.Split('|')[^1], Quoted());

        string Quoted()
        {
            Texts.Define("Inn", "quoted", $"{{inn.price:{forms}}}");
            return Texts.Get("Inn", "quoted");
        }
    }

    [Theory]
    [InlineData("’si", "0’ı 1’i 2’si 3’ü 4’ü 5’i 6’sı 7’si 8’i 9’u 10’u 20’si 30’u 40’ı 50’si 60’ı 70’i 80’i 90’ı 100’ü 1.000’i")]
    [InlineData("’den", "0’dan 1’den 2’den 3’ten 4’ten 5’ten 6’dan 7’den 8’den 9’dan 10’dan 20’den 30’dan 40’tan 50’den 60’tan 70’ten 80’den 90’dan 100’den 1.000’den")]
    [InlineData("’sini", "0’ını 1’ini 2’sini 3’ünü")]
    [InlineData("’ye", "0’a 1’e 2’ye 3’e 4’e 5’e 6’ya 7’ye 8’e 9’a 10’a")]
    public void A_Turkish_suffix_sounds_like_its_number(string suffix, string said)
    {
        Texts.Language = "tr";
        int[] numbers = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 1000];
        Assert.StartsWith(said, string.Join(' ', numbers.Select(number => Texts.Fill($"{{0:N0{suffix}}}", number))));
        Assert.Equal("%25’i", Texts.Fill("{0:0%’si}", .25));
        foreach (var (price, quoted) in new[] { ("30", "30’unu"), ("<b>0</b>", "<b>0</b>’ını"), ("?", "?’sini") })
        {
            Texts.SetValue("inn.price", price);
            Assert.Equal(quoted, Texts.Quote("{inn.price:’sini}", numbers: null));
        }
    }

    [Fact]
    public void Labels_follow_the_language_and_the_values_they_quote()
    {
        Texts.SetValue("inn.price", "4");
        var guest = Layers.Canvas().Add(new LocalLabel(new(22), new("Inn", "guest")));
        var price = Layers.Canvas().Add(new LocalLabel(new(22), new("Inn", "price", "Isis")));
        var written = Layers.Canvas().Add(new LocalLabel(new(22), new()) { Text = "Room 3" });
        Assert.Equal(("Guest", "4 Coins for Isis"), (guest.Text, price.Text));

        Texts.SetValue("inn.price", "5");
        Texts.Language = "de";
        Assert.Equal(("Gast", "5 Coins for Isis", "Room 3"), (guest.Text, price.Text, written.Text));

        guest.On = false;
        Texts.Language = "en";
        guest.On = true;
        Assert.Equal("Guest", guest.Text);

        // A value can be a text of its own.
        Texts.SetValue("inn.price", Texts.Get("Inn", "guest"));
        Texts.Language = "de";
        Assert.Equal("Gast Coins for Isis", price.Text);
    }

    [Fact]
    public void Texts_that_were_put_together_are_said_anew_in_another_language()
    {
        string guest = Texts.Get("Inn", "guest"), room = Texts.Compose($"<b>{guest}</b>: {Texts.Get("Inn", "room", 7)}");
        string first = Texts.Follow(() => Texts.Get("Inn", "guest")[..1]);
        var hidden = Layers.Canvas().Add(new Label(new(22), Texts.Join(" / ", [room, first, "7"])) { On = false });
        Texts.Language = "de";
        Assert.Equal("<b>Gast</b>: Zimmer 7, links / G / 7", hidden.Text);

        Texts.Language = "en";
        Assert.Equal("<b>Guest</b>: Room 7, to the left / G / 7", hidden.Text);
        Texts.Language = "de";

        // Texts that were stored before the language changed.
        hidden.Text = Texts.Join(" / ", [guest, Texts.Fill("{0}!", guest)]);
        Assert.Equal("Gast / Gast!", hidden.Text);
        Assert.Equal("Gast", new Label(new(22), guest).Text);
    }

    [Fact]
    public void A_text_that_is_cut_in_one_language_alone_follows_each_change()
    {
        Texts.Language = "de";
        var label = Layers.Canvas().Add(new Label(new(22), Texts.Follow(static () => Texts.Get("Inn", "guest").Replace("ue", ""))));
        foreach (var (language, text) in new[] { ("en", "Gst"), ("de", "Gast"), ("en", "Gst") })
        {
            Texts.Language = language;
            Assert.Equal(text, label.Text);
        }
    }

    [Theory]
    [InlineData("guest", "column 1: a key and a comma come first")]
    [InlineData("room,up, left", "column 8: a text with a comma stands in quotes")]
    [InlineData("room,\"up, left", "column 6: the quote never ends")]
    [InlineData("room,\"the \"best\" one\"", "column 12: nothing may follow the last quote; inside the text use “ and ”")]
    [InlineData("door,Door\ndoor,Gate", "column 1: door stands there twice")]
    public void The_author_hears_where_a_line_is_wrong(string lines, string mistake)
    {
        using var content = new OtherContent(("texts/en/Odd.csv", "key,text\n" + lines));
        List<string> mistakes = [];
        _ = new TextTable("texts/en/Odd.csv", mistakes.Add);
        Assert.Equal([$"texts/en/Odd.csv, line {lines.Count(letter => letter == '\n') + 2}, {mistake}"], mistakes);
    }
}
