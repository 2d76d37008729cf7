using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

public partial class PassiveBehavior
{
    bool _isPlayingCopy;

    protected bool IsLucky(float chance) => chance >= 1 || parent.IsLucky(chance);

    /// <summary>Plays a copy of the card. The passive ignores everything the copy triggers; otherwise it would copy its own copies endlessly.</summary>
    protected void PlayCopy(CardBehaviorData card, IUnit unit, bool isAuto, List<CardBehaviorData>? given = null)
    {
        var copy = card.Clone();
        (copy.owner, copy.Given) = (unit, given);
        _isPlayingCopy = true;
        try
        {
            unit.drawManager.AddThenExecute(copy, isAuto);
        }
        finally
        {
            _isPlayingCopy = false;
        }
    }
}

/// <summary>Runs a copy of the played card automatically.</summary>
public sealed class ExecuteSourceCardPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is CardExecutePassiveData played) PlayCopy(played._data, parent, isAuto: true, played._given);
    }
}

/// <summary>Plays a copy of the played card. Parameter: the side that plays it.</summary>
public sealed class PlaySourceCardPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is CardExecutePassiveData played) PlayCopy(played._data, parent.GetUnitTarget((TargetType)Whole(0)), isAuto: false);
    }
}

/// <summary>Runs the steps of the played card once more.</summary>
public sealed class CloneCardExecuterPassive : PassiveBehavior
{
    protected override PassiveCondition GetCondition() => new CloneCardCondition(parent.self);

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is CardExecutePassiveData { _data: not null } played) new CardBehavior().Repeat(played, parent.self, parent.transform.LocalPlace);
    }
}

/// <summary>Puts a copy of the played card into the discard pile, except for curses. Parameter: the chance.</summary>
public sealed class CloneCardByChancePassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is CardExecutePassiveData played && !ConfigCardData.IsCurse(played._data.id.x) && IsLucky(Number(0)))
            parent.drawManager.CloningCardToDiscardPile(played._data);
    }
}

/// <summary>Parameters: chance, card modifier, its stacks.</summary>
public sealed class AddModifyToSourceByChancePassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is CardBehaviorData card && IsLucky(Number(0))) card.AddMod(Whole(1), Whole(2));
    }
}

/// <summary>Parameters: a colour group to leave out (0 for none), card modifier, its stacks.</summary>
public sealed class AddCardModifyToTargetPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not CardBehaviorData card || ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(Whole(1)) is not { } modifier) return;
        if (Number(0) > 0 && Number(0) == ConfigCardData.ColourOf(card.id)) return;
        if (modifier.modifierType == CardBehaviorModifierType.Escalate && card.IsEscalated) return;
        card.AddMod(modifier, Whole(2));
    }
}

/// <summary>Gives cards one hydro charge, plus one for every five cards in the deck when the passive was added.</summary>
public sealed class TorrentialDelugePassive : PassiveBehavior
{
    const int CardsOfOneCharge = 5;

    int _cardBonus;

    protected override void OnInit(float saved) =>
        _cardBonus = DataAPIController.GetRefData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER).Count / CardsOfOneCharge;

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data) =>
        (data as CardBehaviorData)?.AddMod(CardBehaviorData.HYDRO_CHARGE_ID, _cardBonus + 1);
}

/// <summary>Extra souls for every second card. Condition parameter: above 0 for odd cards. The icon lights up when the next card counts.</summary>
public sealed class AddExtraComboPassive : PassiveBehavior
{
    public override bool IsIconActive => parent.self == TargetType.Self && Progress is (1, _);

    public override (int Done, int Needed)? Progress => ((parent.CardPlayedInTurn + (dataConfig.passiveConditionParam is [> 0, ..] ? 1 : 0)) % 2, 2);

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (IsIconActive && data is CardExecutePassiveData played) parent.OnAddCombo(Whole(0), played._data.SoulType);
    }
}
