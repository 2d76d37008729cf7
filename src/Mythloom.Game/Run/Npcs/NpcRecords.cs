using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Characters whose state is saved during a run.</summary>
public enum NPC
{
    Blacksmith = 0,
    SecretLibrary = 1,
    Merchant = 2,
}

/// <summary>Changes that passives and curses can make to them.</summary>
public enum NPCModifier
{
    SecretLibrarySecondChance = 1,
    FreeMerchant = 2,
}

/// <summary>The saved state of such a character. A value type: after changing it, write it back.</summary>
public interface INPCInfo
{
    void Save(WorldNPCInformationData data) { }

    /// <summary>The state for the player's next visit.</summary>
    INPCInfo ResetState() => this;
}

/// <summary>The price of the blacksmith's work.</summary>
public record struct BlacksmithInformation(Item BlacksmithCost) : INPCInfo
{
    public readonly void Save(WorldNPCInformationData data) => data.blacksmithNPCData = new() { blacksmithCost = BlacksmithCost };
}

/// <param name="secondChance">The chance of a second choice, as long as it was not used up.</param>
public record struct SecretLibraryNPCInformation(bool IsActivated, bool HavingSecondChance, bool IsTookConsumableItem, float secondChance) : INPCInfo
{
    public SecretLibraryNPCInformation(SecretLibraryNPCData data)
        : this(data.isActivated, data.isHaving2ndChance, data.isTookConsumableItem, data.doubleTimeChance) { }

    /// <summary>Rolls for a second choice, which is possible once.</summary>
    public bool IsHavingSecondChance()
    {
        if (!HavingSecondChance || (secondChance < 1 && Chance.Value > secondChance)) return false;
        HavingSecondChance = false;
        return true;
    }

    public readonly void Save(WorldNPCInformationData data) => data.secretLibraryNPCData = new()
    {
        isActivated = IsActivated,
        doubleTimeChance = secondChance,
        isHaving2ndChance = HavingSecondChance,
        isTookConsumableItem = IsTookConsumableItem,
    };

    public readonly INPCInfo ResetState() => HavingSecondChance ? this : this with { IsActivated = false, HavingSecondChance = true };
}

/// <summary>Not saved: the effect that makes the service free is applied again after loading.</summary>
public record struct MerchantNPCInfo(bool isFreeService) : INPCInfo;
