using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>An item that runs an effect step at once, like a card.</summary>
abstract class ConsumableItemActiveExecuteAction(string step) : IUsableConsumableItemRule
{
    public virtual bool IsAllowToUse() => GameManager.GameState == GameState.Combat && CombatController.instance.IsAllowToExecute();

    public virtual void Execute(UsableConsumableItem item)
    {
        item.Pay();
        CombatController.instance.ApplyExecuter(null, default, [new DataToExecute(new(step), 1, false)], TargetType.Self, Vector2.Zero);
        CombatController.instance.BlockJob(null);
    }
}

/// <summary>Gives the enemy a buff until the battle ends. Some buffs have only one stack, so a second item would do nothing.</summary>
sealed class CreateBuffAction(int idBuff) : ConsumableItemActiveExecuteAction($"2,8,{idBuff}~1")
{
    public override bool IsAllowToUse() =>
        base.IsAllowToUse() && !CombatController.instance.enemyUnit.passiveManager.IsFull(StringUtility.ToBuffKey(idBuff));
}

/// <summary>In battles, effects that change healing apply to it.</summary>
sealed class HealingSalveAction() : ConsumableItemActiveExecuteAction($"1,22,{Share}~1,heal")
{
    const float Share = .2f;

    /// <summary>Not after the last blow, because the hero leaves the battle with the health that he had then.</summary>
    public override bool IsAllowToUse() => CombatController.Fought is null || base.IsAllowToUse();

    public override void Execute(UsableConsumableItem item)
    {
        if (CombatController.Fought is { } battle)
        {
            if (IsWasted(battle.playerUnit)) FlashNoti.OnShow("full_health");
            else base.Execute(item);
            return;
        }
        if (ShownPoints.IsFull(DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER), DataAdventureAPI.SavedMaxHealth))
        {
            FlashNoti.OnShow("full_health");
            return;
        }
        item.Pay();
        DataAdventureAPI.ChangeHP(Share, EffectType.Percent, TargetType.Self);
        AudioController.instance.PlayAudioCueSO("heal");
    }

    /// <summary>At full health a salve does nothing, unless the hero has a passive that acts on every healing.</summary>
    static bool IsWasted(PlayerUnit hero) =>
        hero.unitHealthManager.IsFull
        && hero.passiveManager.GetListernerByCount(PassiveConditionType.Healing) == 0
        && hero.passiveManager.GetListernerByCount(PassiveConditionType.Overhealing) == 0;
}

/// <summary>Is never used directly, but spent to roll dice again.</summary>
sealed class TokenConsumableItem : IUsableConsumableItemRule
{
    public bool CanBeUse => false;

    public bool IsAllowToUse() => true;

    public void Execute(UsableConsumableItem item) { }
}

/// <summary>An item that asks the player for a choice between battles. The choice is shown over the current screen, which then continues unchanged.</summary>
abstract class InteractiveItemAction : IUsableConsumableItemRule
{
    public bool HasInteractiveUsage => true;

    /// <summary>The item being used; only one can be used at a time.</summary>
    protected UsableConsumableItem Used { get; set; } = null!;

    protected static IIngameUI Ui => IngameUIController.instance;

    protected bool IsAnyLeft => WorldInformation.IsEnoughConsumableItem(Used.Type, 1, Used.IsCarryInventory);

    public virtual bool IsAllowToUse() => GameManager.GameState == GameState.Normal;

    public void Execute(UsableConsumableItem item)
    {
        Used = item;
        Open();
    }

    public ICostUIDriven GetCost(int amount) => new UsableConsumableCost(Used.Type, amount, Used.IsCarryInventory, isShowCurrentStack: true);

    protected abstract void Open();

    /// <summary>Asks whether to use another one, if there are any left.</summary>
    protected void OfferAnother()
    {
        if (IsAnyLeft)
            PopupController.instance.ShowPopup(CommonPopupParam.ConfirmPopup(Open, null, null, "notice", "use_1_more_item"));
    }
}

/// <summary>Uses up one item for each card that is removed from the deck.</summary>
sealed class ConsumeItemToRemoveDeckAction(Predicate<CardInHandData> canGo) : InteractiveItemAction, IRemoveCardManager
{
    public bool IsAllowToRemoveMultipleStack => true;

    public List<CardInHandData> GetCardData() => DataAdventureAPI.Deck().FindAll(canGo);

    public void OnRemove(List<CardInHandData> cards)
    {
        Used.Pay(cards.Count);
        DataAdventureAPI.RemoveChosenCards(cards);
        if (IsAnyLeft && GetCardData().Count > 0) Open();
        else OnLeave();
    }

    public void OnLeave() => Ui.HideRemoveCard();

    protected override void Open() => Ui.ShowRemoveCard(this);
}

/// <summary>Uses up one needle for each gem that is set.</summary>
sealed class GemSetterAction : InteractiveItemAction, ICardModifyGemManager
{
    public ICostUIDriven Cost => GetCost(1);

    public bool OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status)
    {
        Used.Pay();
        GemService.SetOwnedGem(gemId, card);
        status = CardModifyGemStatus.Success;
        return IsAnyLeft;
    }

    public void OnReturn() { }

    public void OnAutoReturn() { }

    protected override void Open() => Ui.ShowCardModifyGem(GemService.CardsForOwnedGems(), BlackSmithData.OneTimeAttach(), this, isShowGemValue: true);
}
