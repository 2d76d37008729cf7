using System.Globalization;
using Mythloom.Game.Config;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Game.Save;

/// <summary>
/// The counters of a unit, in the order in which they were first used. Plain numbers in two arrays, because every checkpoint of a battle and every forecast
/// copies dozens of them. Saved as a dictionary of <see cref="CounterData"/>; its keys are counter type, counter and index, joined by "_". Counters of the run
/// are saved as numbers, without the type.
/// </summary>
[JsonConverter(typeof(Form))]
public sealed class CounterTable : ICloneable
{
    /// <summary>Places for new counters in an empty table and in a copy.</summary>
    const int Room = 8;

    long[] _keys = new long[Room];
    float[] _values = new float[Room];

    public int Count { get; private set; }

    public void Add(CounterType type, UnitCounterType counter, int index, float value)
    {
        long key = Key(type, counter, index);
        int place = Find(key);
        if (place < 0)
        {
            place = Count++;
            if (place == _keys.Length)
            {
                Array.Resize(ref _keys, place * 2);
                Array.Resize(ref _values, place * 2);
            }
            _keys[place] = key;
        }
        _values[place] += value;
    }

    /// <summary>0 for a counter that was never used.</summary>
    public float Get(CounterType type, UnitCounterType counter, int index) => Find(Key(type, counter, index)) is >= 0 and int place ? _values[place] : 0;

    /// <summary>The sum over all indices.</summary>
    public float Sum(CounterType type, UnitCounterType counter)
    {
        float sum = 0;
        for (int place = 0; place < Count; place++)
        {
            if (_keys[place] >> 32 == Key(type, counter, 0) >> 32) sum += _values[place];
        }
        return sum;
    }

    /// <summary>Sets the counters of a type to 0, and reports each of them with the index -1, also those that were 0 already.</summary>
    public void Reset(CounterType type, Action<CounterType, UnitCounterType, int>? report)
    {
        for (int place = 0; place < Count; place++)
        {
            if (TypeAt(place) != type) continue;
            _values[place] = 0;
            report?.Invoke(type, CounterAt(place), -1);
        }
    }

    public CounterTable Clone()
    {
        var copy = (CounterTable)MemberwiseClone();
        copy._keys = new long[Count + Room];
        copy._values = new float[Count + Room];
        _keys.AsSpan(0, Count).CopyTo(copy._keys);
        _values.AsSpan(0, Count).CopyTo(copy._values);
        return copy;
    }

    object ICloneable.Clone() => Clone();

    static long Key(CounterType type, UnitCounterType counter, int index) => (long)type << 48 | (long)counter << 32 | (uint)index;

    int Find(long key) => _keys.AsSpan(0, Count).IndexOf(key);

    CounterType TypeAt(int place) => (CounterType)(_keys[place] >> 48);

    UnitCounterType CounterAt(int place) => (UnitCounterType)(_keys[place] >> 32 & 0xFFFF);

    sealed class Form : JsonConverter<CounterTable>
    {
        public override void WriteJson(JsonWriter writer, CounterTable? table, JsonSerializer serializer)
        {
            Dictionary<string, object> entries = [];
            for (int place = 0; place < table!.Count; place++)
            {
                var (type, counter, value) = (table.TypeAt(place), table.CounterAt(place), table._values[place]);
                string key = $"{counter}_{(int)table._keys[place]}";
                if (type == CounterType.Run) entries[key] = value;
                else entries[$"{type}_{key}"] = new CounterData { unitCounterType = counter, type = type, value = value };
            }
            serializer.Serialize(writer, entries);
        }

        public override CounterTable ReadJson(JsonReader reader, Type objectType, CounterTable? existing, bool hasExisting, JsonSerializer serializer)
        {
            CounterTable table = new();
            foreach (var (key, entry) in serializer.Deserialize<Dictionary<string, JToken>>(reader) ?? [])
            {
                int end = key.LastIndexOf('_');
                if (!int.TryParse(key.AsSpan(end + 1), CultureInfo.InvariantCulture, out int index)) continue;
                if (entry is JObject)
                {
                    var saved = entry.ToObject<CounterData>(serializer);
                    table.Add(saved.type, saved.unitCounterType, index, saved.value);
                }
                else if (end > 0 && Enum.TryParse(key.AsSpan(0, end), out UnitCounterType counter))
                {
                    table.Add(CounterType.Run, counter, index, entry.ToObject<float>(serializer));
                }
            }
            return table;
        }
    }
}
