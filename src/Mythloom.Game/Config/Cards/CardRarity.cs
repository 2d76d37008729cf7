using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>How rare a card is. Cards count from one, other things (<see cref="ItemRarity"/>) from zero.</summary>
[JsonConverter(typeof(JsonConverterEnum<CardRarity>))]
public enum CardRarity
{
    Common = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
}
