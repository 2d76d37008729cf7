using Mythloom.Game.Config;

namespace Mythloom.Tests.Config;

/// <summary>Texts in the English version of the game.</summary>
public class TextTests
{
    public TextTests() => ConfigController.InitConfig().GetAwaiter().GetResult();

    [Fact]
    public void Names_of_texts_are_built_from_ids()
    {
        Assert.Equal(["gem_05_name", "gem_05_des", "class_123_name", "character_passive_7", "main_class_passive_3", "sub_class_passive_3"],
        [
            LocalizeUtility.GetGemNameEntryTableById(5), LocalizeUtility.GetGemDescriptionEntryTableById(5), LocalizeUtility.GetClassNameEntryTableById(123),
            LocalizeUtility.GetCharacterPassiveEntryTableById(7),
            LocalizeUtility.GetClassDescriptionLocalizeKey(3, true), LocalizeUtility.GetClassDescriptionLocalizeKey(3, false),
        ]);
        Assert.Equal("roll_dice_in_combat_amount", LocalizeConfig.TASK_LOCALIZE_KEY[145]);
        Assert.Throws<ArgumentOutOfRangeException>(() => LocalizeUtility.GetBattleGoalTypeLocalizeKey(BattleGoal.FinishBattleConditionType.KillOrDie));
    }

    [Fact]
    public void Every_name_that_rules_know_leads_to_a_text()
    {
        var currencies = Enum.GetValues<CurrencyType>().Except([CurrencyType.DailyQuest, CurrencyType.AchievementQuest]).ToList();
        DamageElemental[] elements = [DamageElemental.Water, DamageElemental.Fire, DamageElemental.Nature, DamageElemental.Earth];
        var explained = Enum.GetValues<StatType>().Select(LocalizeConfig.GetStatLocalizer)
            .Concat(elements.Select(LocalizeConfig.GetResistanceLocalizer).SelectMany(stem => new[] { stem + "res", stem + "spirit" }));
        (string Table, IEnumerable<string> Entries)[] asked =
        [
            ("Quest", [.. LocalizeConfig.TASK_LOCALIZE_KEY, "defeat_challenge_mission_des", "survival_challenge_mission_des"]),
            ("Card", Enum.GetValues<CardEffect>().Select(LocalizeConfig.GetAppendByCardType).Where(key => key.Length > 0)),
            ("Card", [LocalizeConfig.KEY_CONSUME_EFFECT]),
            ("General", currencies.Select(LocalizeConfig.GetCurrencyLocalizeKey)),
            ("General", currencies.Except([CurrencyType.Coin, CurrencyType.Mileage]).Select(LocalizeConfig.GetRawCurrencyLocalizeKey)),
            ("General", Enum.GetValues<PointFactorType>().Select(LocalizeUtility.GetPointFactorTypeLocalizeKey)),
            ("General", ["round_counter", "card_counter", "dungeon_gate", "dungeon_tier", "dungeon_enemy_enhancement_level", "banner_tokens_des"]),
            ("General", Enum.GetValues<QuarryTool>()[1..].Select(tool => $"quarry_tool_name_{tool.ToString().ToLowerInvariant()}")),
            ("Keyword", Enum.GetValues<CardCostType>().Select(LocalizeUtility.GetCostLocalizeKey)),
            ("Keyword", explained.SelectMany(key => new[] { key + "_kt", key + "_kd" })),
        ];
        var missing = from names in asked
                      from entry in names.Entries
                      where Texts.Find(Texts.English, names.Table, entry) is null
                      select $"{names.Table}: {entry}";
        Assert.Empty(missing);
        Assert.Equal("not_supported_Coin_localize", LocalizeConfig.GetRawCurrencyLocalizeKey(CurrencyType.Coin));
    }

    [Fact]
    public void Short_keys_are_read_with_and_without_numbers()
    {
        Assert.Equal("Legendary", LocalizeUtility.GetCacheLocalizeString("legendary"));
        Assert.Equal("Rests 2 turns.", LocalizeUtility.GetFormatedCacheLocalizeString("cooldown", 2));
        Assert.Equal("abc doest exist", LocalizeUtility.GetFormatedCacheLocalizeString("abc", 2));
    }

    [Theory]
    [InlineData(LocalizeParameterType.String, "40", "40")]
    [InlineData(LocalizeParameterType.CardName, "3,x", "Knot")]
    [InlineData(LocalizeParameterType.CardName, "1004", "Peck")]
    [InlineData(LocalizeParameterType.CardName, "a card", "a card")]
    [InlineData(LocalizeParameterType.Cooldown, "-1", "")]
    [InlineData(LocalizeParameterType.Cooldown, "0", "Needs no rest.")]
    [InlineData(LocalizeParameterType.Cooldown, "2", "Rests 2 turns.")]
    [InlineData(LocalizeParameterType.LocalizeString, "Character,character_name_17", "Atalanta")]
    public void Descriptions_name_cards_rests_and_other_texts(LocalizeParameterType type, string param, string text) =>
        Assert.Equal(text, LocalizeUtility.GetSkillLocalizeParameters(type, param.Split(',')));

    [Fact]
    public void A_skill_says_how_long_it_rests_unless_it_never_does()
    {
        ConfigAdditionalSkillRecord skill = new()
        {
            localizeKeyDes = "endless_difficulty_name_03",
            localizeParameters = [new(LocalizeParameterType.String, ["II"])],
            cooldown = 3,
        };
        Assert.Equal("The Fray II\nRests 3 turns.", LocalizeUtility.GetSkillLocalizeDescription(skill));
        skill.cooldown = -1;
        Assert.Equal("The Fray {0}", LocalizeUtility.GetSkillLocalizeDescription(skill));
    }

    [Theory]
    [InlineData(5, 6, true, "<#b8f75e>3/4</color>")]
    [InlineData(0, 1, false, "<#f77b5e>0/1</color>")]
    [InlineData(1, 2, false, "")]
    [InlineData(1, 3, false, "")]
    public void Both_turns_of_a_round_count_once_and_a_single_round_is_not_counted(int turn, int last, bool isWin, string progress) =>
        Assert.Equal(progress, LocalizeUtility.GetChallengeLocalize(turn, last, isWin, isRequiredToKillEnemy: true).Progress);

    [Fact]
    public void Keywords_are_found_in_a_description_and_taken_out_of_it()
    {
        const string both = "<style=consume>Consumed</style>, <style=fleeting>Fleeting</style>\nDraw 1 card.";
        Assert.Equal(2, LocalizeConfig.IsMatchAny(both));
        Assert.Equal(0, LocalizeConfig.IsMatchAny("<style=offering>Offering</style><style=conductor>Conductor</style>"));
        Assert.Equal("<style=fleeting>Fleeting</style>\nDraw 1 card.", LocalizeConfig.OnRemoveCardConsumeType(both, CardConsumeType.Consume));
        Assert.Equal(both, LocalizeConfig.GetKeyByCardType(CardEffect.Echo).Replace(both, ""));
        Assert.Equal("One, three", LocalizeConfig.OnRemoveCardConsumeType("One, <style=consume>two</style>, three", CardConsumeType.Consume));

        // Every keyword that a card can gain can also be removed.
        foreach (var effect in Enum.GetValues<CardEffect>().Where(effect => LocalizeConfig.GetKeyByCardType(effect) != LocalizeConfig.EMPTY))
        {
            string gained = $"{Texts.Card(LocalizeConfig.GetAppendByCardType(effect))}\nDraw 1 card.";
            string left = LocalizeConfig.GetKeyByCardType(effect).Replace(gained, "");
            Assert.Equal("Draw 1 card.", LocalizeConfig.BLANK_LINE.Replace(left, ""));
        }
    }

    [Fact]
    public void Explained_words_lead_to_each_other_and_each_comes_once()
    {
        StyleSheet.Define("warp", "<link=warp>", "</link>");
        StyleSheet.Define("weft", "<link=weft>", "</link>");
        using var content = new Look.OtherContent(("texts/en/Cloth.csv", """
            key,text
            loom_kd,<style=warp>Warp</style> and <style=weft>weft</style> and <style=air>air</style>
            warp_kd,Crosses the <style=weft>weft</style>
            weft_kd,Crosses the <style=warp>warp</style>
            """));
        Assert.Equal(["warp", "weft"], LocalizeConfig.GetAllLocalizeKeywordStyleByDesKey("Cloth", "loom"));
        Assert.Equal(["dodge"], LocalizeConfig.GetAllLocalizeKeywordStyle("dodge"));
        Assert.Empty(LocalizeConfig.GetAllLocalizeKeywordStyle([]));
    }

    [Fact]
    public void A_character_is_called_by_name_whoever_it_becomes()
    {
        using var game = new Headless();
        List<string> called = [];
        CharacterNameLocalizer name = Layers.Canvas().Add(new CharacterNameLocalizer(called.Add));
        name.SetId(17);
        name.SetId(17);
        name.SetId(1);
        name.On = false;
        name.SetId(18);
        Assert.Equal(["Atalanta", "Atalanta", "Straw Man"], called);
        name.On = true;
        Assert.Equal("Enkidu", called[^1]);
    }

    [Fact]
    public async Task A_cancelled_text_leaves_the_label_as_it_was()
    {
        Label label = new(new(22), "before");
        using CancellationTokenSource cancelled = new();
        await LocalizeUtility.SetLocalizeTextAsync(label, "General", "rate_capped", cancelled.Token, 3);
        Assert.Equal("at most 3", label.Text);
        cancelled.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => LocalizeUtility.SetLocalizeTextAsync(label, "General", "rare", cancelled.Token));
        Assert.Equal("at most 3", label.Text);
    }
}
