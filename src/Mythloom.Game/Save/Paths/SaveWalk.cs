using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>
/// Follows a path through the save tree. The variants differ only in whether they enter dictionaries and lists, and in how they fail: reads find nothing, while
/// writes treat a wrong path as a programming error.
/// </summary>
sealed class SaveWalk
{
    public static readonly SaveWalk ReadDataBypath = new();
    public static readonly SaveWalk ReadDataByGenericPath = new() { EntersCollections = true, Complaint = ReadComplaint };
    public static readonly SaveWalk QueryData = new() { IsStrict = true, Complaint = ReadComplaint };
    public static readonly SaveWalk UpdateDataBypath = new() { IsStrict = true, Complaint = WriteComplaint };
    public static readonly SaveWalk UpdateDataByGenericPath = new() { IsStrict = true, EntersCollections = true, Complaint = WriteComplaint };

    const string ReadComplaint = "Try to reading property {0} of field name {1}but it is null (been modifiled or something)";
    const string WriteComplaint = "Try to update property {0}  of field {1}but it is null (been modifiled or something). So nothing been change";

    static readonly Dictionary<Type, Dictionary<string, FieldInfo>> Fields = [];

    SaveWalk() { }

    bool EntersCollections { get; init; }

    bool IsStrict { get; init; }

    string? Complaint { get; init; }

    /// <summary>Finds the value that a path names in the given tree. <paramref name="passed"/> receives the nodes on the way.</summary>
    public bool TryFind(SavePath path, object tree, out SaveSlot slot, object?[]? passed = null)
    {
        var steps = path.Steps;
        object node = tree;
        for (int i = 0; ; i++)
        {
            if (!TryStep(node, path, i, out slot)) return false;
            if (i == steps.Length - 1) return true;
            if (slot.Value is not { } next) return Fail(slot, steps[i], steps[i + 1]);
            if (passed is not null) passed[i] = next;
            node = next;
        }
    }

    bool TryStep(object node, SavePath path, int place, out SaveSlot slot)
    {
        slot = default;
        string step = path.Steps[place];
        if (EntersCollections && node is IDictionary dictionary)
        {
            slot = new(dictionary, step);
            return true;
        }
        if (EntersCollections && node is IList list && int.TryParse(step, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int index))
        {
            ArgumentOutOfRangeException.ThrowIfNegative(index);
            slot = new(list, index);
            return index < list.Count || IsStrict && place == path.Steps.Length - 1 && index == list.Count;
        }
        // Below a collection, the type is only known from the node.
        if ((path.Fields[place] ?? Field(node.GetType(), step)) is { } field)
        {
            slot = new(node, field);
            return true;
        }
        return IsStrict ? throw new ArgumentException($"{node.GetType().Name} has no field \"{step}\".") : false;
    }

    bool Fail(SaveSlot slot, string step, string next)
    {
        if (slot.IsField)
        {
            if (Complaint is not null) Log.Error(string.Format(CultureInfo.InvariantCulture, Complaint, next, step));
        }
        else if (IsStrict) throw new ArgumentException($"There is no entry \"{step}\" on the way to \"{next}\".");
        return false;
    }

    public static FieldInfo? Field(Type type, string name)
    {
        if (!Fields.TryGetValue(type, out var fields))
            Fields[type] = fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public).ToDictionary(field => field.Name);
        return fields.GetValueOrDefault(name);
    }
}
