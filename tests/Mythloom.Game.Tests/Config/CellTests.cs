using System.Collections;
using System.Globalization;
using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Tests.Config;

/// <summary>The formats that are allowed in a cell, and the resulting values.</summary>
public class CellTests
{
    [Theory]
    [InlineData("3,5,,8", "3 5 8")]
    [InlineData(" 7 , 9", "7 9")]
    [InlineData("#1f,0x10,-4", "31 16 -4")]
    [InlineData("", "")]
    [InlineData("1,x,3", "1", true)]
    [InlineData("5000000000", "", true)]
    public void Lists_of_numbers(string cell, string values, bool complains = false) => Reads<JsonConverterList<int>, List<int>>(cell, values, complains);

    [Theory]
    [InlineData("", "0")]
    [InlineData("x", "", true)]
    public void Lists_that_are_never_empty(string cell, string values, bool complains = false) =>
        Reads<JsonConverterNonEmptyList<int>, List<int>>(cell, values, complains);

    [Theory]
    [InlineData("1~2;3", "[1 2] [3]")]
    [InlineData(";", "[] []")]
    [InlineData("", "[]")]
    [InlineData("1~a~3;4", "[1] [4]", true)]
    public void Groups_of_numbers(string cell, string values, bool complains = false) =>
        Reads<JsonConverterNestedList<float>, List<ListCollect<float>>>(cell, values, complains);

    [Fact]
    public void Texts_arrays_and_members_in_lists()
    {
        Reads<JsonConverterList<string>, List<string>>("a, b", "a  b");
        Reads<JsonConverterList<float>, List<float>>("0.5,1.25", "0.5 1.25");
        Reads<JsonConverterList<int>, int[]>("4,2", "4 2");
        Reads<JsonConverterList<EnemyTier>, List<EnemyTier>>("boss,Monster", "Boss Monster");
        Reads<JsonConvertListEnum<EnemyTier>, List<EnemyTier>>(",Boss,,1", "Boss Monster");
        Assert.Throws<ArgumentException>(() => Read<JsonConvertListEnum<EnemyTier>, List<EnemyTier>>("boss"));
    }

    [Fact]
    public void One_member_goes_by_its_exact_name_or_its_number()
    {
        Reads<JsonConverterEnum<CardRarity>, CardRarity>("Epic", "Epic");
        Reads<JsonConverterEnum<CardRarity>, CardRarity>("3", "Epic");
        Assert.Null(Read<JsonConverterEnum<CardRarity>, CardRarity>(""));
        Assert.Throws<ArgumentException>(() => Read<JsonConverterEnum<CardRarity>, CardRarity>("epic"));
    }

    [Fact]
    public void Flags_hold_together_and_are_written_by_name()
    {
        ConvertEnumFlag<ConditionStackAttribute> flags = new();
        Reads<ConvertEnumFlag<ConditionStackAttribute>, int>("ResetStackAfterEndTurn|KeepStackAfterTrigger", "6");
        Reads<ConvertEnumFlag<ConditionStackAttribute>, int>("|KeepStackAfterTrigger|", "4");
        Assert.Equal("\"ResetStackAfterEndTurn|KeepStackAfterTrigger\"", JsonConvert.SerializeObject(6, flags));
        Assert.Equal("\"\"", JsonConvert.SerializeObject(0, flags));
    }

    [Theory]
    [InlineData("", "0 0")]
    [InlineData("3", "3 2147483647")]
    [InlineData("a,4", "-2147483648 4")]
    [InlineData("2,x", "2 2147483647")]
    [InlineData(",", "-2147483648 2147483647")]
    public void Ranges_are_open_where_nothing_stands_but_an_empty_cell_means_zero(string cell, string ends) =>
        Reads<JsonConvertVector2IntDefault, Int2>(cell, ends);

    [Fact]
    public void Cards_places_and_days()
    {
        Reads<JsonConvertListVector2Int, List<Int2>>("1001;1002,3", "1001 0 1002 3");
        Assert.Null(Read<JsonConvertListVector2Int, List<Int2>>(""));
        Assert.Throws<FormatException>(() => Read<JsonConvertListVector2Int, List<Int2>>("1001;;1002"));
        Reads<JsonConvertVector2, System.Numerics.Vector2>("120", "120 0");
        Assert.Throws<FormatException>(() => Read<JsonConvertVector2, System.Numerics.Vector2>("1.5,2"));
        var day = (DateTime)Read<CustomDateTimeConverter, DateTime>("01-03-2025")!;
        Assert.Equal((new DateTime(2025, 3, 1), DateTimeKind.Utc), (day, day.Kind));
    }

    [Fact]
    public void Items_come_alone_in_lists_in_groups_and_by_weight()
    {
        Reads<JsonConverterItem, Item>("", "0~0~0");
        Reads<JsonConverterItems, List<Item>>("1~3~100;;2~15~1;", "1~3~100 2~15~1");
        Reads<JsonConverterNestedListItem, List<ListCollect<Item>>>("1~3~100;1~2~5/1~3~50", "[1~3~100 1~2~5] [1~3~50]");
        Reads<JsonConverterNestedListItem, List<ListCollect<Item>>>("1~3~100;x;1~2~5", "[1~3~100]", complains: true);
        Reads<JsonConverterNestedListItem, List<ListCollect<Item>>>("", "[]");

        // A hero, shards of a hero, and an item with a variable amount.
        Reads<JsonConverterItemWeight, List<ItemWeight>>("7~20;7~30~5;1~2~500~10~50", "2~7~0:20±0 3~7~30:5±0 1~2~500:10±50");
        Assert.ThrowsAny<Exception>(() => Read<JsonConverterItemWeight, List<ItemWeight>>("9"));
    }

    [Theory]
    [InlineData("1:7", BattleGoal.FinishBattleConditionType.RunOutOfRound, 7)]
    [InlineData("2:12", BattleGoal.FinishBattleConditionType.RunOutOfCards, 12)]
    [InlineData("2", BattleGoal.FinishBattleConditionType.RunOutOfCards, int.MinValue)]
    [InlineData("1:x", BattleGoal.FinishBattleConditionType.RunOutOfRound, 0)]
    [InlineData("0:9", BattleGoal.FinishBattleConditionType.KillOrDie, int.MinValue)]
    [InlineData("3:5", BattleGoal.FinishBattleConditionType.KillOrDie, int.MinValue)]
    [InlineData("", BattleGoal.FinishBattleConditionType.KillOrDie, int.MinValue)]
    public void Goals_of_scored_battles(string cell, BattleGoal.FinishBattleConditionType kind, int count)
    {
        BattleGoal goal = new(cell);
        Assert.Equal((kind, count), (goal.Type, goal.Value));
    }

    static void Reads<TConverter, TField>(string cell, string expected, bool complains = false) where TConverter : JsonConverter, new()
    {
        using var log = new LogLines();
        Assert.Equal(expected, Tell(Read<TConverter, TField>(cell)));
        Assert.Equal(complains, log.Errors.Count > 0);
    }

    static object? Read<TConverter, TField>(string cell) where TConverter : JsonConverter, new()
    {
        var value = new TConverter().ReadJson(new CellReader("table").At(2, 1, "field", cell), typeof(TField), null, new());
        Assert.True(value is null or TField);
        return value;
    }

    static string Tell(object? value) => value switch
    {
        Item item => $"{(int)item.itemType}~{item.id}~{item.amount}",
        ItemWeight entry => $"{Tell(entry.item)}:{entry.weight}±{entry.error}",
        Int2 pair => $"{pair.x} {pair.y}",
        System.Numerics.Vector2 place => $"{place.X} {place.Y}",
        ListCollect<float> group => $"[{Tell(group.data)}]",
        ListCollect<Item> group => $"[{Tell(group.data)}]",
        IEnumerable list and not string => string.Join(' ', list.Cast<object>().Select(Tell)),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };
}
