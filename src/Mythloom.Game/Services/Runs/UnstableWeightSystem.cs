using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// Weights of a run that change with every pick, such as those of the next event. The run's record keeps a copy under the owner's key for the next load;
/// without a key they are not saved.
/// </summary>
/// <param name="key">Its text is the key of the saved copy.</param>
/// <param name="toSourceIndex">Converts an index of the list to the value that it stands for.</param>
/// <param name="toIndex">Converts such a value to its index.</param>
public class UnstableWeightSystem<T>(object? key, Func<int, T> toSourceIndex, Func<T, int> toIndex)
{
    readonly List<float> _listWeight = [];

    public void AddIntoSourceList(IReadOnlyList<float> sourceList)
    {
        _listWeight.AddRange(sourceList);
        Save();
    }

    public T? GetRandomFromList() => RandomFromWeight<T>.GetRandomIndexFromListRate(_listWeight, toSourceIndex);

    [UnusedByGame]
    public T? GetRandomFromList(SeededRandom random) => RandomFromWeight<T>.GetRandomIndexFromListRate(_listWeight, random, toSourceIndex);

    public T? GetRandomFromList(IReadOnlyList<float>? weightMultiplier) =>
        RandomFromWeight<T>.GetRandomIndexFromListRate(_listWeight, weightMultiplier, toSourceIndex);

    [UnusedByGame]
    public float GetWeightValue(T sourceIndex) => GetWeightValue(ToIndex(sourceIndex));

    public float GetWeightValue(int index) => _listWeight[index];

    public int ToIndex(T source) => toIndex(source);

    public void Change(T sourceIndex, Func<float, float> changed) => Change(ToIndex(sourceIndex), changed);

    public void Change(int index, Func<float, float> changed)
    {
        _listWeight[index] = changed(_listWeight[index]);
        Save();
    }

    /// <summary>Removes the saved copy.</summary>
    public void Dispose()
    {
        if (key is not null) DataAPIController.RemoveDictionaryDataByKey<List<float>>(DataPath.ADVENTURE_UNSTABLE_WEIGHT, key);
    }

    public override string ToString() =>
        string.Concat(_listWeight.Select((weight, i) => $"{toSourceIndex(i)}: {weight}\n")) + $"sum: {UtilitiesFunction.Sum(_listWeight)}\n";

    void Save()
    {
        // The save keeps the object itself, and the temporary copy of a battle must not change together with this list.
        if (key is not null) DataAPIController.SetData(_listWeight.SafeClone(), DataPath.ADVENTURE_UNSTABLE_WEIGHT, key);
    }
}

/// <summary>Weights of a run for values with ids, such as the rarities of card rewards, with a copy in the run's record.</summary>
[UnusedByGame]
public class UnstableWeightElementSystem<T>(object key)
{
    readonly List<WeightElement> _listWeight = [];

    public void AddIntoSourceList(IReadOnlyList<WeightElement> sourceList)
    {
        _listWeight.AddRange(sourceList);
        DataAPIController.SetData(_listWeight.SafeClone(element => (WeightElement)element.Clone()), DataPath.ADVENTURE_UNSTABLE_WEIGHT_ELEMENT, key);
    }

    public T? GetRandomFromList() => RandomFromWeight<T>.GetRandomIndexFromListRate(_listWeight);

    /// <summary>Each weight is multiplied by the one of the same id.</summary>
    public T? GetRandomFromList(IReadOnlyList<WeightElement>? weightMultiplier) =>
        RandomFromWeight<T>.GetRandomIndexFromListRate(_listWeight, weightMultiplier);

    public float GetWeightValue(T sourceIndex) => GetWeightValue(ToIndex(sourceIndex)).weight;

    public WeightElement GetWeightValue(int index) => _listWeight[index];

    /// <summary>-1 for what is not in the list.</summary>
    public int ToIndex(T source) => _listWeight.FindIndex(element => EqualityComparer<T>.Default.Equals(CastTo<T>.From(element.GetValue()), source));

    /// <summary>Removes the saved copy.</summary>
    public void Dispose() => DataAPIController.RemoveDictionaryDataByKey<List<WeightElement>>(DataPath.ADVENTURE_UNSTABLE_WEIGHT_ELEMENT, key);
}
