namespace Mythloom.Game.Config;

/// <summary>An event that is fixed for a stage. Without an event the stage offers its ordinary choices, and only the dialogue is used.</summary>
public sealed class FixEventData(int stage, StageEventType eventType = StageEventType.None, int specialId = 0, string keyDialogue = "",
    string endEventDialogue = "", List<Item>? rewards = null)
{
    public readonly int stage = stage;
    public readonly StageEventType eventType = eventType;

    /// <summary>For a battle, the id of a battle designed by hand; otherwise a parameter of the event.</summary>
    public readonly int specialId = specialId;
    public readonly string keyDialogue = keyDialogue;
    public readonly string endEventDialogue = endEventDialogue;
    public readonly List<Item> rewards = rewards ?? [];

    /// <summary>Reads "stage~event~special~startDialogue~endDialogue~reward,reward"; the first two must be there.</summary>
    public static FixEventData FromString(string text)
    {
        Pieces parts = new(text, '~');
        List<Item> rewards = parts.Count > 5 ? [.. parts.Text(5).Split(',').Select(Reward)] : [];
        return new(parts.Whole(0), (StageEventType)parts.Member(1, typeof(StageEventType)), parts.Whole(2, 0), parts.Text(3, ""), parts.Text(4, ""), rewards);
    }

    /// <summary>Reads "consumable-amount" or, for any other thing, "kind-id-amount".</summary>
    static Item Reward(string text)
    {
        Pieces parts = new(text, '-');
        return parts.Count > 2
            ? Item.FromParts(parts.Text(0), parts.Text(1), parts.Whole(2))
            : Item.Consumable(parts.Member(0, typeof(UsableConsumableItemType)), parts.Whole(1));
    }
}

public class FixEventDataConverter() : EntriesConverter<FixEventData>(FixEventData.FromString);
