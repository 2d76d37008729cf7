namespace Mythloom.Game.LiveEvents;

/// <summary>A limited event that was running when the save was loaded.</summary>
public interface IEventAPI
{
    int MainCharacter { get; }

    int SubCharacter { get; }

    int CurrencyId { get; }

    bool HasEnded { get; }

    /// <summary>The key of its countdown; empty after its end.</summary>
    string TimerID { get; }

    /// <param name="isForced">True to end it without notifying anyone, because its save is being closed.</param>
    void Dispose(bool isForced);
}
