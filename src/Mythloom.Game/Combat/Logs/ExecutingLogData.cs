using Mythloom.Game.Config;
using Diary = Mythloom.Engine.Log;

namespace Mythloom.Game.Combat;

/// <summary>The changes made by one effect, and the feedback that shows it. Without a feedback, the changes are only displayed.</summary>
public sealed class ExecutingLogData(string jobID, IUnit jobOwner, IUnit jobTarget, int room = 0) : ILogData
{
    public readonly string jobID = jobID;

    /// <summary>Created when it is first needed, because most effects of a forecast log nothing.</summary>
    public List<Log> logs => field ??= new(room);

    /// <summary>The unit that caused the effect.</summary>
    public readonly IUnit jobOwner = jobOwner;

    /// <summary>The target of the effect.</summary>
    public readonly IUnit jobTarget = jobTarget;

    [UnusedByGame]
    public void AddLog(ExecutingJobType type, IUnit target, object?[] arg) => logs.Add(new(type, target, arg));

    public void ShowLog()
    {
        Diary.Information(jobID + " Start Execute");
        foreach (var log in logs) Diary.Information("\t" + log.GetLog(jobOwner.self));
        Diary.Information(jobID + " End Execute");
    }

    /// <summary>One change that still has to be displayed. <see cref="UnitChange"/> knows which kinds have numbers, and which have other arguments.</summary>
    public readonly struct Log(ExecutingJobType type, IUnit target, object?[] param)
    {
        public readonly object?[] param = param;
        public readonly float number, other;
        public readonly ExecutingJobType type = type;
        public readonly IUnit target = target;

        public Log(ExecutingJobType type, IUnit target, float number, float other = 0) : this(type, target, []) => (this.number, this.other) = (number, other);

        public string GetLog(TargetType owner) => type switch
        {
            ExecutingJobType.GetHit => $"{owner} Giving {UnitChange.GetHit(this)} damage",
            ExecutingJobType.ReceiveDamage => $"{target.self} Received {UnitChange.ReceiveDamage(this)} damage",
            ExecutingJobType.Heal => $"{target.self} Healed {UnitChange.Heal(this)} HP",
            ExecutingJobType.RemoveEffect => $"{target.self} Remove effect {UnitChange.RemoveEffect(this)}",
            ExecutingJobType.SetEffectStack when UnitChange.SetEffectStack(this) is var (effect, stack) =>
                $"{target.self} Effect {effect.EffectID}'s stack set to {stack}",
            ExecutingJobType.AddMana => $"{target.self} add {UnitChange.AddMana(this)} mana",
            ExecutingJobType.SetMana => $"{target.self}'s mana set to {UnitChange.SetMana(this)}",
            ExecutingJobType.ChangeArmor => $"{target.self}'s armor changed {UnitChange.ChangeArmor(this)}",
            ExecutingJobType.SetArmor => $"{target.self}'s armor set to {UnitChange.SetArmor(this)}",
            ExecutingJobType.SetMaxHealth => $"{target.self}'s max hp set to {UnitChange.SetMaxHealth(this).Maximum}",
            ExecutingJobType.SetCurrentHealth => $"{target.self}'s hp set to {UnitChange.SetCurrentHealth(this)}",
            ExecutingJobType.AddMaxMana => $"{target.self}'s max mana added {UnitChange.AddMaxMana(this)}",
            ExecutingJobType.SetMaxMana => $"{target.self}'s max mana set to {UnitChange.SetMaxMana(this)}",
            ExecutingJobType.TransformEffect => $"{target.self} effect {UnitChange.TransformEffect(this)} transforming",
            ExecutingJobType.OverHealing => $"{target.self} over healed by {UnitChange.OverHealing(this)} hp",
            ExecutingJobType.SetSkillCooldown when UnitChange.SetSkillCooldown(this) is var (slot, turns) =>
                $"{target.self}'s skill at index {slot}'s cooldown set to {turns}",
            ExecutingJobType.SetDrawPileState => $"{target.self}'s draw pile {(UnitChange.SetDrawPileState(this) ? "Unlocked" : "Locked")} damage",
            ExecutingJobType.ChangeEarthEssense => $"{target.self}'s earth essense changed {UnitChange.ChangeEarthEssense(this)}",
            ExecutingJobType.SetMaxEarthEssense => $"{target.self}'s max earth essense set to {UnitChange.SetMaxEarthEssense(this)}",
            ExecutingJobType.UpdateEffectCooldown when UnitChange.UpdateEffectCooldown(this) is var effect =>
                $"{target.self}'s effect name {effect.EffectID} update its cooldown to {effect.CurrentCooldown}",
            ExecutingJobType.Dead => $"{target.self}'s dead",
            ExecutingJobType.SetForm => $"{target.self}'s form set to {Texts.Character($"character_name_{UnitChange.SetForm(this):00}")}",
            _ => "",
        };
    }
}
