using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Hears of every change to the passives of a unit.</summary>
public interface IUnitPassiveListener
{
    void OnPassiveChanged(PassiveBehavior passive);

    void OnPassiveDisposed();
}

/// <summary>Hears of every change to the buffs of a unit.</summary>
public interface IUnitBuffListener
{
    void OnBuffChanged(BuffBehavior buff);

    void OnBuffDisposed();
}
