using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Game.Save;

/// <summary>Items that are all of one kind are saved without the kind, as id and amount; an item that costs nothing is null.</summary>
public abstract class ItemDataConverter : JsonConverter
{
    protected abstract ItemType itemType { get; }

    public override bool CanConvert(Type objectType) => true;

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not Item item || item == Item.Free)
        {
            writer.WriteNull();
            return;
        }
        writer.WriteStartObject();
        writer.WritePropertyName("id");
        writer.WriteValue(item.id);
        writer.WritePropertyName("amount");
        writer.WriteValue(item.amount);
        writer.WriteEndObject();
    }

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return Item.Free;
        var saved = JObject.Load(reader);
        return new Item(itemType, saved.Value<int>("id"), saved.Value<int>("amount"));
    }
}

public sealed class ConsumableItemConverter : ItemDataConverter
{
    protected override ItemType itemType => ItemType.ConsumableItem;
}

public sealed class AutoModeItemConverter : ItemDataConverter
{
    protected override ItemType itemType => ItemType.AutoModeItem;
}

/// <summary>For the tools of the quarry.</summary>
public sealed class QuarryToolItemConverter : ItemDataConverter
{
    protected override ItemType itemType => ItemType.QuarryEvent;
}
