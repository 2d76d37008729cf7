namespace Mythloom.Game.Services;

/// <summary>With whom and what the player enters the endless mode.</summary>
public class EndlessRunStart
{
    public int idCharacter;
    public int startStage;

    /// <summary>Things to use, taken from the account's stock.</summary>
    public List<Item> starterPack = [];

    /// <summary>The energy that was paid.</summary>
    public int staminaEntry;
}
