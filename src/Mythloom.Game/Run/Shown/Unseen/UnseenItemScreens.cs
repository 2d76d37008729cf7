using System.Numerics;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Replaces the item screens when there is no screen: takes the first offer, and leaves a shop at once.</summary>
public class UnseenItemScreens : IItemScreens
{
    public virtual void ChooseCard(IReadOnlyList<CardInHandData> cards, ICardRewardManager source) =>
        CardRewards.AddChosen(cards.Take(source.MaxCardSelect), source);

    public virtual void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager) =>
        IDialogueUI.Unseen.ChooseSkill(offer, manager);

    public virtual void ChooseGod(List<int> gods, IGodBlessHandler handler)
    {
        if (!handler.IsSelectForm)
        {
            IDialogueUI.Unseen.ChooseGodPassive(gods, handler);
            return;
        }
        handler.OnSelectedPassive(gods[0]);
        handler.OnFinishedSelect();
    }

    public virtual void ChooseTreasure(List<OpenRewardData> offer, ITreasureContainer container) => container.OnSelectReward(offer, [Vector2.Zero], 0);

    public virtual void OpenShop(IMerchantShopManager manager, MerchantEventData stock) => manager.OnLeave(stock);

    public virtual void Close(Action? callback) => callback?.Invoke();
}
