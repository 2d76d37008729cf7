namespace Mythloom.Game.Effects;

/// <summary>The data of the card that an executer runs for.</summary>
public interface IExecuterSourceData
{
    /// <summary>The stacks of a card modifier.</summary>
    int GetModStack(int id);

    float Cost { get; }

    int RawCost { get; }
}
