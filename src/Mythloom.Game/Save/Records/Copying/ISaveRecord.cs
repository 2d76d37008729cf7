namespace Mythloom.Game.Save;

/// <summary>A <see cref="SaveRecord{TSelf}"/> of any type.</summary>
interface ISaveRecord
{
    /// <summary>Another record with the very same objects in its fields; null when the record can only be copied as a whole.</summary>
    object? CloneSharingFields();
}
