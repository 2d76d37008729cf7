namespace Mythloom.Game.Foundation;

/// <summary>One entry of a pool of rewards: the reward, its weight, and how far its amount may vary in either direction.</summary>
public class ItemWeight(Item item, float weight, int error)
{
    public Item item = item;
    public float weight = weight;
    public int error = error;

    [UnusedByGame]
    public Item Item => item;

    [UnusedByGame]
    public float Weight => weight;

    [UnusedByGame]
    public int Error => error;
}
