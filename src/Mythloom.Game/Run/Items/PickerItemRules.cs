using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>An item that is used up first and then opens a full-screen choice with a new offer.</summary>
abstract class PickerItemAction : InteractiveItemAction
{
    protected const int Offered = 3;

    protected static IItemScreens Screens => IItemScreens.Current;

    protected sealed override void Open()
    {
        Used.Pay();
        ShowOffer();
    }

    protected abstract void ShowOffer();

    protected void CloseAndOfferAnother() => Screens.Close(OfferAnother);
}

/// <summary>Lets the player learn or upgrade one of three skills.</summary>
sealed class SkillTomeAction : PickerItemAction, IAdditionalSkillSelectManager
{
    public int RerollAmount => 0;

    public bool IsAllowToReroll => false;

    public void OnSelect(int id, int action)
    {
        if (SkillOffer.TryApply(id, action, this)) OnSelectSkill();
    }

    public void OnConfirmSelect(int index, int skillID)
    {
        DataAdventureAPI.SwapSkill(index, skillID);
        OnSelectSkill();
    }

    public List<AdditionalSkillSelectionData> OnReroll() => [];

    protected override void ShowOffer() => Screens.ChooseSkill(SkillOffer.Of(RewardController.GetSkillReward(Offered)), this);

    void OnSelectSkill()
    {
        QuestnAchievementController.instance.Add(TaskType.LearnSkill, 1, true);
        CloseAndOfferAnother();
    }
}

/// <summary>Gives one of three gems.</summary>
sealed class SelectGemTreasureAction : PickerItemAction, ITreasureContainer
{
    public bool IsSelectReward => true;

    public bool IsAllowToSelectMore(List<OpenRewardData> rewards) => false;

    public void OnSelectReward(OpenRewardData data, Vector2 pos, Action? callback, Action? onBack) =>
        TreasureContainer.GlobalSelectReward(data, pos, callback, onBack);

    public void OnSelectReward(List<OpenRewardData> datas, List<Vector2> pos, int index)
    {
        if (index >= 0) OnSelectReward(datas[index], pos[index], OnFinishSelectReward, OnFinishSelectReward);
    }

    public void OnFinishSelectReward() => CloseAndOfferAnother();

    protected override void ShowOffer() => Screens.ChooseTreasure(
        RewardController.instance!.GetUniqueAttachmentGemReward(Offered).ConvertAll(gem => new OpenRewardData(TreasureType.ConsumableItem, gem)), this);
}

/// <summary>Lets the player borrow a passive from another hero of the account.</summary>
sealed class CelestialCatalystAction : PickerItemAction, IGodBlessHandler
{
    public bool IsSelectForm => false;

    public bool IsRerollable => false;

    public int GetHeroLevel(int idCharacter) => DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, idCharacter).level;

    /// <summary>Nothing to do: the screen has added the passive already.</summary>
    public void OnSelectedPassive(int idCharacter)
    {
    }

    public void OnFinishedSelect() => CloseAndOfferAnother();

    public void OnSkip() => OnFinishedSelect();

    public List<int> OnReroll() => [];

    protected override void ShowOffer() => Screens.ChooseGod(RewardController.GetGodBlessing(Offered), this);
}

/// <summary>Changes the form that the hero can take in battles.</summary>
/// <param name="pool">The characters whose forms are offered.</param>
sealed class ShapeShiftAction(Func<List<int>> pool) : PickerItemAction, IGodBlessHandler
{
    public bool IsSelectForm => true;

    public bool IsRerollable => false;

    public int GetHeroLevel(int idCharacter) => -1;

    public void OnSelectedPassive(int idCharacter) => DataAdventureAPI.OnSwapGodForm(idCharacter);

    public void OnFinishedSelect() => Screens.Close(null);

    public void OnSkip() => OnFinishedSelect();

    public List<int> OnReroll() => [];

    protected override void ShowOffer()
    {
        var left = pool();
        left.Remove(DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT));
        left.Remove(WorldInformation.instance!.IdCharacter);
        Screens.ChooseGod(RewardController.DrawFrom(left, Offered), this);
    }
}

/// <summary>Opens a shop in which everything is free. It isn't saved, and quests about merchants ignore it.</summary>
sealed class WishingCoinAction : PickerItemAction, IMerchantShopManager
{
    public bool IsFree => true;

    public void OnBuyCard(MerchantEventData data, ConfigCardDataRecord card, Vector2 position)
    {
        CardRewards.Add(new(card.id));
        IRunView.Current.FlyCardFrom(position, new(card.id));
    }

    public void OnLeave(MerchantEventData data) => Screens.Close(null);

    public void OnRemovedCard()
    {
    }

    public void OnAttachedGem()
    {
    }

    protected override void ShowOffer()
    {
        var stock = MerchantEvent.GetMerchantEventData();
        (stock.canRerollCard, stock.canRerollConsume) = (false, false);
        Screens.OpenShop(this, stock);
    }
}
