using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Who remembers the player from one stage of a run to another.</summary>
public enum NPC
{
    Blacksmith = 0,
    SecretLibrary = 1,
    Merchant = 2,
}

/// <summary>What passives and curses do to them.</summary>
public enum NPCModifier
{
    SecretLibrarySecondChance = 1,
    FreeMerchant = 2,
}

/// <summary>What one of them remembers. These are values: whoever changes one writes it back.</summary>
public interface INPCInfo
{
    void Save(WorldNPCInformationData data)
    {
    }

    /// <summary>The player comes again.</summary>
    INPCInfo ResetState() => this;
}

/// <summary>What his work costs.</summary>
public record struct BlacksmithInformation(Item BlacksmithCost) : INPCInfo
{
    public readonly void Save(WorldNPCInformationData data) => data.blacksmithNPCData = new() { blacksmithCost = BlacksmithCost };
}

/// <param name="secondChance">The chance of a second pick, as long as it was not used up.</param>
public record struct SecretLibraryNPCInformation(bool IsActivated, bool HavingSecondChance, bool IsTookConsumableItem, float secondChance) : INPCInfo
{
    public SecretLibraryNPCInformation(SecretLibraryNPCData data)
        : this(data.isActivated, data.isHaving2ndChance, data.isTookConsumableItem, data.doubleTimeChance)
    {
    }

    /// <summary>Rolls for a second pick. Only a win uses the chance up.</summary>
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

/// <summary>Not saved: whoever makes the service free does so again after a load.</summary>
public record struct MerchantNPCInfo(bool isFreeService) : INPCInfo;
