namespace Mythloom.Game.Save;

/// <summary>
/// Marks what a copy of a record still shares with its source: a change made through one shows in the other. Saves and screens rely on
/// it where it stands; give it to no new field.
/// </summary>
sealed class SharedByCopiesAttribute() : CloneMethodAttribute(typeof(SameObject))
{
    sealed class SameObject : CloneMethod
    {
        public override object Clone(object o) => o;
    }
}

/// <summary>As <see cref="SharedByCopiesAttribute"/>, but the copy has a dictionary of its own and only shares the entries in it.</summary>
sealed class EntriesSharedByCopiesAttribute() : CloneMethodAttribute(typeof(SameEntries))
{
    sealed class SameEntries : CloneMethod
    {
        public override object Clone(object o) => Activator.CreateInstance(o.GetType(), o)!;
    }
}
