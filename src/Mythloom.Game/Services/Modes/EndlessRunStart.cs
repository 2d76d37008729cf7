namespace Mythloom.Game.Services;

/// <summary>The hero and the supplies with which an endless run starts.</summary>
public class EndlessRunStart
{
    public int idCharacter;
    public int startStage;

    /// <summary>Consumables taken from the account.</summary>
    public List<Item> starterPack = [];

    /// <summary>The energy that was paid.</summary>
    public int staminaEntry;
}
