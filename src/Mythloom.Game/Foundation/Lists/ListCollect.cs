using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

/// <summary>A list in a wrapper, so that table records can hold lists of lists.</summary>
public sealed class ListCollect<T>
{
    public List<T> data;

    public ListCollect() : this([]) { }

    /// <summary>Wraps the list itself, not a copy.</summary>
    [JsonConstructor]
    public ListCollect(List<T> data) => this.data = data;

    [UnusedByGame]
    [JsonIgnore]
    public List<T> Data => data;

    [UnusedByGame]
    [JsonIgnore]
    public int Count => data.Count;

    public T this[int index] => data[index];

    public void Add(T value) => data.Add(value);

    [UnusedByGame]
    public void AddRange(List<T> values) => data.AddRange(values);
}
