namespace Mythloom.Game.Save;

/// <summary>
/// Marks a field whose object a copy of the record shares with its source, so that a change through one is visible in the other. Saves and screens rely on this
/// for the existing fields; do not use it for new ones.
/// </summary>
sealed class SharedByCopiesAttribute() : CloneMethodAttribute(typeof(SameObject))
{
    sealed class SameObject : CloneMethod
    {
        public override object Clone(object o) => o;
    }
}

/// <summary>Like <see cref="SharedByCopiesAttribute"/>, but the copy has its own dictionary and only shares the entries.</summary>
sealed class EntriesSharedByCopiesAttribute() : CloneMethodAttribute(typeof(SameEntries))
{
    sealed class SameEntries : CloneMethod
    {
        public override object Clone(object o) => Activator.CreateInstance(o.GetType(), o)!;
    }
}
