using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Notified of every change to a unit's passives.</summary>
public interface IUnitPassiveListener
{
    void OnPassiveChanged(PassiveBehavior passive);

    void OnPassiveDisposed();
}

/// <summary>Notified of every change to a unit's buffs.</summary>
public interface IUnitBuffListener
{
    void OnBuffChanged(BuffBehavior buff);

    void OnBuffDisposed();
}
