namespace Mythloom.Game.Save;

/// <summary>A <see cref="SaveRecord{TSelf}"/> of any type.</summary>
interface ISaveRecord
{
    /// <summary>Another record with the same objects in its fields; null if the record can only be copied as a whole.</summary>
    object? CloneSharingFields();
}
