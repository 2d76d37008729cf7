namespace Mythloom.Game.Run;

/// <summary>Implemented by sources that offer cards as a reward. The titles are keys of the texts "General".</summary>
public interface ICardRewardManager
{
    /// <summary>How many cards the player has to take.</summary>
    int MaxCardSelect => 1;

    string SelectTitle => "select";

    string HeaderTitle => MaxCardSelect > 1 ? "choose_amount_card" : "choose_a_card";

    bool IsSkipable();

    /// <summary>Called when the chosen cards are in the deck, or the player took none.</summary>
    void OnSelected();
}
