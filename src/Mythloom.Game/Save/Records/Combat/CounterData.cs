using Mythloom.Game.Config;

using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>The saved form of one counter in a <see cref="CounterTable"/>.</summary>
public struct CounterData
{
    public UnitCounterType unitCounterType;
    public CounterType type;
    public float value;
}

/// <summary>A value that a unit stores: a number, a text, a flag or a card. It is never changed, only replaced, so copies share it.</summary>
public sealed class FixedCounterData : SaveRecord<FixedCounterData>
{
    public CounterType type;

    [JsonConverter(typeof(CounterValueConverter))]
    public object? value;

    public override FixedCounterData Clone() => this;
}
