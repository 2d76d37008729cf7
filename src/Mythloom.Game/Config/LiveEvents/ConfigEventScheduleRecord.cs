namespace Mythloom.Game.Config;

/// <summary>When a limited event ends, and after how many days it comes again.</summary>
public sealed class ConfigEventScheduleRecord
{
    public int id;
    public DateTime end;
    public int days;
}
