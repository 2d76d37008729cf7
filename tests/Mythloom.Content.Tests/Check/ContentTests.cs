using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Checks all authored content. Run this after changing any of it.</summary>
public class ContentTests
{
    [Fact]
    public void All_content_reads_and_everything_it_names_is_there()
    {
        using var log = new LogLines();
        ConfigController.InitConfig().GetAwaiter().GetResult();
        foreach (string path in new[] { ResourcesPath.CONFIG_GROWTH_FUND_3, ResourcesPath.CONFIG_GROWTH_FUND_4, ResourcesPath.CONFIG_GROWTH_FUND_5 })
            TableFiles.Load<ConfigEndlessPass>(path);

        List<string> mistakes = [.. log.Errors];
        foreach (var table in TableFiles.All) mistakes.AddRange(ContentCheck.CheckShape(table, ContentFiles.ReadText(table.Name)));
        mistakes.AddRange(TextCheck.Run());
        mistakes.AddRange(TranslationCheck.Run());
        mistakes.AddRange(WordingCheck.Run());
        mistakes.AddRange(WrittenNumberCheck.Run());
        mistakes.AddRange(GlossaryCheck.Run());
        mistakes.AddRange(EnemyRuleCheck.Run());
        mistakes.AddRange(LetterCheck.Run());
        mistakes.AddRange(DialogueCheck.Run());
        mistakes.AddRange(DialogueCheck.EventsWithoutWords());
        mistakes.AddRange(Pictures.Check());
        mistakes.AddRange(Sounds.Check());
        mistakes.AddRange(new ContentCheck(TableFiles.All)
        {
            HasText = (table, entry) => Texts.Find(Texts.English, table, entry) is not null,
            HasPicture = name => Pictures.Has(name) || Puppets.Has(name),
            HasSound = name => Sounds.MusicNames.Contains(Path.GetFileName(name)),
            HasFixedDialogue = name => ContentFiles.Has($"dialogues/FixedDialogue/{name}.json"),
        }.Run());
        mistakes.AddRange(new AskedPictures().OfKinds().Where(name => !Pictures.Has(name)).Select(name => $"content/pictures: there is no picture \"{name}\""));
        mistakes.AddRange(Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, "tables"), "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(ContentFiles.Root, file).Replace('\\', '/'))
            .Except(TableFiles.All.Select(table => table.Name))
            .Select(file => $"{file}: nothing in the game reads this file"));
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    /// <summary>A check of its own, so that an author who has only written English yet still sees his other mistakes.</summary>
    [Fact]
    public void Every_language_has_all_entries()
    {
        string missing = string.Join('\n', TranslationCheck.Missing());
        Assert.True(missing == "", missing);
    }

    [Fact]
    public void Effects_name_only_what_exists_and_keep_to_their_scale()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        string mistakes = string.Join('\n', new EffectCheck(TableFiles.All).Run());
        Assert.True(mistakes == "", mistakes);
    }

    [Fact]
    public void The_author_hears_of_effects_whose_numbers_make_no_sense()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var souls = Named<ConfigComboPowerTrigger>("souls", """
            id,milestone,executerData
            1,5,"1,8,1~1,hit"
            2,5,"1,34,2~1~1501~0~1~0.2~3,fire;2,34,2~1~77~0~8~101~1"
            3,5,"1,999,1;1,7,1501"
            4,5,"1,4,1~2,splash"
            5,5,"1,4,40000000;2,1,NaN~0"
            6,5,"Self,CloneCardByType,All"

            """);
        var buffs = Named<ConfigBuffData>("buffs", """
            id,strength,buffType,idCondition,modType,parameter
            1,1,Rage,0,BasePercent,0
            2,1,ComboConvertBuff,0,BasePercent,"-1,1,2"

            """);
        var stats = Named<ConfigMonsterStatData>("stats", "id,statData\n1,1~5~0~0;6~0~10~0\n");
        Assert.Equal(
            [
                "souls, line 2: ConfigBuffData has no 1",
                "souls, line 3: ConfigPassiveData has no 77",
                "souls, line 4: there is no executer 999",
                "souls, line 4: CreatePassive needs 2 numbers, but has 1",
                "souls, line 5: Draw makes nothing of the number 2",
                "souls, line 5: there is no effect \"splash\" to see",
                "souls, line 6: Draw cannot work with 40000000",
                "souls, line 6: DealDamage cannot work with NaN",
                "souls, line 7: CloneCardByType finds no card of the type All; UsingHandCountAsCouter counts the whole hand",
                "buffs, line 2: Rage needs a step of lost health above 0",
                "buffs, line 3: the order of a soul converter is 0 or 1, not 2",
                "stats, line 2: whoever fights needs Health above 0",
            ],
            new EffectCheck([souls, buffs, stats]).Run());
    }

    [Theory]
    [InlineData("Enemy,DealDamge,1~Physical,cut", "DealDamage")]
    [InlineData("Enemey,DealDamage,1~Physical,cut", "Enemy")]
    [InlineData("Enemy,PierceDealDamage,1~Phisical,cut", "Physical")]
    [InlineData("Enemy,UsingCounterAsStrength,CardPlayed~Turn~0~1~DealDamag~0.4,cut", "DealDamage")]
    public void The_author_hears_of_a_misspelt_name_and_of_the_nearest(string step, string nearest)
    {
        using var log = new LogLines();
        Named<ConfigComboPowerTrigger>("souls", $"id,milestone,executerData\n1,5,\"{step}\"\n");
        string line = Assert.Single(log.Errors);
        Assert.Contains("line 2, column 3", line);
        Assert.Contains($"the nearest is \"{nearest}\"", line);
    }

    /// <summary>Each pair of cells means the same: what a number stands for may also be named.</summary>
    [Fact]
    public void Settings_name_what_their_numbers_stand_for()
    {
        using var log = new LogLines();
        var circles = Named<ConfigEndlessGacha>("circles", "id,stages,kinds,tiers\n1,1,2~2;3~98,3~60;4~30\n2,1,Hero~2;Shard~98,Rare~60;Epic~30\n").Records;
        var floors = Named<ConfigFixEvent>("floors",
            "id,data\n1,\"2~2~0~a~b~2-3,1-2-50\"\n2,\"2~Monster~0~a~b~HealingSalve-3,Currency-Diamonds-50\"\n").Records;
        var goals = Named<ConfigMirageMode>("goals", "id,name,text,goal\n1,,,1:6\n2,,,RunOutOfRound:6\n").Records;
        var quests = Named<ConfigDailyQuest>("quests", "id,task,text,link\n1,1,16,GOTO_VIEW=9~1~4\n2,1,daily_login,GOTO_VIEW=GachaView~1~4\n").Records;
        Assert.Empty(log.Errors);
        object[][] pairs =
        [
            [.. circles.Select(circle => circle.itemTypeWeight)], [.. circles.Select(circle => circle.tierWeightPool)],
            [.. floors.Select(floor => floor.data)], [.. goals.Select(goal => goal.goal)], [.. quests.Select(quest => quest.gotoViewData!)],
            [.. quests.Select(quest => (object)quest.localizeKeys)],
        ];
        Assert.All(pairs, pair => Assert.Equivalent(pair[0], pair[1], strict: true));

        Named<ConfigMirageMode>("goals", "id,name,text,goal\n1,,,RunOutOfRounds:6\n");
        Named<ConfigDailyQuest>("quests", "id,task,text,link\n1,1,1,OPEN_POPUP=SettingsPopup\n");
        Assert.Collection(log.Errors, error => Assert.Contains("\"RunOutOfRound\"", error), error => Assert.Contains("\"SettingPopup\"", error));
    }

    [Fact]
    public void The_author_hears_of_every_name_that_leads_nowhere()
    {
        var monsters = Named<ConfigMonsterData>("monsters", "id,idCharacter\n601,17\n601,18\n");
        var heroes = Named<ConfigCharacter>("heroes", "id\n17\n");
        var groups = Named<ConfigMonsterCollection>("groups", "id,normal,elite\n1,601~2;602,601\n");
        var goals = Named<ConfigMirageMode>("scores", "id,nameLocalizedKey\n1,mirage_one\n");
        var offers = Named<ConfigIAP>("offers", "id,productID,title,des,stack,limit,items\n1,pack,,,1,DAILY,1~1~100;2~17;2~99;1~77~5\n");
        var packs = Named<ConfigRandomCurrencyPool>("packs", "id,pool\n5,17~1;101~1\n");
        var decks = Named<ConfigSampleDeck>("decks", "id,classId,name,listCard\n1,,,\"9001~0~2\"\n");
        var places = Named<ConfigDungeonMap>("places", "id,,,,inserted,forced\n4,,,,\"1~FixedBattle|8,-9\",\"2~-2~603;3~77\"\n");
        var buffs = Named<ConfigBuffData>("buffs", "id,strength\n1,NaN\n");

        ContentCheck check = new([monsters, heroes, groups, goals, offers, packs, decks, places, buffs])
        {
            HasText = (table, entry) => (table, entry) != ("General", "mirage_one"),
        };
        Assert.Superset(
            new HashSet<string>
            {
                "monsters, line 3, column 2 (idCharacter): ConfigCharacter has no 18",
                "monsters, lines 2 and 3: all have the key 601",
                "groups, line 2, column 2 (normalMonsterCollection): ConfigMonsterData has no 602",
                "scores, line 2, column 2 (nameLocalizedKey): there is no text \"mirage_one\" in General",
                "offers, line 2, column 7 (rewardItems): there is no Hero 99",
                "offers, line 2, column 7 (rewardItems): there is no currency 77",
                "packs, line 2, column 2 (pool): ConfigCharacter or ConfigInitCardDeck has no 101",
                "decks, line 2, column 4 (listCard): ConfigCardData has no (9001, 0)",
                "places, line 2, column 5 (insertedStageEvents): ConfigFixedBattleEvent has no 8",
                "places, line 2, column 5 (insertedStageEvents): there is no StageEventType -9",
                "places, line 2, column 6 (fixedStageEvents): ConfigMonsterData has no 603",
                "places, line 2, column 6 (fixedStageEvents): there is no StageEventType 77",
                "buffs, line 2, column 2 (strength): NaN cannot be counted with",
            },
            check.Run().ToHashSet());
    }

    [Theory]
    [InlineData("Lay 3 <style=brun>Burn</style>.", "column 13: Keyword.csv explains no brun: it needs brun_kt and brun_kd")]
    [InlineData("Lay 3 <style=burn>Burn.", "column 13: <style=burn> is never closed")]
    [InlineData("Lay 3 <stlye=burn>Burn.", "column 13: there is no tag <stlye=burn>")]
    [InlineData("Lay 3 Burn</style>.", "column 17: </style> closes nothing")]
    [InlineData("<#F000>Burn</color>", "column 7: <#F000> is no colour")]
    [InlineData("Pay 3 <sprite name=glod>", "column 13: there is no picture glod")]
    [InlineData("Heals {dialogue.campfyre}%", "column 13: {dialogue.campfyre} is set by nobody")]
    [InlineData("Lay {step2} Burn.", "column 29: {step2} names no number of the row (1004, 0)", "description_card_1004_0")]
    [InlineData("Deal {step1} Might.", "column 30: {step1} is a share, 0.3: write {step1:0%}", "description_card_1006_0")]
    [InlineData("Deal {step1:0%} Might {step1.times:zwiemal}.", "column 47: {step1.times:zwiemal}: no list in texts/de/numbers.txt has \"zwiemal\" for 2",
        "description_card_1006_0")]
    [InlineData("Heals {0 %", "column 13: {0 % is never closed")]
    [InlineData("Zieh {0} {0:Karte|Karten|Kartens}", "column 16: {0:Karte|Karten|Kartens} has 3 forms, but de has 2")]
    public void The_author_hears_of_marks_in_texts_that_say_nothing(string text, string mistake, string key = "spark")
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        _ = (Texts.Keyword("burn_kt"), Pictures.Has("gold"));
        using Look.OtherContent content = new(("texts/de/Card.csv", $"key,text\n{key},{text}\n"));
        Assert.Equal([$"texts/de/Card.csv, line 2, {mistake}"], TextCheck.Run());
    }

    [Theory]
    [InlineData("Deal {step1:0%} Might. At 10, it misses.")]
    [InlineData("Deal 30% Might.", "30% should come from the row, as {step1:0%}")]
    [InlineData("Deal {step1:0%} Might 7 times.", "7 should come from the row")]
    [InlineData("Deal half your Might.", "no number of the row is \"half\"")]
    public void A_rule_takes_its_numbers_from_its_row(string text, params string[] mistakes) => FindWritten(text, times: 1, mistakes);

    [Theory]
    [InlineData("Deal {step1:0%} Might {step1.times:twice}.")]
    [InlineData("Deal {step1:0%} Might four times.",
        "four times should come from the row, with the word for 2 behind its name: {step1.times:twice}, {rangeCondition:second}")]
    [InlineData("Deal {step1:0%} Might twice.", "the step runs 4 times: say so with {step1.times:twice}")]
    public void A_rule_says_how_often_its_step_runs(string text, params string[] mistakes) => FindWritten(text, times: 4, mistakes);

    static void FindWritten(string text, int times, string[] mistakes)
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        const string Key = "description_card_1006_0";
        using ChangedTables tables = new();
        tables.Replace(new() { id = new(1006, 0), executerData = [new($"Enemy,DealDamage,0.3~Physical,cut,0,0,{times}")] });
        using Look.OtherContent content = new(("texts/en/Card.csv", $"key,text\n{Key},{text}\nspark,Deal 3\n"));
        Assert.Equal(mistakes.Select(static mistake => $"texts/en/Card.csv ({Key}): {mistake}"), WrittenNumberCheck.Run());
    }

    [Theory]
    [InlineData("""{ "lines": ["campfyre: campfire"] }""", "line 1, column 32: nobody in the table ActorConfig is called \"campfyre\"")]
    [InlineData("""{ "lines": [{ "who": "hero", "says": ["ouch"] }] }""", "line 1, column 44: there is no text \"ouch\" in Dialogues")]
    [InlineData("""{ "lines": ["hero: go_on"], "choices": [{ "say": "go_on", "next": "Gone" }] }""", "line 1, column 72: there is no dialogue Well/Gone")]
    [InlineData("""{ "lines": ["hero: go_on"], "choices": [{ "say": "go_on", "brings": ["cardform_99999"] }] }""", "line 1, column 85: there is no card 99999")]
    [InlineData("""{ "choices": [] }""", "line 1, column 1: nothing is said")]
    public void The_author_hears_of_dialogues_that_lead_nowhere(string text, string mistake)
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        _ = Texts.Dialogue("go_on");
        using Look.OtherContent content = new(("dialogues/Well/Start.json", text));
        Assert.Equal([$"dialogues/Well/Start.json, {mistake}"], DialogueCheck.Run());
    }

    [Fact]
    public void The_author_hears_of_columns_that_moved()
    {
        Assert.Equal(
            [
                "ConfigDungeonKey, line 1: the header must read id,dungeonTierPool",
                "ConfigDungeonKey, line 3: more cells than columns; does a list lack its quotes?",
            ],
            ContentCheck.CheckShape(new ConfigDungeonKey(), "id,pool\n1,2~3\n2,3~1,4~1"));
        Assert.Equal(["ConfigMerchantData, line 2: this is the line of consumableItems"], ContentCheck.CheckShape(new ConfigMerchantData(), "number,4\n"));
    }

    static T Named<T>(string name, string text) where T : TableAsset, new()
    {
        var table = TableFiles.Read<T>(text);
        table.Name = name;
        return table;
    }
}
