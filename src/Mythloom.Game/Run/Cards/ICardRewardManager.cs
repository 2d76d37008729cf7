namespace Mythloom.Game.Run;

/// <summary>Whoever offers cards as a reward. The titles are entries of the texts "General".</summary>
public interface ICardRewardManager
{
    /// <summary>So many have to be taken.</summary>
    int MaxCardSelect => 1;

    string SelectTitle => "select";

    string HeaderTitle => MaxCardSelect > 1 ? "choose_amount_card" : "choose_a_card";

    bool IsSkipable();

    /// <summary>The cards are in the deck, or the player wanted none.</summary>
    void OnSelected();
}
