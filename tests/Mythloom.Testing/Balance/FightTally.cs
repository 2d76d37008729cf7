namespace Mythloom.Tests.Balance;

/// <summary>Battles of one kind, summed up.</summary>
public sealed class FightTally
{
    float _turns, _lost;

    public int Count { get; private set; }

    /// <summary>Turns of the hero in the mean.</summary>
    public float Turns => _turns / Count;

    public float HealthLost => _lost / Count;

    public void Add(int turns, float healthLost) => (Count, _turns, _lost) = (Count + 1, _turns + turns, _lost + healthLost);
}
