using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A turn begins: the hero gets mana and cards.</summary>
public class CombatStartPhase : CombatPhase
{
    public override void OnEnter(object[] data) => throw new NotImplementedException();

    /// <summary>The player keeps the first hand.</summary>
    public void OnKeep(List<(CardBehaviorData Card, Vector2 Position)> cards) => throw new NotImplementedException();

    /// <summary>The player asks for another first hand.</summary>
    public void OnRedraw() => throw new NotImplementedException();
}
