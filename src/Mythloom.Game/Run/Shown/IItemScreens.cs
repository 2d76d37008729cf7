using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Full-screen choices that usable items open. The run's current view and dialogue are hidden meanwhile and restored afterwards.</summary>
public interface IItemScreens
{
    static readonly IItemScreens Unseen = new UnseenItemScreens();

    /// <summary>Set by the screens before a run begins.</summary>
    static IItemScreens Current { get; set; } = Unseen;

    void ChooseCard(IReadOnlyList<CardInHandData> cards, ICardRewardManager source);

    void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager);

    /// <summary>Offers the passives of these heroes or, if the handler says so, their forms.</summary>
    void ChooseGod(List<int> gods, IGodBlessHandler handler);

    void ChooseTreasure(List<OpenRewardData> offer, ITreasureContainer container);

    void OpenShop(IMerchantShopManager manager, MerchantEventData stock);

    /// <param name="callback">Called when the run is visible again.</param>
    void Close(Action? callback);
}
