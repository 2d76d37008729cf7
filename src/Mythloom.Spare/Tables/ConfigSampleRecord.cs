namespace Mythloom.Spare;

/// <summary>A row that has only its key.</summary>
public sealed class ConfigSampleRecord
{
    public int id;
}
