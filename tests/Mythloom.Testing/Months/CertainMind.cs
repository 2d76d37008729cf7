using Mythloom.Game.Combat;
using Mythloom.Game.Save;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Months;

/// <summary>
/// For runs whose result is known in advance: makes the same choices as the thorough player between battles, and plays battles without planning,
/// because a mighty hero can't lose them.
/// </summary>
sealed class CertainMind : SensibleMind
{
    readonly SkillCards _skills = new();
    object? _battle;

    public override int ChooseEvent(IReadOnlyList<CurrentStageEventSelectionData> offer)
    {
        ThoroughMind.SetGems();
        return base.ChooseEvent(offer);
    }

    /// <summary>Tries a skill once per battle.</summary>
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
