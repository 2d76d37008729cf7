namespace Mythloom.Game.Config;

/// <summary>A mark of a weekly pass, with a reward on each track.</summary>
public sealed class ConfigWeeklyPassRecord
{
    public int id;
    public int pointRequired;
    public Item normalReward;
    public Item premiumReward;
}
