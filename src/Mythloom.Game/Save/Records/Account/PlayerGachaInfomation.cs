namespace Mythloom.Game.Save;

/// <summary>The player's data for summoning, and the wish lists.</summary>
public sealed class PlayerGachaInfomation : SaveRecord<PlayerGachaInfomation>
{
    public int currentSeed;

    /// <summary>Under "K_" + banner.</summary>
    public Dictionary<string, WishlistInfomation> dicWistlist = [];
}

public sealed class WishlistInfomation : SaveRecord<WishlistInfomation>
{
    public bool isWishlistOn = true;

    /// <summary>Heroes, -1 in an empty place.</summary>
    public int[] listWishlistID = [-1, -1, -1, -1, -1];
}
