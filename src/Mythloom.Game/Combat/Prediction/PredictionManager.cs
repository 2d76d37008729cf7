namespace Mythloom.Game.Combat;

/// <summary>Tells the player what a card or the enemy's next turn will do.</summary>
public class PredictionManager : Singleton<PredictionManager>
{
    /// <summary>Something has changed: everything shown is worked out anew.</summary>
    public void StartPredict()
    {
    }
}
