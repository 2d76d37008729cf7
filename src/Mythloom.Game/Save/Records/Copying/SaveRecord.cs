namespace Mythloom.Game.Save;

/// <summary>
/// A record of the save tree. Its public fields are its saved form, under their names and in their order; a field that an older save lacks keeps the value from
/// the constructor. Records are never derived from, and a copy shares nothing with its source unless a field says so (<see cref="SharedByCopiesAttribute"/>).
/// </summary>
public abstract class SaveRecord<TSelf> : ICloneable, ISaveRecord where TSelf : SaveRecord<TSelf>
{
    static readonly Action<object, object>[] Owned = [.. FieldCopy.OwnedBy(typeof(TSelf)).Select(FieldCopy.Of)];

    public virtual TSelf Clone()
    {
        var copy = (TSelf)MemberwiseClone();
        foreach (var copyField in Owned) copyField(this, copy);
        return copy;
    }

    object ICloneable.Clone() => Clone();

    object? ISaveRecord.CloneSharingFields() => IsCopyAlike ? MemberwiseClone() : null;

    /// <summary>Whether a copy holds the same values. False if <see cref="Clone"/> corrects something.</summary>
    protected virtual bool IsCopyAlike => true;
}
