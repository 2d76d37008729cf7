namespace Mythloom.Game.Config;

/// <summary>A milestone of a reward pass, with a reward on each of its two tracks.</summary>
public sealed class PassItemRecord
{
    public int id;

    /// <summary>The stage, points or level that reaches the milestone, whichever the pass counts.</summary>
    public int level;
    public Item rarityItem;
    public Item legendaryItem;
}
