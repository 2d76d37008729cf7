namespace Mythloom.Game.Combat;

/// <summary>A bonus to every gain of souls.</summary>
public interface IBonus
{
    int GetBonus();
}
