/*
 * Follows the references hidden in effect data and returns one line of text for each that leads
 * nowhere. Run goes through the loaded tables: Steps takes lists of executer steps, Effects takes
 * the effects of passives, and both hand executers to Executer and visuals to Picture. Executer
 * looks up the kind of an executer to learn what its numbers mean, and calls itself where they
 * name a further executer. The tables must be loaded before Run is called; an empty result means
 * nothing was found.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Foundation;

namespace Mythloom.Tests.Config.Content;

/// <summary>Effects name other rows among their numbers, where only their kind tells which. This follows them.</summary>
public static class EffectCheck
{
    /// <summary>Where an executer names the next one, whose numbers follow.</summary>
    static readonly Dictionary<ExecuterType, int> NextExecuter = new()
    {
        [ExecuterType.UsingCounterAsStrength] = 4,
        [ExecuterType.UsingEffectStackAsExcuteTime] = 4,
        [ExecuterType.ConsumeEffectAndUseAsStrengthMul] = 3,
        [ExecuterType.DiscardAllHandMul] = 0,
    };

    /// <summary>
    /// The whole list is built during the call, not while the caller walks it. In the last part a
    /// resistance must lie strictly between -1 and 1: a strength of 0.04 passes, while 4 and -1 are
    /// reported.
    /// </summary>
    public static IEnumerable<string> Run() =>
    [
        .. ConfigController.ConfigCardData.Records.SelectMany(card => Steps($"card {card.id.x}", card.executerData)),
        .. ConfigController.ConfigModifierGemBehavior.Records.SelectMany(gem => Steps($"gem behaviour {gem.id}", gem.executerData)),
        .. ConfigController.ConfigComboPowerTrigger.Records.SelectMany(mark => Steps($"mark of souls {mark.id}", mark.executerData)),
        .. ConfigController.ConfigAdditionalSkill.Records.SelectMany(skill => Steps($"skill {skill.id}", skill.executerData)),
        .. ConfigController.ConfigPassiveData.Records.SelectMany(passive => Effects($"passive {passive.id}", passive.activeEffectData)),
        .. ConfigController.ConfigPassiveData.Records
            .SelectMany(passive => Picture($"passive {passive.id}", passive.initFeedback).Concat(Picture($"passive {passive.id}", passive.triggerFeedback))),
        .. ConfigController.ConfigBuffData.Records.SelectMany(buff => Picture($"buff {buff.id}", buff.feedbackEntity)),
        .. ConfigController.ConfigPassiveClass.Records.SelectMany(passive => Effects($"class passive {passive.id}", passive.effects)),
        .. ConfigController.ConfigCharacterPassive.Records.SelectMany(passive => Effects($"character passive {passive.id}", passive.activeEffectData)),
        .. ConfigController.ConfigBuffData.Records
            .Where(buff => (buff.buffType is BuffType.Resistance or BuffType.ResistanceCap) && Math.Abs(buff.strength) >= 1)
            .Select(buff => $"buff {buff.id}: resistance is a share of the damage, 0.04 for each stack of an element, not {buff.strength}"),
    ];

    /// <summary>
    /// The executer and the visual of a step are checked independently, so one step can yield
    /// complaints about both.
    /// </summary>
    static IEnumerable<string> Steps(string owner, List<ExecuterTargetData> steps) =>
        steps.SelectMany(step => Executer(owner, step.id, step.parameters.parameters).Concat(Picture(owner, step.feedbackEntity)));

    /// <summary>What is seen when an effect comes or strikes.</summary>
    static IEnumerable<string> Picture(string owner, string effect) =>
        effect == "" || StageEffects.Names.Contains(effect) ? [] : [$"{owner}: there is no effect \"{effect}\" to see"];

    /// <summary>
    /// The sign of a condition is dropped for the lookup, so -7 and 7 both need row 7, and 0 stands
    /// for no condition. Any type other than a passive or a buff has its idEffect looked up as an
    /// executer.
    /// </summary>
    static IEnumerable<string> Effects(string owner, List<PassiveActiveEffectData> effects) => effects.SelectMany(effect =>
        Missing(owner, "condition", Math.Abs(effect.activeCondition), id => id == 0 || ConfigController.ConfigConditionExecuter.HasRecord(id)).Concat(effect.type switch
        {
            PassiveActiveEffect.ActivePassive => Passive(owner, effect.idEffect),
            PassiveActiveEffect.ActiveBuff => Buff(owner, effect.idEffect),
            _ => Executer(owner, effect.idEffect, effect.parameters.parameters),
        }).Concat(Picture(owner, effect.parameters.feedbackEntity)));

    static IEnumerable<string> Executer(string owner, int id, List<float> numbers)
    {
        // Without the row the kind is unknown and the numbers cannot be read, so the search ends
        // here with one complaint.
        if (!ConfigController.ConfigExecuter.TryGetRecordByKeySearch(id, out var executer)) return [$"{owner}: there is no executer {id}"];

        // Read before the kind is known, so every executer needs at least one number, even a kind
        // that names no row. The cast cuts off any fraction.
        int first = (int)numbers[0];
        // For a chained kind the table gives the position of the next id, and what follows belongs
        // to that executer. DiscardAllHandMul has position 0, so 12, 5, 2 is checked as executer
        // 12 with 5, 2. Each hop drops at least one number, so the recursion ends. Cards are
        // looked up under the key (id, 0), and kinds not listed yield nothing.
        return executer.executerType switch
        {
            ExecuterType.CreatePassive or ExecuterType.RemovePassive or ExecuterType.MultiplyStackPassive => Passive(owner, first),
            ExecuterType.CreateBuff or ExecuterType.RemoveBuff or ExecuterType.MultiplyStackBuff => Buff(owner, first),
            ExecuterType.DrawCardById or ExecuterType.AddCardToDrawPool =>
                Missing(owner, "card", first, card => ConfigController.ConfigCardData.HasRecord(new Int2(card, 0))),
            var type when NextExecuter.TryGetValue(type, out int next) => Executer(owner, (int)numbers[next], numbers[(next + 1)..]),
            _ => [],
        };
    }

    /// <summary>
    /// Zero has no exemption here, unlike for conditions: id 0 is reported unless the table has
    /// such a row.
    /// </summary>
    static IEnumerable<string> Passive(string owner, int id) => Missing(owner, "passive", id, ConfigController.ConfigPassiveData.HasRecord);

    static IEnumerable<string> Buff(string owner, int id) => Missing(owner, "buff", id, ConfigController.ConfigBuffData.HasRecord);

    static IEnumerable<string> Missing(string owner, string kind, int id, Func<int, bool> exists) => exists(id) ? [] : [$"{owner}: there is no {kind} {id}"];
}
