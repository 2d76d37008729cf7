/*
 * Holds the JSON form of saved records fixed, so that saves already on players' disks stay
 * readable. Forms checks what is written; the other tests read short texts through Read, or send a
 * value there and back through Remembered. No game is started: only the records and their
 * conversion by Json.NET take part.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Tests.Save;

public class SavedFormTests
{
    /// <summary>
    /// The expected text has only task 77. Task 78, created without a status, leaves no trace in
    /// it, and neither does the 60.
    /// </summary>
    static readonly QuestData Quest = new(501, 2, QuestStatus.Active, [new(77, 2.5f, TaskStatus.Active, 60), new(78, 1)]);

    /// <summary>Saved data in the formats of existing saves.</summary>
    public static TheoryData<object, string> Forms => new()
    {
        { new AutoModeData { runs = [new(12, 3, AutoRunState.ONGOING)] }, """ "runs":["12~3~2~0"] """ },
        { new EventGodQuestStackData([Quest, null], 0), """ "questDatas":[{"q":"501~1~2","t":"77~2.5~1"},null] """ },
        { new PlayerInventoryData { consumableItemDatas = { ["K_12"] = new(ItemType.ConsumableItem, 12, 3), ["K_1"] = Item.Free } },
            """ "consumableItemDatas":{"K_12":{"id":12,"amount":3},"K_1":null} """ },
        { new CombatRewardData { rewardCurrency = [(CurrencyType.Coin, 5)] }, $$""" "rewardCurrency":[{"Item1":{{(int)CurrencyType.Coin}},"Item2":5}] """ },
        { new AdventureData { damageResistance = { [DamageElemental.Fire] = 2 } }, """ "damageResistance":{"Fire":2} """ },
        { new MerchantShopCardData { idCard = new(3, 1) }, """ "idCard":{"x":3,"y":1} """ },
        { new PlayerHeroData { currentEquipedClass = [101, -1, -1] }, """ "equippedSkillTreeDatas":null """ },
        { new PlayerHeroData { currentEquipedClass = [101, -1, -1] }, """ "MainClass":101 """ },
        { new DataDailyQuestReward { nextResetTime = new(2026, 12, 18, 9, 41, 49, DateTimeKind.Utc) }, """ "nextResetTime":"2026-12-18T09:41:49Z" """ },
    };

    /// <summary>
    /// Looks for a part of the text, so a record may gain other fields without breaking its row.
    /// Trim removes the spaces that keep the quotation marks apart from the raw string's
    /// delimiters.
    /// </summary>
    [Theory]
    [MemberData(nameof(Forms))]
    public void Records_keep_their_saved_form(object record, string part) =>
        Assert.Contains(part.Trim(), JsonConvert.SerializeObject(record, new JsonSerializerSettings { NullValueHandling = NullValueHandling.Include }));

    [Fact]
    public void An_empty_entry_comes_back_as_nothing()
    {
        // What null becomes depends on the record: quests and dungeon runs keep it in its place,
        // item presets turn it into Item.Free, and auto mode drops the entry.
        Assert.Null(Read<EventGodQuestStackData>("""{"questDatas":[null]}""").questDatas[0]);
        Assert.Equal(Item.Free, Read<InventoryPresetData>("""{"items":[null]}""").items[0]);
        Assert.Null(Read<DungeonModeData>("""{"runs":[null,null]}""").runs[1]);
        Assert.Empty(Read<AutoModeData>("""{"runs":[null]}""").runs);
    }

    [Fact]
    public void What_an_older_save_lacks_is_as_in_a_new_record()
    {
        // An empty object lacks every field, so what is read are the defaults. They must not fall
        // to 0 or null where the record starts with something else.
        var hero = Read<PlayerHeroData>("{}");
        Assert.Equal([-1, -1, -1], hero.currentEquipedClass);
        Assert.Equal(-1, hero.currentEquippedDeck);
        Assert.Equal([-1, -1, -1, -1, -1], Read<WishlistInfomation>("{}").listWishlistID);
        Assert.Equal("", Read<DataTutorial>("{}").currentStepKey);
        Assert.True(Read<StageEventData>("{}").stageEventDataPlayer.merchantEventData.canRerollCard);
        // The timer is present and the count is not, so defaults must also hold inside list
        // entries.
        Assert.Equal(1, Read<DataPassive>("""{"currentStack":[{"timer":2}]}""").currentStack[0].count);
        Assert.Equal(int.MinValue, Read<PlayerData>("{}").timeConvertStaminaStoneRemain);
    }

    /// <summary>
    /// The length must be that of the stored array, whatever the new record had prepared.
    /// </summary>
    [Fact]
    public void Stored_arrays_replace_those_of_a_new_record() =>
        Assert.Equal(3, Read<CharacterInfo>("""{"classData":[null,null,{"id":4}]}""").classData.Length);

    [Fact]
    public void A_reloaded_battle_still_knows_what_was_played()
    {
        // The value is handed over as a plain object, so its type must be recoverable from the
        // text: a card with its mods, an int, or a string that merely begins with a bar.
        CardInHandData card = new(new(17, 1), 2, 3, true, [new(7, 4)], [5]);
        Assert.Equal(card, Remembered(card));
        Assert.Equal(4, ((CardInHandData)Remembered(card)!).mods[0].currentStack);
        Assert.Equal(5, Remembered(5));
        Assert.Equal("|0017,0001", Remembered("|0017,0001"));
    }

    [Fact]
    public void Counters_keep_the_names_under_which_they_were_always_saved()
    {
        // Two forms occur: an object under a name that begins with the counter's type, and a bare
        // number under a name without it, which is found as CounterType.Run. Writing must give
        // back the same text, order and number format included.
        const string text = """{"Combat_SavedHealthValue_0":{"unitCounterType":7,"type":2,"value":99.5},"Turn_CardPlayed_1012":{"unitCounterType":4,"type":1,"value":2.0},"BuffGain_11":3.0}""";
        var counters = Read<CounterTable>(text);
        Assert.Equal(2, counters.Get(CounterType.Turn, UnitCounterType.CardPlayed, 1012));
        Assert.Equal(3, counters.Get(CounterType.Run, UnitCounterType.BuffGain, 11));
        Assert.Equal(text, JsonConvert.SerializeObject(counters));
    }

    static object? Remembered(object value) => Read<FixedCounterData>(JsonConvert.SerializeObject(new FixedCounterData { value = value })).value;

    static T Read<T>(string text) => JsonConvert.DeserializeObject<T>(text)!;
}
