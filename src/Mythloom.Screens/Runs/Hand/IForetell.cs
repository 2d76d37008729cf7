using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Hand;

/// <summary>Used by the panel in which the player predicts the type of the next card.</summary>
public interface IForetell
{
    /// <summary>Called when the question is over, also if that was not the player's decision. Set by the panel.</summary>
    Action? Closed { set; }

    /// <param name="type"><see cref="CardType.All"/> stands for any type other than attack, defence and support.</param>
    (bool IsCorrect, CardBehaviorData Revealed) CheckResult(CardType type);

    /// <summary>Plays the card, whether or not the prediction was correct.</summary>
    void Finish(bool isCorrect);

    void Cancel();
}
