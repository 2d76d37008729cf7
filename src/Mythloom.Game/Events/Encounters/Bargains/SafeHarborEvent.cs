using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Moves the run's gold and diamonds to the account. A six moves all; otherwise each pip costs a share.</summary>
public sealed class SafeHarborEvent : Encounter
{
    const int PercentPerPip = 12, FreePassage = 6;

    public override StageEventType Type => StageEventType.SafeHarbor;

    protected override string Stakes => Texts.Dialogue("harbor_stakes", PercentPerPip);

    public override void OnPerform(int index, Vector2 pos) => ShowDie(ApplyRoll);

    protected override string OutcomeOf(Int2 dice) =>
        PercentLost(dice.x) is > 0 and var percent ? Texts.Dialogue("harbor_costs", percent) : Texts.Dialogue("harbor_free");

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.rollingValue = Die();

    protected override void QuoteValues()
    {
        Quote("harbor-gold", Saved.doubleDiceValue.x);
        Quote("harbor-diamonds", Saved.doubleDiceValue.y);
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) ShowDie(ApplyRoll);
        else Say(place);
    }

    static int PercentLost(int pips) => pips == FreePassage ? 0 : pips * PercentPerPip;

    /// <summary>Moves a share of the run's money to the account. Returns the amount lost, rounded up.</summary>
    static int SaveRemainder(CurrencyType type, int percentLost)
    {
        int held = DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, type), lost = (int)Math.Ceiling(held * (long)percentLost / 100m);
        DataInventoryAPI.AddItem(Item.Currency(type, held - lost));
        ChangeMoney(type, -held);
        return lost;
    }

    void ApplyRoll()
    {
        int percent = PercentLost(Saved.rollingValue);
        Int2 lost = new(SaveRemainder(CurrencyType.Gold, percent), SaveRemainder(CurrencyType.Diamonds, percent));
        Store(record => record.doubleDiceValue = lost);
        Say(percent == 0 ? "Win" : "Lose");
    }
}
