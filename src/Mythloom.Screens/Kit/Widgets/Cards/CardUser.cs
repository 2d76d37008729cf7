using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Widgets;

/// <summary>Whose stats turn the shares on a card into numbers.</summary>
abstract class CardUser
{
    const string Card = "card";

    /// <summary>Null outside a run.</summary>
    public static CardUser? HeroOfRun =>
        DataAdventureAPI.World is null ? null
        : CombatController.Fought is { } battle ? new FightingCardUser(battle.playerUnit)
        : new TravellingCardUser();

    /// <summary>
    /// In a battle the unit that has the card, otherwise the hero of the run. Null outside a run. If the card is in hand, or the enemy plays it next, the unit
    /// is as it will be when the number applies, also after what the card itself costs and does before.
    /// </summary>
    /// <param name="number">The name of one of the card's numbers.</param>
    public static CardUser? Of(CardBehaviorData card, string number) =>
        card.owner is { } owner ? new FightingCardUser(PredictionManager.instance.FindUnitPlaying(card, RuleNumber.StepsBefore(number)) ?? owner)
        // Enemies have no stats outside a battle.
        : card.record is null || card.record.id.x >= ConfigCardData.FirstEnemyCard ? null
        : HeroOfRun;

    /// <summary>
    /// Who uses the card of a number that another row names, as in "card8022.step2"; null for all other numbers. It is the same number as on the card, if the
    /// enemy shows it.
    /// </summary>
    public static CardUser? OfNamed(string number, IUnit hero, IUnit enemy)
    {
        if (!number.StartsWith(Card, StringComparison.Ordinal) || !int.TryParse(number[Card.Length..].Split('.')[0], out int id)) return null;
        if (id < ConfigCardData.FirstEnemyCard) return new FightingCardUser(hero);
        return (enemy as EnemyUnit)?.CurrentCardBehaviorData.Find(card => card.id.x == id) is { } next ? Of(next, number) : new FightingCardUser(enemy);
    }

    /// <summary>The same user when a passive is triggered that the card gives.</summary>
    public virtual CardUser At(PassiveConditionType moment) => this;

    public abstract float Stat(StatType type);

    /// <summary>Null outside a battle, where there is no opponent.</summary>
    public virtual float? StatOfTarget(StatType type) => null;

    /// <summary>The element that a hit takes on, which also decides the stat behind it.</summary>
    public virtual DamageElemental ElementOf(DamageElemental element) => element;

    /// <summary>What a healing of this strength gives.</summary>
    public virtual float Healing(float strength) => strength;

    /// <summary>The strength with which a hit arrives.</summary>
    /// <param name="element">As <see cref="ElementOf"/> says.</param>
    /// <param name="earlierHits">Hits of the same step that come before, and use up what lasts for a number of hits.</param>
    public abstract float Hit(float strength, DamageElemental element, DamageType type, int earlierHits);
}
