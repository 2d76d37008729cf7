using Mythloom.Game.Combat;
using Mythloom.Game.Save;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Months;

/// <summary>On the road like the thorough player; in battles, which a mighty hero cannot lose, he uses a skill and then whatever he can play.</summary>
sealed class CertainMind : SensibleMind
{
    readonly SkillCards _skills = new();
    object? _battle;

    public override int ChooseEvent(IReadOnlyList<CurrentStageEventSelectionData> offer)
    {
        ThoroughMind.SetGems();
        return base.ChooseEvent(offer);
    }

    /// <summary>Once in a battle.</summary>
    public override bool TryUseSkill()
    {
        object battle = CombatController.instance.playerUnit.unitHealthManager;
        if (battle == _battle) return false;
        _battle = battle;
        _skills.Refresh();
        if (_skills.Ready.FirstOrDefault() is not { } skill) return false;
        _skills.Use(skill);
        return true;
    }

    public override int ChooseFromHand() => SimplePlayer.Choose(CombatController.instance.playerUnit, CombatController.instance.enemyUnit);
}
