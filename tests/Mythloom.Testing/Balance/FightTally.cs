namespace Mythloom.Tests.Balance;

/// <summary>Sums up battles of one kind.</summary>
public sealed class FightTally
{
    float _turns, _lost;

    public int Count { get; private set; }

    /// <summary>The average number of the hero's turns.</summary>
    public float Turns => _turns / Count;

    public float HealthLost => _lost / Count;

    public void Add(int turns, float healthLost) => (Count, _turns, _lost) = (Count + 1, _turns + turns, _lost + healthLost);
}
