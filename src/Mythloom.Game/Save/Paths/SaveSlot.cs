using System.Collections;
using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>A place in the save tree: a field of a record, an entry of a dictionary, or an element of a list or array.</summary>
readonly struct SaveSlot
{
    readonly object _container;
    readonly FieldInfo? _field;
    readonly string? _key;
    readonly int _index;

    public SaveSlot(object record, FieldInfo field) => (_container, _field) = (record, field);

    public SaveSlot(IDictionary dictionary, string key) => (_container, _key) = (dictionary, key);

    public SaveSlot(IList list, int index) => (_container, _index) = (list, index);

    public bool IsField => _field is not null;

    /// <summary>The stored value; null also for an entry that does not exist.</summary>
    public object? Value => _field is not null ? _field.GetValue(_container) : _key is not null ? ((IDictionary)_container)[_key] : ((IList)_container)[_index];

    /// <summary>Stores a value. A new key adds an entry, and the index after the last element appends to a list.</summary>
    public void Set(object? value)
    {
        if (_field is not null) _field.SetValue(_container, value);
        else if (_key is not null) ((IDictionary)_container)[_key] = value;
        else if (_container is IList list && _index == list.Count) list.Add(value);
        else ((IList)_container)[_index] = value;
    }
}
