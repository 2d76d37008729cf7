using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A battle against an elite. A guess of even or odd decides who acts first.</summary>
public sealed class AmbushedEvent : Encounter
{
    public override StageEventType Type => StageEventType.Ambushed;

    protected override string Stakes => Texts.Dialogue(IsEven ? "gambler_stakes_even" : "gambler_stakes_odd");

    static bool IsEven => Saved.isRerolled;

    static bool IsRight => int.IsEvenInteger(Saved.rollingValue) == IsEven;

    public override void RegisterEvent() => DialogueEventBroadcaster.BoolChoice += IsChooseEven;

    public override void UnregisterEvent() => DialogueEventBroadcaster.BoolChoice -= IsChooseEven;

    protected override string OutcomeOf(Int2 dice) => GuessOutcome(int.IsEvenInteger(dice.x) == IsEven);

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        record.rollingValue = Die();
        EventBattle.Prepare(() =>
        {
            if (setup.Monster is { } monster) MonsterGenerator.CreateNewMonster(monster, selfTurn: false);
            else MonsterGenerator.CreateNewMonster(EnemyTier.EliteMonster, setup.SpecialId, isHasTreasure: true, selfTurn: false);
        });
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) Roll();
        else Say(place, Attack);
    }

    void IsChooseEven(bool isEven)
    {
        Store(record => record.isRerolled = isEven);
        Roll();
    }

    void Roll() => ShowDie(() => GoOn(IsRight ? "Right" : "Wrong"));

    /// <summary>Writes the hero's battle data again, because an item used during the dialogue may have changed health or deck.</summary>
    void Attack()
    {
        var reward = DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD);
        EventBattle.Prepare(() => MonsterGenerator.SetTurnOrder(isHeroFirst: IsRight));
        DataAPIController.SetData(reward, DataPath.COMBAT_REWARD);
        Fight();
    }
}
