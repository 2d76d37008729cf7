using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The skills of the hero: three of the class and a unique one, whose slot is 3.</summary>
public sealed class PlayerUnitSkillManager
{
    public PlayerUnit Parent { get; private set; } = null!;

    public readonly SkillBehavior[] skillBehaviors = [new(), new(), new()];
    public readonly SkillBehavior uniqueSkillBehavior = new();

    public void Init(PlayerUnit parent, UnitPassiveManager passiveManager) => throw new NotImplementedException();

    /// <summary>A turn has passed. Answers the turns of rest of all four slots.</summary>
    public int[] UpdateCooldown() => throw new NotImplementedException();

    public void RefreshCooldown() => throw new NotImplementedException();

    /// <summary>A slot that rests, or -1.</summary>
    public int GetRandomValidSkillIndex() => throw new NotImplementedException();

    /// <summary>Answers the new turns of rest, or -1 when the slot does not rest.</summary>
    public int ChangeSkillCooldown(int index, int amount) => throw new NotImplementedException();

    /// <summary>Answers the new turns of rest of every slot.</summary>
    public int[] ChangeAllSkillCooldown(int amount) => throw new NotImplementedException();

    public void ResetSkillCooldown(int index) => throw new NotImplementedException();

    /// <summary>Answers the turns of rest that the new skill begins with.</summary>
    public int ChangeSkill(int skillIndex, int idSkill) => throw new NotImplementedException();

    /// <summary>The player may use skills now.</summary>
    public void SetActive(bool isActive) => throw new NotImplementedException();

    // These only change what is shown.

    public void UpdateCooldownUI(int index, int cooldown) => throw new NotImplementedException();

    public void RefreshSkillIndex(int index) => throw new NotImplementedException();

    public void UpdateCost(CardCostType type) => throw new NotImplementedException();
}
