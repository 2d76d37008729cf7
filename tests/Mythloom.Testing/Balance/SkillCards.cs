using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>Represents the hero's available skills as cards with their cost and steps, so that the forecast can include them.</summary>
sealed class SkillCards
{
    /// <summary>Copies nothing. A card with such a step is not stored as the last one played, and a skill is not a card that could be copied.</summary>
    static readonly ExecuterTargetData Unstored = new("Self,CloneLastCard,0");

    readonly List<(CardBehaviorData Card, SkillBehavior Skill)> _ready = [];

    /// <summary>Slots tried this turn. Each is tried once, because a skill may be refused or have no cooldown.</summary>
    readonly HashSet<int> _tried = [];

    (object? Battle, int Turn) _now;

    public IEnumerable<CardBehaviorData> Ready => _ready.Select(entry => entry.Card);

    static PlayerUnit Hero => CombatController.instance.playerUnit;

    public bool Holds(CardBehaviorData card) => _ready.Exists(entry => ReferenceEquals(entry.Card, card));

    public void Refresh()
    {
        // Every battle creates a new health manager, so it identifies the battle.
        (object?, int) now = (Hero.unitHealthManager, CombatController.instance.CurrentTurn);
        if (_now != now) _tried.Clear();
        _now = now;
        _ready.Clear();
        foreach (var skill in Hero.skillManager.skillBehaviors.Append(Hero.skillManager.uniqueSkillBehavior))
        {
            if (skill.id < 1 || skill.IsResting || _tried.Contains(skill.index)) continue;
            if (ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(skill.id) is { skillType: SkillType.Active } record)
                _ready.Add((AsCard(record), skill));
        }
    }

    public void Use(CardBehaviorData card)
    {
        var skill = _ready.Find(entry => ReferenceEquals(entry.Card, card)).Skill;
        _tried.Add(skill.index);
        skill.OnActiveSkill();
    }

    static CardBehaviorData AsCard(ConfigAdditionalSkillRecord skill) => new(new ConfigCardDataRecord
    {
        id = new(-skill.id, 0), cost = skill.cost, costType = skill.costType,
        // Left out, because this step only works for a real skill.
        executerData = [.. skill.executerData.Where(step => step.id != (int)ExecuterType.ChangeSourceSkillExecuter), Unstored],
        requiredDiscardTime = Math.Abs(skill.requiredDiscardNumber), modifyHandType = skill.requiredDiscardType,
    }, Hero, DeckIndex.InHand);
}
