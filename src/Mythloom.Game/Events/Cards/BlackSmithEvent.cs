using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>The smith sets gems of the hero's stock and takes gems out of cards, each a few times a visit. A gem may break as it comes out.</summary>
public sealed class BlackSmithEvent : Encounter, ICardModifyGemManager
{
    public override StageEventType Type => StageEventType.BlackSmith;

    public ICostUIDriven Cost => new CurrencyCost(GetCost());

    public static Item GetCost() => WorldInformation.GetNPCData<BlacksmithInformation>(NPC.Blacksmith).BlacksmithCost;

    public bool OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status)
    {
        status = CardModifyGemStatus.Success;
        if (state == CardModifyGemState.Attach) GemService.SetOwnedGem(gemId, card);
        else
        {
            DataAdventureAPI.RemoveGem(card);
            if (Chance.Value > GameConfig.instance.RemoveGemBaseChance) DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, gemId, 1);
            else status = CardModifyGemStatus.Failed;
        }
        int usesLeft = 0;
        Store(record => usesLeft = --record.blackSmithEventData.First(service => service.type == state).remainUseTime);
        return usesLeft > 0;
    }

    public void OnReturn() => OfferServices(isShowAnim: false);

    public void OnAutoReturn() => OnReturn();

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.blackSmithEventData =
    [
        Service(CardModifyGemState.Attach, GameConfig.instance.BlackSmithAttachGemTime),
        Service(CardModifyGemState.Remove, GameConfig.instance.BlackSmithRemoveGemTime),
    ];

    protected override DialogueDataSO? Dialogue(string name) => GetCost() == Item.Free ? base.Dialogue(name) : FixDialogueLoader.instance.BlacksmithCharged;

    protected override void GoOn(string place) => Say(Opening, () => OfferServices(isShowAnim: true));

    static BlackSmithData Service(CardModifyGemState type, int uses) => new() { type = type, remainUseTime = uses, maxUseTime = uses };

    void OfferServices(bool isShowAnim)
    {
        UnregisterEvent();
        if (!IsRunOver) DialogueUIController.instance.ChooseSmithService(Saved.blackSmithEventData, this, isShowAnim, InThisRun(End));
    }
}
