using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Requests of the services to the screens. Each callback runs exactly once, or never if the player declines.</summary>
public interface IServicePresenter
{
    /// <summary>Used in a game without screens.</summary>
    static readonly IServicePresenter Silent = new SilentServicePresenter();

    /// <summary>Set by the screens before the game starts.</summary>
    static IServicePresenter Current { get; set; } = Silent;

    /// <summary>Shows rewards that were already granted.</summary>
    /// <param name="items">The original items.</param>
    /// <param name="results">The results for heroes and converted shards.</param>
    void ShowRewards(IReadOnlyList<Item> items, IReadOnlyList<GachaResultData> results, Action? onClose = null);

    /// <summary>Asks the player to confirm. <param name="contentKey">An entry of the general texts.</param></summary>
    void Confirm(string contentKey, Action onConfirm);

    /// <summary>Shows that the price can't be paid, or offers more of what is missing.</summary>
    void HandleNotEnoughCurrency(Item cost);

    /// <summary>Opens the tree of one skill slot.</summary>
    void ShowSkillTree(SkillTreeData tree, ISkillTreeHandler handler, int skillPointAvailable, int idCharacter);

    /// <summary>Lets the player choose a tree for an empty slot.</summary>
    /// <param name="equippedRoots">The roots of the trees that the hero already has.</param>
    void ChooseSkillTree(ISelectSkillHandler handler, List<int> equippedRoots);

    /// <summary>Asks whether to pay this many diamonds to get the points back.</summary>
    void ConfirmSkillTreeReset(int cost, int pointsReturned, Action onConfirm);
}
