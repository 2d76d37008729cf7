using Mythloom.Game.Config;

namespace Mythloom.Game.Collection;

/// <summary>One criterion of the card filter. A card passes when it has any of the applied values, or when none is applied.</summary>
/// <param name="valuesOf">Returns the values of a card, with its gem, for this criterion.</param>
public sealed class FilterContainer(Func<ConfigCardDataRecord, int, IEnumerable<int>> valuesOf)
{
    HashSet<int> _pending = [], _applied = [];

    public bool IsDirty => !_pending.SetEquals(_applied);

    public bool HasApplyFilters => _applied.Count > 0;

    public bool IsTicked(int value) => _pending.Contains(value);

    /// <summary>Changes the selection, which takes effect with <see cref="Apply"/>.</summary>
    public void Tick(int value, bool isOn)
    {
        if (isOn) _pending.Add(value);
        else _pending.Remove(value);
    }

    public void Apply() => _applied = [.. _pending];

    public void Cancel() => _pending = [.. _applied];

    public void DeselectAll() => (_pending, _applied) = ([], []);

    public bool Passes(ConfigCardDataRecord card, int gem) => _applied.Count == 0 || valuesOf(card, gem).Any(_applied.Contains);
}
