using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>For a game without screens: shows nothing and accepts everything immediately.</summary>
public class SilentServicePresenter : IServicePresenter
{
    public virtual void ShowRewards(IReadOnlyList<Item> items, IReadOnlyList<GachaResultData> results, Action? onClose) => onClose?.Invoke();

    public void Confirm(string contentKey, Action onConfirm) => onConfirm();

    public void HandleNotEnoughCurrency(Item cost) { }

    public void ShowSkillTree(SkillTreeData tree, ISkillTreeHandler handler, int skillPointAvailable, int idCharacter) { }

    public void ChooseSkillTree(ISelectSkillHandler handler, List<int> equippedRoots) { }

    public void ConfirmSkillTreeReset(int cost, int pointsReturned, Action onConfirm) => onConfirm();
}
