using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// Anansi's shop, which opens after a greeting, or at once if there is no dialogue for it. When the run is resumed here, the greeting is repeated and the
/// offer is unchanged.
/// </summary>
public sealed class MerchantEvent : NewStageEvent, IMerchantShopManager
{
    /// <summary>On this map, a merchant stands on an early stage. The hero gets a minimum of coins there, so that something can be bought.</summary>
    const int EarlyMap = 3, EarlyStage = 3, PocketMoney = 20;

    bool _isCardOnlyMode;
    MerchantEventData _merchantData = new();

    public override StageEventType Type => StageEventType.Merchant;

    public bool IsFree { get; private set; }

    public static MerchantEventData GetMerchantEventData() => new() { lsCard = MerchantStock.Cards(), lsAttachmentGem = MerchantStock.Goods() };

    /// <summary>The offer of a shop with cards only is generated when it is entered, unless there is one already.</summary>
    public override void InitNewEventData(EventSetup setup)
    {
        var type = setup.Type == StageEventType.MerchantCardOnly ? setup.Type : Type;
        DataAPIController.SetData(type, DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);
        if (type == Type) DataAPIController.SetData(GetMerchantEventData(), DataPath.DATA_MERCHANT_EVENT);
    }

    public override void SetData(EventEntry entry) => _isCardOnlyMode = entry.Type == StageEventType.MerchantCardOnly;

    public override void InitEvent()
    {
        if (Saved.merchantEventData is { lsCard.Count: > 0 } stored) _merchantData = stored;
        else Stock();
        IsFree = WorldInformation.GetNPCData<MerchantNPCInfo>(NPC.Merchant).isFreeService;
        Ui.UnlockStageEventView(null, Uncovering);
        RegisterEvent();
        startDialogue = ResourceLoader.instance.GetDialogues<DialogueDataSO>($"{Type}").FirstOrDefault();
        EventDialogueProvider.ShowProvider(IsFree && startDialogue is not null ? FixDialogueLoader.instance.MerchantMeetMerchant : startDialogue, OnEndCallback);
    }

    /// <summary>Called when the greeting ends. The event ends when the player leaves the shop.</summary>
    public override void OnEndCallback()
    {
        UnregisterEvent();
        if (!IsRunOver) IngameViewUIManager.instance.OnSwitchView(new MerchantShopParam(this, _merchantData));
    }

    public void OnLeave(MerchantEventData data) => IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, InThisRun(() =>
    {
        ForgetProgress();
        FinishStage();
    }));

    public void SaveData() => DataAPIController.SetData(_merchantData.Clone(), DataPath.DATA_MERCHANT_EVENT);

    void Stock()
    {
        _merchantData = _isCardOnlyMode ? new() { lsCard = MerchantStock.Cards(), isAttachGem = true, canRerollConsume = false } : GetMerchantEventData();
        SaveData();
        bool isEarly = GameManager.CurrentGameMode == GameMode.Campaign && DataAPIController.GetData<int>(DataPath.CAMPAIGN_MODE_MAP_ID) == EarlyMap
            && WorldInformation.instance!.CurrentStage <= EarlyStage;
        if (isEarly && !DataAdventureAPI.IsEnoughCurrencyAdventureShort(1, CurrencyType.Coin)) DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, PocketMoney);
    }
}
