using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Tests.Config;

public class TableImportTests
{
    public enum Colour { Red = 1, Green = 2, Blue = 4 }

    public sealed class Puppet
    {
        public int id;
        public string name = "nobody";
        public float weight = 2.5f;
        public bool isHidden;
        [JsonConverter(typeof(JsonConverterEnum<Colour>))] public Colour colour = Colour.Blue;
        public List<int> roles = [];
        public Item price;
    }

    public sealed class Puppets : KeyedTable<Puppet>
    {
        public override string KeyCompare => nameof(Puppet.id);
    }

    public sealed class Songs : KeyedTable<Song>
    {
        public override string KeyCompare => nameof(Song.title);
    }

    public sealed class Song
    {
        public string? title;
        public int length;
    }

    public sealed class Stage : SingleDataCreator<Stage>
    {
        public int seats = 240;
        public bool isOpen;
        public string lamp = "oil";
        public List<int> rows = [];
    }

    [Fact]
    public void A_table_is_filled_by_position_and_sorted_by_key()
    {
        var table = TableFiles.Read<Puppets>("""
            name,id,whatever
            30,Ammit,1.5,TRUE,Green,"3,5,8",1~2~500

            4,Nezha
            17,Isis,,,,,,spare,cells
            ,,,,,,
            """);
        Assert.Equal([4, 17, 30], table.Records.Select(puppet => puppet.id));
        var ammit = table.GetRecordByKeySearch(30)!;
        Assert.Equal("Ammit", ammit.name);
        Assert.Equal(1.5f, ammit.weight);
        Assert.True(ammit.isHidden);
        Assert.Equal(Colour.Green, ammit.colour);
        Assert.Equal(new Item(ItemType.Currency, 2, 500), ammit.price);
        Assert.Equal([3, 5, 8], ammit.roles);
        var isis = table.GetRecordByKeySearch(17)!;
        Assert.Equal("Isis", isis.name);
        Assert.Equal(2.5f, isis.weight);
        Assert.Equal(Colour.Blue, isis.colour);
        Assert.Empty(isis.roles);
        Assert.Null(table.GetRecordByKeySearch(5));
        Assert.Equal(["Isis", "Nezha"], table.GetRecordByKeySearch(17, 99, 4)!.Select(puppet => puppet.name));
    }

    [Fact]
    public void What_is_broken_is_named_with_its_place_and_spoils_nothing_else()
    {
        using var log = new LogLines();
        var table = TableFiles.Read<Puppets>("""
            id,name,weight,isHidden,colour,roles
            1,Chimera,heavy,1,Pink,"3,x,8"
            2,the "great" Ammit
            3,Lamassu,4
            4,"Humbaba,5
            """);
        Assert.Equal(["Chimera", "Lamassu"], table.Records.Select(puppet => puppet.name));
        var chimera = table.Records[0];
        Assert.Equal((2.5f, false, Colour.Blue), (chimera.weight, chimera.isHidden, chimera.colour));
        Assert.Equal([3], chimera.roles);
        Assert.Collection(log.Errors,
            line => Assert.Contains("line 2, column 3 (weight)", line),
            line => Assert.Contains("line 2, column 4 (isHidden)", line),
            line => Assert.Contains("line 2, column 5 (colour)", line),
            line => Assert.Contains("line 2, column 6 (roles)", line),
            line => Assert.Contains("line 3, column 2 (name)", line),
            line => Assert.Contains("line 5, column 2 (name)", line));
    }

    [Fact]
    public void Settings_stand_below_each_other_and_keep_their_usual_value_when_empty()
    {
        using var log = new LogLines();
        Stage stage = new() { seats = 12 };
        stage.ImportDataUsingJsonReader("seats\nis it open?,True\nlamp,\"brass, old\"\nrows,\"4,5\"");
        Assert.Equal((240, true, "brass, old"), (stage.seats, stage.isOpen, stage.lamp));
        Assert.Equal([4, 5], stage.rows);
        Assert.Empty(log.Errors);

        stage.ImportDataUsingJsonReader("seats,many\nisOpen,true\nlamp,a \"red\" one");
        Assert.Equal((240, true, "oil"), (stage.seats, stage.isOpen, stage.lamp));
        Assert.Collection(log.Errors,
            line => Assert.Contains("line 1, column 2 (seats)", line),
            line => Assert.Contains("line 3, column 2 (lamp)", line),
            line => Assert.Contains("line 4 is missing (rows)", line));
    }

    [Fact]
    public void Texts_are_found_by_code_unit_and_a_missing_text_comes_first()
    {
        var table = TableFiles.Read<Songs>("title,length\na,1\nB,2\nb,3\n");
        Assert.Equal(["B", "a", "b"], table.Records.Select(song => song.title));
        Assert.Equal(3, table.GetRecordByKeySearch("b")!.length);
        Assert.False(table.HasRecord("A"));
        Assert.True(table.HasRecord((object)"a"));
        table.Records.Insert(0, new());
        Assert.True(table.TryGetRecordByKeySearch((string?)null, out _));
    }

    [Theory]
    [InlineData("", new string[0])]
    [InlineData(",", new[] { "" })]
    [InlineData("a,b,", new[] { "a", "b" })]
    [InlineData("a,,\"b,c\",d ", new[] { "a", "", "b,c", "d " })]
    [InlineData("\"say \"\"no\"\", please\",x", new[] { "say \"\"no\"\", please", "x" })]
    [InlineData("\"open,x", new[] { "\"open", "x" })]
    [InlineData("\"a\"\",x", new[] { "\"a\"\"", "x" })]
    [InlineData("\"a\"b,x", new[] { "\"a\"b", "x" })]
    [InlineData("\"\",x", new[] { "\"\"", "x" })]
    public void Lines_fall_into_cells(string line, string[] cells) => Assert.Equal(cells, TableAsset.SplitCSVLine2(line));

    [Fact]
    public void Both_kinds_of_line_end_count() => Assert.Equal([["a", "b"], [], ["c"]], TableAsset.SplitCSVFile("a,b\r\n\r\nc"));
}
