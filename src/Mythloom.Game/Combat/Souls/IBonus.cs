namespace Mythloom.Game.Combat;

/// <summary>Adds to every gain of souls.</summary>
public interface IBonus
{
    int GetBonus();
}
