namespace Mythloom.Game.Run;

/// <summary>An offer of cards that the player can put off.</summary>
public interface IBackableCardRewardManager : ICardRewardManager
{
    bool IsBackable();

    void OnBack();
}
