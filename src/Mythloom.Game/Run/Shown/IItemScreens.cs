using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>The full-screen pickers that usable items open. The run's view and dialogue are set aside meanwhile, and come back unchanged.</summary>
public interface IItemScreens
{
    static readonly IItemScreens Unseen = new UnseenItemScreens();

    /// <summary>The screens set theirs before a run begins.</summary>
    static IItemScreens Current { get; set; } = Unseen;

    void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager);

    /// <summary>Offers the passives of these heroes or, if the handler says so, their forms.</summary>
    void ChooseGod(List<int> gods, IGodBlessHandler handler);

    void ChooseTreasure(List<OpenRewardData> offer, ITreasureContainer container);

    void OpenShop(IMerchantShopManager manager, MerchantEventData stock);

    /// <param name="callback">The run is seen again.</param>
    void Close(Action? callback);
}
