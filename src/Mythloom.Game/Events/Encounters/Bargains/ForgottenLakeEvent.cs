using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>One die: fishing pays Coins for each pip; diving removes a card from the deck, or costs money after a low roll.</summary>
public sealed class ForgottenLakeEvent : Encounter, IRemoveCardManager
{
    const int Dive = 0, CoinsPerPip = 10, LeastPips = 3;
    const string Removal = "Forget";

    public override StageEventType Type => StageEventType.ForgottenLake;

    public string OnBackTitle => "skip";

    protected override CurrencyType DefaultCurrency => CurrencyType.Diamonds;

    protected override string Stakes => IsDiving ? Texts.Dialogue("lake_dive_stakes", LeastPips) : Texts.Dialogue("lake_fish_stakes", CoinsPerPip);

    static bool IsDiving => Saved.isRerolled;

    int Penalty => Settings.forgottenLakePunishment * RewardSetting.GetAmount();

    public override void OnPerform(int index, Vector2 pos)
    {
        Store(record => record.isRerolled = index == Dive);
        ShowDie(ApplyRoll);
    }

    public List<CardInHandData> GetCardData() => DataAdventureAPI.Deck();

    public ICostUIDriven GetCost(int amount) => CurrencyCost.Free;

    public void OnRemove(List<CardInHandData> cards)
    {
        DataAdventureAPI.RemoveChosenCards(cards);
        OnLeave();
    }

    public void OnLeave()
    {
        Ui.HideRemoveCard();
        End();
    }

    protected override string OutcomeOf(Int2 dice) => IsDiving
        ? Texts.Dialogue(dice.x >= LeastPips ? "lake_reached" : "lake_missed")
        : Texts.Dialogue("lake_catch", dice.x * CoinsPerPip);

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.rollingValue = Die();

    protected override void QuoteValues()
    {
        QuoteCurrency();
        Quote("forgotten-lake-coin", Saved.rollingValue * CoinsPerPip);
        Quote("forgotten-lake-punishment", Saved.arrayEventData is [var lost] ? lost : Penalty);
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) ShowDie(ApplyRoll);
        else Say(place, place == Removal ? () => Ui.ShowRemoveCard(this) : null);
    }

    void ApplyRoll()
    {
        if (!IsDiving)
        {
            ChangeMoney(CurrencyType.Coin, Saved.rollingValue * CoinsPerPip);
            GoOn("Coins");
        }
        else if (Saved.rollingValue >= LeastPips) GoOn(Removal);
        else
        {
            int lost = Math.Min(Penalty, DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, RewardSetting.currencyType));
            ChangeMoney(RewardSetting.currencyType, -lost);
            Store(record => record.arrayEventData = [lost]);
            GoOn(lost > 0 ? "Lose" : "EmptyPockets");
        }
    }
}
