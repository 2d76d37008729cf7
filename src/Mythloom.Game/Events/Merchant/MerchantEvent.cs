using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Anansi's stall: a greeting, then the shop. Who leaves the run here is greeted again and finds the shelves as he left them.</summary>
public sealed class MerchantEvent : NewStageEvent, IMerchantShopManager
{
    /// <summary>Where the player learns to shop. He must not stand there with an empty purse.</summary>
    const int LessonMap = 3, LessonStage = 3, PocketMoney = 20;

    bool _isCardOnlyMode;
    MerchantEventData _merchantData = new();

    public override StageEventType Type => StageEventType.Merchant;

    public bool IsFree { get; private set; }

    public static MerchantEventData GetMerchantEventData() => new() { lsCard = MerchantStock.Cards(), lsAttachmentGem = MerchantStock.Goods() };

    /// <summary>The stall with cards only is stocked when it is entered, unless somebody has laid out an offer by then.</summary>
    public override void InitNewEventData(object?[] data)
    {
        var type = data is [_, StageEventType.MerchantCardOnly, ..] ? StageEventType.MerchantCardOnly : Type;
        DataAPIController.SetData(type, DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);
        if (type == Type) DataAPIController.SetData(GetMerchantEventData(), DataPath.DATA_MERCHANT_EVENT);
    }

    public override void SetData(object?[] newData) => _isCardOnlyMode = newData is [StageEventType.MerchantCardOnly, ..];

    public override void InitEvent()
    {
        if (Saved.merchantEventData is { lsCard.Count: > 0 } stored) _merchantData = stored;
        else Stock();
        IsFree = WorldInformation.GetNPCData<MerchantNPCInfo>(NPC.Merchant).isFreeService;
        Ui.UnlockStageEventView(null, Uncovering);
        RegisterEvent();
        var greeting = IsFree ? FixDialogueLoader.instance.MerchantMeetMerchant : ResourceLoader.instance.GetDialogue<DialogueDataSO>("Merchant/Greeting");
        EventDialogueProvider.ShowProvider(greeting, OnEndCallback);
    }

    /// <summary>The greeting is over; the event is when the player leaves the shop.</summary>
    public override void OnEndCallback()
    {
        UnregisterEvent();
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.MerchantShopView, null, this, _merchantData);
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
        bool isLesson = GameManager.CurrentGameMode == GameMode.Campaign && DataAPIController.GetData<int>(DataPath.CAMPAIGN_MODE_MAP_ID) == LessonMap
            && WorldInformation.instance!.CurrentStage <= LessonStage;
        if (isLesson && !DataAdventureAPI.IsEnoughCurrencyAdventureShort(1, CurrencyType.Coin)) DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, PocketMoney);
    }
}
