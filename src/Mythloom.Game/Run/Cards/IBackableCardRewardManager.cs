namespace Mythloom.Game.Run;

/// <summary>An offer of cards that the player can leave and return to later.</summary>
public interface IBackableCardRewardManager : ICardRewardManager
{
    bool IsBackable();

    void OnBack();
}
