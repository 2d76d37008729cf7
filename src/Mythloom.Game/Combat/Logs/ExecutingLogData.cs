using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Diary = Mythloom.Engine.Log;

namespace Mythloom.Game.Combat;

/// <summary>The changes made by one effect, and the feedback that shows it. Without a feedback, the changes are only displayed.</summary>
public sealed class ExecutingLogData(string jobID, IUnit jobOwner, IUnit jobTarget) : ILogData
{
    public readonly string jobID = jobID;
    public readonly List<Log> logs = [];

    /// <summary>The unit that caused the effect.</summary>
    public readonly IUnit jobOwner = jobOwner;

    /// <summary>The target of the effect.</summary>
    public readonly IUnit jobTarget = jobTarget;

    public void AddLog(ExecutingJobType type, IUnit target, object?[] arg) => logs.Add(new(type, target, arg));

    public void ShowLog()
    {
        Diary.Information(jobID + " Start Execute");
        foreach (var log in logs) Diary.Information("\t" + log.GetLog(jobOwner.self));
        Diary.Information(jobID + " End Execute");
    }

    /// <summary>One change that still has to be displayed.</summary>
    public readonly struct Log(ExecutingJobType type, IUnit target, object?[] param)
    {
        public readonly object?[] param = param;
        public readonly ExecutingJobType type = type;
        public readonly IUnit target = target;

        public string GetLog(TargetType owner) => type switch
        {
            ExecutingJobType.GetHit => $"{owner} Giving {param[0]} damage",
            ExecutingJobType.ReceiveDamage => $"{target.self} Received {param[0]} damage",
            ExecutingJobType.Heal => $"{target.self} Healed {param[0]} HP",
            ExecutingJobType.RemoveEffect => $"{target.self} Remove effect {param[0]}",
            ExecutingJobType.SetEffectStack => $"{target.self} Effect {EffectKey}'s stack set to {param[1]}",
            ExecutingJobType.AddMana => $"{target.self} add {param[0]} mana",
            ExecutingJobType.SetMana => $"{target.self}'s mana set to {param[0]}",
            ExecutingJobType.ChangeArmor => $"{target.self}'s armor changed {param[0]}",
            ExecutingJobType.SetArmor => $"{target.self}'s armor set to {param[0]}",
            ExecutingJobType.SetMaxHealth => $"{target.self}'s max hp set to {param[0]}",
            ExecutingJobType.SetCurrentHealth => $"{target.self}'s hp set to {param[0]}",
            ExecutingJobType.AddMaxMana => $"{target.self}'s max mana added {param[0]}",
            ExecutingJobType.SetMaxMana => $"{target.self}'s max mana set to {param[0]}",
            ExecutingJobType.TransformEffect => $"{target.self} effect {param[0]} transforming",
            ExecutingJobType.OverHealing => $"{target.self} over healed by {param[0]} hp",
            ExecutingJobType.SetSkillCooldown => $"{target.self}'s skill at index {param[0]}'s cooldown set to {param[1]}",
            ExecutingJobType.SetDrawPileState => $"{target.self}'s draw pile {(param[0] is true ? "Unlocked" : "Locked")} damage",
            ExecutingJobType.ChangeEarthEssense => $"{target.self}'s earth essense changed {param[0]}",
            ExecutingJobType.SetMaxEarthEssense => $"{target.self}'s max earth essense set to {param[0]}",
            ExecutingJobType.UpdateEffectCooldown => $"{target.self}'s effect name {EffectKey} update its cooldown to {(param[0] as IEffect)?.CurrentCooldown}",
            ExecutingJobType.Dead => $"{target.self}'s dead",
            ExecutingJobType.SetForm => $"{target.self}'s form set to {Texts.Character($"character_name_{param[0]:00}")}",
            _ => "",
        };

        string? EffectKey => (param[0] as IEffect)?.EffectID;
    }
}
