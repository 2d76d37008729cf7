using Mythloom.Game.Config;

using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>A counter of a unit. Not an object, because every checkpoint of a battle copies dozens of them.</summary>
public struct CounterData
{
    public UnitCounterType unitCounterType;
    public CounterType type;
    public float value;
}

/// <summary>A value that a unit stores: a number, a text, a flag or a card.</summary>
public sealed class FixedCounterData : SaveRecord<FixedCounterData>
{
    public CounterType type;

    [JsonConverter(typeof(CounterValueConverter))]
    public object? value;
}
