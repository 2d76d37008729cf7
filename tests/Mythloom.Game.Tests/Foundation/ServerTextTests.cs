using Mythloom.Spare;
namespace Mythloom.Tests.Foundation;

public class ServerTextTests
{
    const string Reply = """{"code":5,"ok":true,"dataUser":{"timeUpdate":"2026-12-18T09:41:49Z","gift":null,"items":[1, 2]}}""";

    [Theory]
    [InlineData("code", "5")]
    [InlineData("ok", "True")]
    [InlineData("missing", "")]
    [InlineData("dataUser/timeUpdate", "2026-12-18T09:41:49Z")]
    [InlineData("dataUser/items", "[1,2]")]
    [InlineData("dataUser/gift", null)]
    public void One_value_of_a_reply_is_read(string key, string? expected) => Assert.Equal(expected, Extentions.GetValueByKey(Reply, key));

    [Fact]
    public void A_path_that_leads_nowhere_is_told_once()
    {
        using LogLines log = new();
        Assert.Equal("", Extentions.GetValueByKey(Reply, "dataUser/other"));
        Assert.Equal("", Extentions.GetValueByKey(Reply, "dataUser/timeUpdate/x"));
        Assert.Equal("", Extentions.GetValueByKey(Reply, "dataUser/gift/x"));
        Assert.Equal("", Extentions.GetValueByKey("no json", "code"));
        Assert.Equal(3, log.Errors.Count);
        Assert.Equal("Error at key other", log.Errors[0]);
        Assert.EndsWith("at path dataUser/timeUpdate/x", log.Errors[1]);
    }

    [Fact]
    public void A_saved_date_comes_back_in_universal_time()
    {
        DateTime now = new(2026, 12, 18, 9, 41, 49, DateTimeKind.Utc);
        Assert.Equal("Friday, 18 December 2026 09:41:49", now.ToStringFormat());
        var read = Extentions.ParseDateTimeFormat(now.ToStringFormat());
        Assert.Equal((now, DateTimeKind.Utc), (read, read.Kind));

        using LogLines log = new();
        Assert.Equal(DateTime.MinValue, Extentions.ParseDateTimeFormat("2026-12-18"));
        Assert.Equal(["ParseDateTimeFormat wrong: 2026-12-18"], log.Errors);
    }

    [Fact]
    public void Pairs_reckon_component_by_component()
    {
        Assert.Equal(new Int2(3, -1), new Int2(7, -3) / 2);
        Assert.Equal(new Int2(3, 8), new Int2(1, 2) * new Int2(3, 4));
        Assert.Equal("(1, 2)", $"{new Int2(1, 2)}");
        Assert.Equal((51213, 51203), (Extentions.GetMainClassPassiveById(12, 3), Extentions.GetSubClassPassiveById(12, 3)));
        Assert.Equal(new(-1, -1.7320508f), HexMetric.GetHexagonCorners(2)[4]);
    }
}
