#pragma warning disable CS9113
namespace Mythloom.Game.Combat;

/// <summary>Says whether a unit may act when its turn comes.</summary>
public sealed class UnitTurnManager(IUnit owner)
{
    /// <summary>Each stack costs its unit a turn.</summary>
    public static readonly string TIME_SKIPPER_PASSIVE_KEY = "kPassive_100001";

    public bool TurnPassed() => throw new NotImplementedException();

    /// <summary>The unit misses so many more turns.</summary>
    public void ChangeTurnCD(int amount) => throw new NotImplementedException();
}
