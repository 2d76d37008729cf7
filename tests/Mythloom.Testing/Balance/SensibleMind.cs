using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Balance;

/// <summary>
/// Makes reasonable decisions during a run: fights for cards while healthy, rests when hurt, saves salves, and takes only cards that improve the
/// deck. Doesn't use skills, gems and the replacement of the first hand, as <see cref="ThoroughMind"/> does.
/// </summary>
public class SensibleMind : Mind
{
    const UsableConsumableItemType Salve = UsableConsumableItemType.HealingSalve;

    /// <summary>The share of health below which a salve is used, and the lowest rating at which a card is bought.</summary>
    const float Hurt = .6f, WorthBuying = 2;

    /// <summary>The share of health above which a fight for a quest is safe, and how much that adds to <see cref="Liking"/>.</summary>
    const float Safe = .85f, ForQuest = 1.5f;

    /// <summary>The lowest result of a die that is accepted.</summary>
    const int GoodDie = 4;

    protected SensiblePlayer Fighter { get; } = new();

    /// <summary>Whether a quest asks for something. The player then does it on purpose if that is safe.</summary>
    public Func<TaskType, bool> IsAskedFor { get; init; } = static _ => false;

    public bool IsHasty { init => Fighter.IsHasty = value; }

    public CardHabit Cards { get; init; }

    /// <summary>Whether the player fights every elite while fairly healthy, and not only when nothing better is offered.</summary>
    public bool SeeksElites { get; init; }

    /// <summary>Whether the player goes through the secret gate as soon as it is offered. Needs a <see cref="Talk"/> that does, too.</summary>
    public bool TakesSecretGate { get; init; }

    /// <summary>The share of health that is left.</summary>
    static float Health =>
        DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER) / DataAPIController.GetData<float>(DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP);

    protected static int Coins => DataAPIController.GetData<AdventureData>(DataPath.RunRoot).playerInventory.currency[StringUtility.ToKey(CurrencyType.Coin)];

    static int Salves => WorldInformation.GetStackUsableItem(Salve, false);

    public override int ChooseEvent(IReadOnlyList<CurrentStageEventSelectionData> offer)
    {
        UseSalves();
        OwnItems.Use();
        return Enumerable.Range(0, offer.Count).MaxBy(place => Liking(offer[place]));
    }

    public override int ChooseFromHand() => Fighter.Choose();

    public override void Advise(UnseenHand hand) => hand.Pick = SensiblePlayer.Pick;

    public override Int2? ChooseReward(IReadOnlyList<Int2> cards) => Cards switch
    {
        CardHabit.Any => cards[0],
        CardHabit.None => null,
        _ => cards.MaxBy(WorthOf) is var best && WorthOf(best) > 0 ? best : null,
    };

    /// <summary>Only a single die: of two, a low sum can be the wanted one.</summary>
    public override bool RollsAgain(Int2 dice) => dice.y < 0 && dice.x < GoodDie;

    /// <summary>Removes curses first; then buys a salve when hurt and the best cards, and spends the rest on removing the weakest card.</summary>
    public void Shop(MerchantShop shop)
    {
        if (CardTaste.Deck.Find(CardInHandData.IsCursedCard) is { } curse && shop.RemovalPrice <= Coins) shop.Remove(curse);
        if (Health < Hurt) BuySalve(shop);
        if (Cards is CardHabit.Strong or CardHabit.Suited) BuyGoodCards(shop);
        if (shop.RemovalPrice <= Coins) shop.Remove(CardTaste.Deck.MinBy(card => CardTaste.Of(card.id))!);
        BuySalve(shop);
        SpendTheRest(shop);
        UseSalves();
        shop.Leave();
    }

    float WorthOf(Int2 card) => Cards == CardHabit.Suited ? DeckTaste.Of(card) : CardTaste.Of(card);

    void BuyGoodCards(MerchantShop shop)
    {
        foreach (var card in shop.Offer.lsCard.OrderByDescending(card => WorthOf(card.idCard)).ToList())
        {
            if (WorthOf(card.idCard) >= WorthBuying && shop.PriceOf(card) <= Coins) shop.Buy(card);
        }
    }

    protected virtual void SpendTheRest(MerchantShop shop) { }

    static void BuySalve(MerchantShop shop)
    {
        var salve = shop.Offer.lsAttachmentGem.Find(item => item is { type: ConsumableItemType.UsableConsumableItem, idItem: (int)Salve, isBought: false });
        if (salve is not null && shop.PriceOf(salve) <= Coins) shop.Buy(salve);
    }

    void UseSalves()
    {
        for (int left = Salves; left > 0 && Health < Limit() && UsableConsumableItem.IsAllowToUse(Salve); left--) WorldInformation.TryActiveItem(Salve, false);

        float Limit() => IsAskedFor(TaskType.UseConsumableItemInRun) ? Safe : Hurt;
    }

    float Liking(CurrentStageEventSelectionData entry) => StageEventIconCollection.GetGroupType(entry.stageEventType, false) switch
    {
        StageEventType.Block => float.MinValue,
        StageEventType.ConvertReward => entry.specialID == 0 ? float.MinValue : float.MaxValue,
        StageEventType.Campfire => (1 - Health) * 10,
        StageEventType.Treasure => 1.5f,
        StageEventType.Merchant => Coins / 20f,
        StageEventType.Monster => Health * 4 - 2.5f + Bonus(TaskType.DefeatMonsterEnemy),
        StageEventType.EliteMonster => Health * 10 - (SeeksElites ? 4 : 7.5f) + Bonus(TaskType.DefeatEliteEnemy),
        StageEventType.Trap => 0,
        StageEventType.SecretGate when TakesSecretGate => float.MaxValue,
        StageEventType.CustomChallenge or StageEventType.SecretGate or StageEventType.Retreat => -1,
        _ => .5f,
    };

    float Bonus(TaskType task) => Health > Safe && IsAskedFor(task) ? ForQuest : 0;

    /// <summary>Gold doesn't win a run, so it takes the salve instead of a chest, doesn't bet, and accepts neither curses nor risks for cards.</summary>
    public sealed class Talk : UnseenDialogueUI
    {
        const string PassSecretGate = "secret_gate_boss";

        static readonly string[] Refusals =
            ["gambler_leave", "goblet_leave", "pact_leave", "well_leave", "echo_leave", "secret_gate_leave", "way_home_leave"];

        /// <inheritdoc cref="SensibleMind.TakesSecretGate"/>
        public bool TakesSecretGate { get; init; }

        public override void ShowChoice(IDialogueProvider? provider)
        {
            var choices = provider?.GetChoices() ?? [];
            bool hasRoom = Salves < WorldInformation.GetMaxUsableItemStack(Salve);
            var liked = choices.OfType<DialogueChoiceSO>().FirstOrDefault(choice => choice.Response.Entry switch
            {
                PassSecretGate => TakesSecretGate,
                "treasure_salve" => hasRoom,
                var answer => Refusals.Contains(answer),
            });
            if (liked is null) base.ShowChoice(provider);
            else DialogueEventBroadcaster.makeDialogueChoiceEvent?.Invoke(liked, default);
        }
    }
}
