using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>The chest after a won battle. When everything was taken or the player leaves the rest, the run continues.</summary>
/// <param name="onFinish">Called when the battle's reward phase is over.</param>
public sealed class TreasureContainer(Action onFinish) : ITreasureContainer
{
    readonly WorldInformation? _run = WorldInformation.instance;
    bool _isFinished;

    public bool IsCollected { get; private set; }

    public bool IsSelectReward => false;

    /// <summary>True if the player left the run before emptying the chest. It is shown again when the run is resumed.</summary>
    bool IsLeft => _run != WorldInformation.instance;

    static IIngameUI Header => IngameUIController.instance;

    /// <summary>Shows the chest.</summary>
    public void Init()
    {
        var reward = DataAPIController.GetData<CombatRewardData?>(DataPath.COMBAT_REWARD);
        if (reward is { isCollected: false } && !reward.IsEmpty()) IRunView.Current.ShowChest(this);
        else OnFinishSelectReward();
    }

    /// <summary>Called when the player opens the chest.</summary>
    public void OnCollect()
    {
        if (IsCollected || IsLeft) return;
        IsCollected = true;
        var reward = DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD);
        IRunView.Current.OpenTreasure(OpenRewardData.TreasureFromCombatData(reward), this, isShowAnim: true);
    }

    public bool IsAllowToSelectMore(List<OpenRewardData> rewards) => rewards.Exists(reward => !reward.isCollected);

    public void OnSelectReward(OpenRewardData data, Vector2 pos, Action? callback, Action? onBack)
    {
        if (!IsLeft) GlobalSelectReward(data, pos, callback, onBack);
    }

    public void OnSelectReward(List<OpenRewardData> datas, List<Vector2> pos, int index) => TakeAll(datas, pos, 0);

    public void OnFinishSelectReward()
    {
        if (_isFinished || IsLeft) return;
        _isFinished = true;
        IRunView.Current.HideChest();
        onFinish();
    }

    /// <summary>Puts a skill into a slot instead of taking what is left in the chest.</summary>
    [UnusedByGame]
    public void OnConfirmSelect(int index, int skillID)
    {
        if (_isFinished || IsLeft) return;
        DataAdventureAPI.SwapSkill(index, skillID);
        OnFinishSelectReward();
    }

    /// <summary>Gives one reward of any treasure to the run.</summary>
    /// <param name="pos">The position from which it flies in.</param>
    /// <param name="callback">Called when it was given, or the player declined a choice of cards.</param>
    /// <param name="onBack">Allows the player to go back from a choice of cards.</param>
    public static void GlobalSelectReward(OpenRewardData data, Vector2 pos, Action? callback, Action? onBack)
    {
        switch (data.data)
        {
            case (CurrencyType type, int amount):
                ClaimCurrencyReward(pos, (type, amount));
                break;
            case PlayerConsumableItem item:
                ClaimConsumableItem(pos, item);
                break;
            case WorldItemData item:
                AddWorldItem(pos, item);
                break;
            case Item { itemType: ItemType.ClassCurrency } coins:
                ClaimClassCurrency(pos, coins);
                break;
            case Item summon:
                List<Item> contents = [];
                Item.TryUnbox(summon, contents);
                foreach (var coins in contents) ClaimClassCurrency(pos, coins);
                break;
            case List<Int2> cards:
                var run = WorldInformation.instance;
                IRunView.Current.ChooseCard(cards, chosen =>
                {
                    if (run != WorldInformation.instance) return;
                    if (chosen is { } card) CardRewards.Add(new(card));
                    callback?.Invoke();
                }, onBack);
                return;
        }
        callback?.Invoke();
    }

    public static void ClaimCurrencyReward(Vector2 pos, (CurrencyType Type, int Amount) reward) =>
        Header.SetCurrency(reward.Type, DataAdventureAPI.ChangeCurrency(reward.Type, reward.Amount), pos);

    public static void ClaimClassCurrency(Vector2 pos, Item coins) =>
        Header.SetClassCurrency(coins.id, DataAPIController.ChangeAmountIntData(coins.amount, DataPath.IN_RUN_CLASS_CURRENCY, coins.id, true), pos);

    /// <summary>Usable items for which the bag has no room are lost, and the player is told.</summary>
    public static void ClaimConsumableItem(Vector2 pos, PlayerConsumableItem item)
    {
        if (item.type == ConsumableItemType.UsableConsumableItem)
        {
            var type = (UsableConsumableItemType)item.id;
            if (!WorldInformation.HasRoomFor(type, item.stack)) FlashNoti.OnShow("bag_has_no_room");
            if (!WorldInformation.HasRoomFor(type)) return;
        }
        DataAdventureAPI.AddConsumableItem(item);
        Header.AddConsumableItem(pos, item.type == ConsumableItemType.AttachmentGem ? $"attachment_gem_{item.id:00}" : $"consumable_item_{item.id:00}");
    }

    public static void AddWorldItem(Vector2 pos, WorldItemData item)
    {
        WorldInformation.AddWorldItem(item);
        WorldInformation.SaveWorldItemIfDirty();
        Header.AddConsumableItem(pos, item.key);
    }

    /// <summary>A choice of cards interrupts the loop; the remaining rewards follow after the choice.</summary>
    void TakeAll(List<OpenRewardData> datas, List<Vector2> pos, int taken)
    {
        while (datas.Count > 0 && !IsLeft)
        {
            var (reward, place) = (datas[0], taken < pos.Count ? pos[taken] : default);
            datas.RemoveAt(0);
            taken++;
            if (reward.isCollected) continue;
            reward.isCollected = true;
            if (reward.type == TreasureType.Card)
            {
                GlobalSelectReward(reward, place, () => TakeAll(datas, pos, taken), null);
                return;
            }
            GlobalSelectReward(reward, place, null, null);
        }
        OnFinishSelectReward();
    }
}
