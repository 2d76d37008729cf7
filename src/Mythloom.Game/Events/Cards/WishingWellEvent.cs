using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// The player tosses one of three random cards of the deck. Its rarity decides the gift, unless the bag has no room for it; a curse comes back twice.
/// </summary>
public sealed class WishingWellEvent : Encounter, IRemoveCardManager
{
    const int Offered = 3, SmallGifts = 3, LastSmallGift = 15, CursesReturned = 2, Narrator = 1029;
    const string Picking = "Picking";

    enum State : byte
    {
        CardLegend = 1,
        CardEpic = 2,
        CardRareOrCommon = 3,
        CurseCard = 4,
        Empty = 5,
    }

    public override StageEventType Type => StageEventType.WishingWell;

    public bool IsShowBackButton => false;

    public string OnBackTitle => "skip";

    public string OnFreeBtnTitle => "toss_in";

    public string OnHeaderTitle => "offer_random_card";

    public string Hint => "wishing_well_des";

    static WishingWellEventData Well => Saved.wishingWellEventData!;

    public override void OnPerform(int index, Vector2 pos)
    {
        int cards = DataAdventureAPI.Deck().Count;
        if (cards == 0)
        {
            GiveGifts(State.Empty, [UsableConsumableItemType.WishingCoin]);
            return;
        }
        Store(record => record.wishingWellEventData = new() { indexCardRemove = [.. Draw(Enumerable.Range(0, cards), Offered)] });
        CloseDialogueAndGoOn(Picking);
    }

    public List<CardInHandData> GetCardData() => [.. Well.indexCardRemove.Select(DataAdventureAPI.Deck().ElementAtOrDefault).OfType<CardInHandData>()];

    public ICostUIDriven GetCost(int amount) => CurrencyCost.Free;

    public void OnLeave()
    {
        Ui.HideRemoveCard();
        End();
    }

    public void OnRemove(List<CardInHandData> cards)
    {
        var card = cards[0];
        Ui.HideRemoveCard();
        DataAdventureAPI.RemoveCardToAdventureDeck(card);
        var rarity = ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)!.rarity;
        if (CardInHandData.IsCursedCard(card))
        {
            AddCurses(Enumerable.Repeat(card.id, CursesReturned));
            GiveGifts(State.CurseCard, []);
        }
        else if (rarity == CardRarity.Legendary && WorldInformation.HasRoomFor(UsableConsumableItemType.WaterOfMimisbrunnr))
            GiveGifts(State.CardLegend, [UsableConsumableItemType.WaterOfMimisbrunnr]);
        else if (rarity == CardRarity.Epic && WorldInformation.HasRoomFor(UsableConsumableItemType.WishingCoin))
            GiveGifts(State.CardEpic, [UsableConsumableItemType.WishingCoin]);
        else GiveGifts(State.CardRareOrCommon,
            Draw(Enumerable.Range(1, LastSmallGift).Select(id => (UsableConsumableItemType)id).Where(CanBeFound), SmallGifts));
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.wishingWellEventData = new();

    protected override void GoOn(string place)
    {
        if (place == Picking) Ui.ShowRemoveCard(this);
        else if (!Enum.GetValues<State>().Any(state => LocalizeKeyResult(state) == place)) Say(Opening);
        else
        {
            if (Well.rewars is [var gift, ..]) QuoteItem((UsableConsumableItemType)gift.id);
            LocalText line = new(GameConfig.DIALOGUE_LOCALIZE_TABLE, place);
            DialogueEventBroadcaster.ShowDialogue(new CustomLocalizeDialogueProvider(line, Narrator, false, ShowGifts));
        }
    }

    static string LocalizeKeyResult(State state) => $"wishing_well_result_{(int)state}";

    /// <summary>Gives as many gifts as the bag has room for, and stores the result in the same step.</summary>
    void GiveGifts(State result, List<UsableConsumableItemType> gifts)
    {
        var given = gifts.Where(gift => WorldInformation.HasRoomFor(gift)).Select(gift => Item.Consumable(gift, 1)).ToList();
        DataAdventureAPI.AddItems(given);
        Store(record => (record.wishingWellEventData, record.currentDialogue) = (new() { rewars = given }, LocalizeKeyResult(result)));
        if (given.Count > 0 || result == State.CurseCard) GoOn(LocalizeKeyResult(result));
        else EndWithFullBag();
    }

    void EndWithFullBag()
    {
        ForgetProgress();
        FlashNoti.OnShow(GameConfig.DIALOGUE_LOCALIZE_TABLE, "gift_no_room");
        CloseDialogue(End);
    }

    void ShowGifts()
    {
        var gifts = Well.rewars;
        ForgetProgress();
        if (gifts.Count > 0) IRunView.Current.ShowRewards(gifts, InThisRun(End));
        else End();
    }
}
