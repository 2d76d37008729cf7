using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>One skill slot of the hero in a battle.</summary>
public sealed class SkillBehavior : IUnitBuffListener
{
    public ISkillUIContainer uiContainer = ISkillUIContainer.Unseen;

    /// <summary>Below 0 for an empty slot.</summary>
    public int id { get; private set; } = -1;

    /// <summary>The player wants to use it. Answers whether that went through, or goes on with a choice of cards.</summary>
    public bool OnActiveSkill() => throw new NotImplementedException();

    /// <summary>The same without asking whether it is allowed.</summary>
    public bool OnForceActiveSkill() => throw new NotImplementedException();

    public int GetCost() => throw new NotImplementedException();

    public void OnBuffChanged(BuffBehavior buff) => throw new NotImplementedException();

    public void OnBuffDisposed() => throw new NotImplementedException();
}
