/*
 * Checks the JSON converters that turn a table cell of comma-separated numbers into one value.
 * Each row gives a converter, a cell and the expected value, where null means that reading must
 * throw.
 */
using System.Numerics;
using Newtonsoft.Json;

namespace Mythloom.Tests.Foundation;

public class NumberCellTests
{
    /// <summary>
    /// The converters differ on bad cells: Vector2Int ignores a third number and reads a bad part
    /// as 0, Vector2 and the pair use a lone number twice, and Vector3 fills up with 0.
    /// </summary>
    public static TheoryData<JsonConverter, string, object?> Cells => new()
    {
        { new JsonConverterVector2Int(), "12,3,9", new Int2(12, 3) },
        { new JsonConverterVector2Int(), " 7, 8", new Int2(7, 8) },
        { new JsonConverterVector2Int(), "a,3", new Int2(0, 3) },
        { new JsonConverterVector2Int(), "", new Int2(0, 0) },
        { new JsonConverterVector2(), "2.5", new Vector2(2.5f, 2.5f) },
        { new JsonConverterVector2(), "", null },
        { new JsonConverterVector3(), "1,2", new Vector3(1, 2, 0) },
        { new JsonConverterPairInt(), "4", (4, 4) },
        { new JsonConverterPairInt(), "4,x", null },
        { new Int2tConverter(), "4,-2", new Int2(4, -2) },
    };

    [Theory]
    [MemberData(nameof(Cells))]
    public void Numbers_with_commas_become_one_value_or_an_error(JsonConverter converter, string cell, object? expected)
    {
        object? Read(string json) => JsonConvert.DeserializeObject(json, expected?.GetType() ?? typeof(Vector2), converter);
        if (expected is null) Assert.ThrowsAny<Exception>(() => Read(JsonConvert.ToString(cell)));
        else Assert.Equal(expected, Read(JsonConvert.ToString(cell)));
        // A bare number is refused by each converter, since a cell must be a JSON string.
        Assert.Throws<JsonSerializationException>(() => Read("5"));
    }

    [Fact]
    public void A_card_id_is_written_as_it_is_read() =>
        Assert.Equal("\"12,3\"", JsonConvert.SerializeObject(new Int2(12, 3), new JsonConverterVector2Int()));
}
