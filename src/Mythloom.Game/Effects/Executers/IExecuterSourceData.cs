namespace Mythloom.Game.Effects;

/// <summary>What an executer may ask of the card it runs for.</summary>
public interface IExecuterSourceData
{
    /// <summary>Stacks of a card modifier.</summary>
    int GetModStack(int id);

    float Cost { get; }

    int RawCost { get; }
}
