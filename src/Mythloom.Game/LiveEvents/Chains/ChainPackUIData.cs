namespace Mythloom.Game.LiveEvents;

/// <summary>Neither kind has a price. The kind decides which table lists the contents.</summary>
public enum PackType { Cost = 0, Free = 1 }

public enum PackState { Lock = 0, Current = 1, Claimed = 2 }

/// <summary>One pack of a chain deal as displayed in the shop.</summary>
/// <param name="ConfigRewards">The contents in addition to the chosen item.</param>
public sealed record ChainPackUIData(int ID, PackType Type, PackState State, IReadOnlyList<Item> ConfigRewards)
{
    /// <summary>The player's choice. It is saved only when the pack is taken.</summary>
    public Item SelectedItem { get; set; }
}
