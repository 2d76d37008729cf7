using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>
/// A copy of the save that shares with it everything that was not requested yet. A battle uses little of the save, and a checkpoint only copies back what may
/// have changed.
/// </summary>
sealed class SparseCopy(PlayerData source)
{
    static int _copies;

    readonly int _number = ++_copies;
    readonly Dictionary<string, Part> _roots = [];

    public PlayerData Tree { get; } = source.CloneSharingRoots();

    /// <summary>Gives the copy its own version of the node at the path and everything below it.</summary>
    public void CopyBranch(SavePath path)
    {
        if (path.OwnedBy == _number) return;
        path.OwnedBy = _number;
        object node = Tree;
        Part? part = null;
        for (int i = 0; part is not { IsWhole: true } && path.Fields[i] is { } field && !Cloner.IsPlain(field.FieldType); i++)
        {
            part = part is null ? Root(field) : part.At(field);
            if (i == path.Steps.Length - 1 || !part.TryOpen(node))
            {
                part.Complete(node);
                return;
            }
            if (field.GetValue(node) is not { } next) return;
            node = next;
        }
    }

    /// <summary>Copies a root back to the save in its current state. The copy continues with its own.</summary>
    public void Commit(string root)
    {
        if (_roots.TryGetValue(root, out var part) && !part.IsWhole) part.Commit(Tree, source);
        else PlayerData.TrySaveFromCacheData(root, Tree, source);
    }

    Part Root(FieldInfo field)
    {
        if (!_roots.TryGetValue(field.Name, out var part)) _roots[field.Name] = part = new(field);
        return part;
    }

    /// <summary>How much of a field's value the copy owns: all of it, or a record whose own fields are parts again.</summary>
    sealed class Part(FieldInfo field)
    {
        readonly FieldInfo _field = field;
        readonly Action<object, object> _copy = FieldCopy.ForCheckpoint(field);
        readonly List<Part> _parts = [];
        bool _isOpened;

        public bool IsWhole { get; private set; }

        public Part At(FieldInfo below)
        {
            foreach (var known in _parts)
            {
                if (known._field == below) return known;
            }
            Part part = new(below);
            _parts.Add(part);
            return part;
        }

        /// <summary>Replaces a record by one that shares its fields. False for a value that can only be copied as a whole.</summary>
        public bool TryOpen(object node)
        {
            if (_isOpened || IsWhole) return true;
            if (_field.GetValue(node) is not { } value) return true;
            if (value is not ISaveRecord record || FieldCopy.IsSpecial(_field) || record.CloneSharingFields() is not { } opened) return false;
            _field.SetValue(node, opened);
            return _isOpened = true;
        }

        /// <summary>Objects that were already copied stay the same, because other code may refer to them.</summary>
        public void Complete(object node)
        {
            if (IsWhole) return;
            IsWhole = true;
            if (!_isOpened) _copy(node, node);
            else if (_field.GetValue(node) is { } record)
                foreach (var below in FieldCopy.OwnedBy(record.GetType())) At(below).Complete(record);
        }

        public void Commit(object from, object to)
        {
            if (!IsWhole && !_isOpened) return;
            // A record that could be opened may have changed since.
            if (IsWhole || _field.GetValue(from) is not ISaveRecord record || record.CloneSharingFields() is not { } copy)
            {
                _copy(from, to);
                return;
            }
            foreach (var part in _parts) part.Commit(record, copy);
            _field.SetValue(to, copy);
        }
    }
}
