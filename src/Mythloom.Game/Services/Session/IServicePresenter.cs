using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// What the services ask of the screens. Each callback runs exactly once, or never when the player declines.
/// </summary>
public interface IServicePresenter
{
    /// <summary>For a game without screens.</summary>
    static readonly IServicePresenter Silent = new SilentServicePresenter();

    /// <summary>The screens set theirs before the game starts.</summary>
    static IServicePresenter Current { get; set; } = Silent;

    /// <summary>Shows what the player got, which is granted already.</summary>
    /// <param name="items">As they were on offer.</param>
    /// <param name="results">For heroes and converted shards, what became of them.</param>
    void ShowRewards(IReadOnlyList<Item> items, IReadOnlyList<GachaResultData> results, Action? onClose = null);

    /// <summary>Asks whether to go on.</summary>
    /// <param name="contentKey">An entry of the general texts.</param>
    void Confirm(string contentKey, Action onConfirm);

    /// <summary>Says that the price can't be paid, or offers more of what is missing.</summary>
    void HandleNotEnoughCurrency(Item cost);

    /// <summary>Opens the tree of one skill slot.</summary>
    void ShowSkillTree(SkillTreeData tree, ISkillTreeHandler handler, int skillPointAvailable, int idCharacter);

    /// <summary>Lets the player choose a tree for an empty slot.</summary>
    /// <param name="equippedRoots">Those that the hero has already.</param>
    void ChooseSkillTree(ISelectSkillHandler handler, List<int> equippedRoots);

    /// <summary>Asks whether to pay so many diamonds for getting the points back.</summary>
    void ConfirmSkillTreeReset(int cost, int pointsReturned, Action onConfirm);
}
