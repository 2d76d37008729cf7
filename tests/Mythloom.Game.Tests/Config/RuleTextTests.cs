/*
 * Follows numbers from a rule's row into the sentences players read. RuleNumber.Find resolves a
 * name such as step1.times against a record, RuleTexts gathers such numbers, and Texts.Quote puts
 * them into a sentence by the grammar of the current language. Most cards are built from step
 * cells by CardOf, while gems, relics and passives come from the loaded tables. The language is
 * static state, so it is set before quoting and reset after each test.
 */
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config;

/// <summary>Texts take the numbers of a rule from its row.</summary>
public sealed class RuleTextTests : IDisposable
{
    /// <summary>
    /// Runs before each case, because names like gem5 or step1.if lead into other tables.
    /// </summary>
    public RuleTextTests() => ConfigController.InitConfig().GetAwaiter().GetResult();

    public void Dispose() => Texts.Language = Texts.English;

    /// <summary>
    /// Ids are skipped: of 1501~3 only 3 is a number. Where a step scales with a counter, factors
    /// are multiplied, so 4 and 0.2 start at 0.8, and 2 and 0.1 make 0.2. Sums are worked out as
    /// written, as step1*step1-1 is 2 * 2 - 1 = 3, and the sign is dropped, as 0.3 - 1 is told as
    /// 0.7. Whatever leads nowhere is a question mark here.
    /// </summary>
    [Theory]
    [InlineData("Enemy,DealDamage,0.9~Physical,cut,0,0,4", "step1 0.9; step1.times 4; step2 ?; cost 2; costs ?")]
    [InlineData("Enemy,CreatePassive,1501~3,burn,0,42", "step1 3; step1.1 ?; step1.maxStack 15; step1.if 10")]
    [InlineData("Self,DrawCardByCostCondition,0~1~2,draw;Self,Draw,1,draw", "step1 2; step1.2 1; step2 1; step1+step2 3; step1*step1-1 3")]
    [InlineData("Enemy,UsingCounterAsStrength,CardDiscarded~Combat~0~4~DealDamage~0.2~Physical,bite", "step1 0.2; step1.start 0.8")]
    [InlineData("Self,UsingCardLifeTimeAsStrength,2~4~AddArmor~0.1,guard", "step1 0.2; step1.start 0.4")]
    [InlineData("Enemy,MultiplyArmor,0.3,earth",
        "step1-1 0.7; gem5.step1 0.3; gem5000.step1 ?; relic.passenger.step2 0.6; relic.nobody.step2 ?; game.skillPointLevel.2-1 4")]
    public void A_name_leads_to_one_number_of_the_row_and_never_to_an_id(string steps, string numbers)
    {
        var card = CardOf(steps);
        // The expected text also supplies the names: each pair is cut at its space, the name is
        // looked up again and the whole is rebuilt. Names therefore cannot contain spaces.
        Assert.Equal(numbers, string.Join("; ", numbers.Split("; ").Select(pair => pair.Split(' ')[0])
            .Select(name => FormattableString.Invariant($"{name} {(object?)RuleNumber.Find(card, name)?.Value ?? "?"}"))));
    }

    [Fact]
    public void A_hit_that_follows_another_is_told_by_its_size_beside_that_one() =>
        Assert.Equal(.25, RuleNumber.Find(new ConfigPassiveDataRecord { passiveType = PassiveType.DealDamageAfterAttacking, strength = [.2f, 1] }, "strength")?.Value);

    [Theory]
    [InlineData("en", "Deal {step1:0%} Might. Draw {step2} {step2:card|cards}.", "Deal 100% Might. Draw 1 card.", "Deal 90% Might. Draw 5 cards.")]
    [InlineData("de", "{step1:0%} Kraft. Ziehe {step2} {step2:Karte|Karten}.", "100\u00A0% Kraft. Ziehe 1 Karte.", "90\u00A0% Kraft. Ziehe 5 Karten.")]
    [InlineData("ru", "{step1:0%} Силы. Возьмите {step2} {step2:карту|карты|карт}.", "100% Силы. Возьмите 1 карту.", "90% Силы. Возьмите 5 карт.")]
    [InlineData("tr", "Gücünün {step1:0%’si}. {step2} kart çek.", "Gücünün %100’ü. 1 kart çek.", "Gücünün %90’ı. 5 kart çek.")]
    public void Who_changes_a_cell_changes_the_sentence_in_every_language(string language, string text, string before, string after)
    {
        // The bar parts the plural forms: two in English and German, three in Russian, where 1 and
        // 5 take different ones. German puts a no-break space before the percent sign. Turkish
        // puts the sign first and fits the suffix to the spoken number, so the ending after 100
        // differs from that after 90.
        Texts.Language = language;
        Assert.Equal((before, after), (Said("Enemy,DealDamage,1~Physical;Self,Draw,1"), Said("Enemy,DealDamage,0.9~Physical;Self,Draw,5")));

        string Said(string steps) => Texts.Quote(text, RuleTexts.NumbersOf(CardOf(steps)));
    }

    /// <summary>The levels of an effect share one text, in which each has its own number. A class names those of all levels.</summary>
    [Fact]
    public void Levels_that_share_a_text_each_say_their_own_number()
    {
        var levels = ConfigController.ConfigPassiveData.Records.Where(static passive => passive.keyLocalize == "third_beat").ToList();
        string[] shares = [.. levels.Select(static level => FormattableString.Invariant($"{level.activeEffectData[0].parameters.parameters[0]:0%}"))];
        // Guards the checks below, which would prove nothing if the levels had equal numbers.
        Assert.Equal(3, shares.Distinct().Count());
        Assert.All(levels.Zip(shares), level => Assert.Contains(level.Second, RuleTexts.Get("Keyword", "third_beat_kd", level.First)));
        // Shares of 10%, 20% and 30% would read 10/20/30%, each number in a link to its level. The
        // range [..^1] cuts the sign from the first two, and Replace closes the last link before
        // its sign.
        Assert.Contains($"<link=1>{shares[0][..^1]}</link>/<link=2>{shares[1][..^1]}</link>/<link=3>{shares[2]}".Replace("%", "</link>%"),
            Texts.Character("main_class_passive_101"));
    }

    /// <summary>A text holds the word for 2. Only numbers up to nine have one of their own.</summary>
    [Theory]
    [InlineData("en", "Deal it {step1.times:twice}. Every {step2:second} card.", "Deal it once. Every fourth card.", "Deal it three times. Every 13th card.")]
    [InlineData("ru", "{step1.times:дважды}. Каждая {step2:вторая} карта.", "один раз. Каждая четвёртая карта.", "три раза. Каждая 13-я карта.")]
    [InlineData("tr", "{step1.times:İki} kez. Every {step2:second} card.", "Bir kez. Every fourth card.", "Üç kez. Every 13th card.")]
    public void A_number_reads_as_a_word_of_its_language(string language, string text, string before, string after)
    {
        Texts.Language = language;
        // The word in braces also sets the form of the answer: "second" gives "fourth" and then
        // 13th, the Russian ending keeps its gender, and a capital stays a capital. An English
        // word within the Turkish text still gets an English answer.
        Assert.Equal((before, after), (Said("Enemy,DealDamage,1~Physical,cut,0,0,1;Self,Draw,4"), Said("Enemy,DealDamage,1~Physical,cut,0,0,3;Self,Draw,13")));

        string Said(string steps) => Texts.Quote(text, RuleTexts.NumbersOf(CardOf(steps)));
    }

    /// <summary>
    /// Builds a card without a table. The fixed cost of 2 is what the name "cost" finds above.
    /// </summary>
    static ConfigCardDataRecord CardOf(string steps) =>
        new() { cost = 2, executerData = [.. steps.Split(';').Select(static step => new ExecuterTargetData(step))] };
}
