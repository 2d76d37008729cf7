using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>An item whose offer fills the screen.</summary>
abstract class PickerItemAction : OfferingItemAction
{
    protected const int Offered = 3;

    protected static IItemScreens Screens => IItemScreens.Current;

    protected List<int> OfferedIds => Offer.choices.ConvertAll(choice => choice.x);

    protected void CloseAndOfferAnother() => Close(OfferAnother);

    protected static void Close(Action? callback)
    {
        ForgetOffer();
        Screens.Close(callback);
    }
}

/// <summary>Shows some cards, of which the player may take one.</summary>
sealed class FortuneTokenAction : PickerItemAction, ICardRewardManager
{
    public bool IsSkipable() => true;

    public void OnSelected() => CloseAndOfferAnother();

    protected override ItemOfferData Draw() => new() { choices = [.. RewardController.instance!.GetUniqueCardRewards()] };

    protected override void Show() => Screens.ChooseCard(Offer.choices.ConvertAll(id => new CardInHandData(id)), this);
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

    protected override ItemOfferData Draw() => OfferOf(RewardController.GetSkillReward(Offered));

    protected override void Show() => Screens.ChooseSkill(SkillOffer.Of(OfferedIds), this);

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

    protected override ItemOfferData Draw() =>
        new() { choices = RewardController.instance!.GetUniqueAttachmentGemReward(Offered).ConvertAll(gem => new Int2(gem.id, gem.stack)) };

    protected override void Show() => Screens.ChooseTreasure(
        Offer.choices.ConvertAll(gem => new OpenRewardData(TreasureType.ConsumableItem, PlayerConsumableItem.AttachmentGem(gem.x, gem.y))), this);
}

/// <summary>Lets the player borrow a passive from another hero of the account.</summary>
sealed class CelestialCatalystAction : PickerItemAction, IGodBlessHandler
{
    public bool IsSelectForm => false;

    public bool IsRerollable => false;

    public int GetHeroLevel(int idCharacter) => DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, idCharacter).level;

    /// <summary>The screen has added the passive already.</summary>
    public void OnSelectedPassive(int idCharacter) => ForgetOffer();

    public void OnFinishedSelect() => CloseAndOfferAnother();

    public void OnSkip() => OnFinishedSelect();

    public List<int> OnReroll() => [];

    protected override ItemOfferData Draw() => OfferOf(RewardController.GetGodBlessing(Offered));

    protected override void Show() => Screens.ChooseGod(OfferedIds, this);
}

/// <summary>Changes the form that the hero can take in battles.</summary>
/// <param name="pool">The characters whose forms are offered.</param>
sealed class ShapeShiftAction(Func<List<int>> pool) : PickerItemAction, IGodBlessHandler
{
    public bool IsSelectForm => true;

    public bool IsRerollable => false;

    public int GetHeroLevel(int idCharacter) => -1;

    public void OnSelectedPassive(int idCharacter)
    {
        DataAdventureAPI.OnSwapGodForm(idCharacter);
        ForgetOffer();
    }

    public void OnFinishedSelect() => Close(null);

    public void OnSkip() => OnFinishedSelect();

    public List<int> OnReroll() => [];

    protected override ItemOfferData Draw()
    {
        var left = pool();
        left.Remove(DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT));
        left.Remove(WorldInformation.instance!.IdCharacter);
        return OfferOf(RewardController.DrawFrom(left, Offered));
    }

    protected override void Show() => Screens.ChooseGod(OfferedIds, this);
}

/// <summary>Opens a shop in which everything is free. Quests about merchants ignore it.</summary>
sealed class WishingCoinAction : PickerItemAction, IMerchantShopManager
{
    public bool IsFree => true;

    public void OnBuyCard(MerchantEventData data, ConfigCardDataRecord card, Vector2 position)
    {
        CardRewards.Add(new(card.id));
        IRunView.Current.FlyCardFrom(position, new(card.id));
    }

    public void OnLeave(MerchantEventData data) => Close(null);

    public void SaveData() => SaveOffer();

    public void OnRemovedCard() { }

    public void OnAttachedGem() { }

    protected override ItemOfferData Draw()
    {
        var stock = MerchantEvent.GetMerchantEventData();
        (stock.canRerollCard, stock.canRerollConsume) = (false, false);
        return new() { stock = stock };
    }

    protected override void Show() => Screens.OpenShop(this, Offer.stock!);
}
