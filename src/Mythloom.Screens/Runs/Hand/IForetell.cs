using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Hand;

/// <summary>What the panel asks in which the player foretells the type of the next card.</summary>
public interface IForetell
{
    /// <param name="type"><see cref="CardType.All"/> for neither attack nor defence nor support.</param>
    (bool IsCorrect, CardBehaviorData Revealed) CheckResult(CardType type);

    /// <summary>The card is played, whatever the player foretold.</summary>
    void Finish(bool isCorrect);

    void Cancel();
}
