namespace Mythloom.Tests.Balance;

/// <summary>Sums up battles of one kind.</summary>
public sealed class FightTally
{
    float _turns, _lost;

    public int Count { get; private set; }

    /// <summary>The average number of the hero's turns.</summary>
    public float Turns => _turns / Count;

    public float HealthLost => _lost / Count;

    public void Add(int turns, float healthLost)
    {
        Count = Count + 1;
        _turns = _turns + turns;
        _lost = _lost + healthLost;
    }
}
