namespace Mythloom.Game.LiveEvents;

/// <summary>A limited event that ran when the save was entered.</summary>
public interface IEventAPI
{
    int MainCharacter { get; }

    int SubCharacter { get; }

    int CurrencyId { get; }

    bool HasEnded { get; }

    /// <summary>The key of its countdown; empty once it has ended.</summary>
    string TimerID { get; }

    /// <param name="isForced">It ends silently, because its save is left.</param>
    void Dispose(bool isForced);
}
