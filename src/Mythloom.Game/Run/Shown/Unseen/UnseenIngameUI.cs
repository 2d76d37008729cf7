using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Replaces the user interface of a run when there is no screen: shows nothing and answers at once with the first option.</summary>
public class UnseenIngameUI : IIngameUI
{
    public event Action? OnHideView;

    public virtual void Init() { }

    public virtual void Dispose() { }

    public virtual void InitHeader() { }

    public virtual void ShowHeader() { }

    public virtual void HideHeader() { }

    public virtual void BlockStageEventView(Action? callback, float alphaDuration) => callback?.Invoke();

    public virtual void UnlockStageEventView(Action? callback, float alphaDuration) => callback?.Invoke();

    public virtual void SetCurrency(CurrencyType type, int value, Vector2? startPos = null) { }

    public virtual void SetClassCurrency(int id, int value, Vector2? startPos = null) { }

    public virtual void InitQuestBoard(int heroId, GameMode mode) { }

    public virtual void ShowQuestBoard() { }

    public virtual void OnHpChanged(float value) { }

    public virtual void SetMaxHP(float maxHp, float currentHp) { }

    public virtual void ResetHPBar(float maxHp) { }

    public virtual void SetActiveStage(bool isActive) { }

    public virtual void SetStage(int current) { }

    public virtual void SetMap(int current, int min, int max) { }

    public virtual void SetMapCampaign(string mapKey) { }

    public virtual void SetDiffLevel() { }

    public virtual void SetExpandButton(bool isExpand) { }

    public virtual void ShowRelicNConsumeButton(bool isShow) { }

    public virtual void SetNotiNewConsumableItem(bool isActive) { }

    public virtual void SetNotiNewRelic(bool isActive) { }

    public virtual void AddConsumableItem(Vector2 startPos, string picture) { }

    public virtual void InitMonsterPassive(IReadOnlyList<int>? curseIndices, int loop) { }

    public virtual void ShowMonsterPassive(Action? callback) => callback?.Invoke();

    public virtual void ShowAndRemoveMonsterPassive(List<int>? lsCanSelection, Action<int> callback) =>
        callback(lsCanSelection is [var first, ..] ? first : -1);

    public virtual void LevelupPlayer(Dictionary<string, float> oldData, Dictionary<string, float> newData, int level) { }

    public virtual void OnStartSpecialEvent(Action callback) => callback();

    public virtual void SwitchProgressChallengeType(int currentTurn, bool isWin, int turnCheck, bool isRequiredToKillEnemy) { }

    public virtual void SetChallengeContentText(int currentTurn, bool isWin) { }

    public virtual void ShowMirageGoal(BattleGoal goal, int count, bool isFinished) { }

    public virtual void HideMirageGoal() { }

    public virtual void SwitchProgressNormalType() { }

    public virtual void OnClickOption() { }

    public virtual void OverrideSettingPopupAbandonAction(Action? action) { }

    public virtual void ShowRemoveCard(IRemoveCardManager manager)
    {
        if (manager.GetCardData() is not [var first, ..] || !manager.GetCost(1).IsEnoughCurrency())
        {
            manager.OnLeave();
            return;
        }
        manager.OnSelect([first]);
        manager.OnRemove([first]);
    }

    public virtual void HideRemoveCard() => OnHideView?.Invoke();

    public virtual void ShowCardModifyGem(List<CardInHandData> cards, BlackSmithData dataState, ICardModifyGemManager manager, bool isShowGemValue) =>
        GemService.UseUnseen(cards, dataState.type, manager);

    public virtual void ShowInsertCard(InsertCardParam param, List<CardInHandData> cardData) => param.onSelected([.. cardData.Take(param.maxCardSelect)]);

    public virtual void HideInsertCard() { }

    public virtual void ShowDeck(ICardPreviewSelectedDelegate? selection = null, Action? onHide = null)
    {
        if (selection is not null && DataAdventureAPI.Deck() is [var first, ..]) selection.OnSelect(first);
        else onHide?.Invoke();
    }

    public virtual void HideDeck() { }

    public virtual void LockDeck(IDeckLocker? locker) { }

    public virtual void ConfirmCard(CardInHandData card, Action onConfirm) => onConfirm();

    public virtual void ShowCardReward(IReadOnlyList<CardInHandData> cards, ICardRewardManager source) =>
        CardRewards.AddChosen(cards.Take(source.MaxCardSelect), source);

    public virtual void SetPreviewMapButtonActive(bool isActive) { }

    public virtual void SetPreviewMapButtonAction(Action? action) { }

    public virtual void LoadEndlessMap(NodeMap map, int seed, int loopLevel, Action<int> onReady) => onReady(seed);

    public virtual void OnShowEndlessMap(IWorldMapManager mapManager, bool isNewLoop, Action? callback) => callback?.Invoke();

    public virtual void HideEndlessMap() { }

    public virtual IDungeonMap CreateDungeonMap(Maps.Dungeon dungeon) => new UnseenDungeonMap();

    public virtual void ConfirmDungeonAbandon(int attemptsLeft, Action onConfirm) => onConfirm();

    public virtual void ShowDungeonRewards(Modes.DungeonResult result, Action onDone) => onDone();

    public virtual void OnShowDungeonMap() { }

    public virtual void OnHideDungeonMap() { }

    public virtual void ShowEndLoopReward(EndLoopRewards rewards, Action? onShown)
    {
        onShown?.Invoke();
        if (rewards.Claimed == 0) rewards.TryClaim(EndloopRewardType.ConsumableItem);
        rewards.Finish();
    }

    public virtual void ShowEndlessBanner(Action<bool> callback, int amount, List<int> pool, int price) => callback(false);
}
