using System.Numerics;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Replaces the run's view when there is no screen: answers every question at once with the first option.</summary>
public class UnseenRunView : IRunView
{
    public virtual void ShowDialogue(string dialogueKey, Action onFinish, params object?[] values) => onFinish();

    public virtual void PickCards(IReadOnlyList<CardInHandData> cards, int most, Action<IReadOnlyList<CardInHandData>> onPicked) =>
        onPicked([.. cards.Take(most)]);

    public virtual void FlyCard(CardInHandData card, Action? onArrived = null) => onArrived?.Invoke();

    public virtual void FlyCardFrom(Vector2 position, CardInHandData card) { }

    public virtual void ForgetSkill(int newSkill, Action<int?> onChosen) => onChosen(null);

    public virtual void ShowChest(TreasureContainer chest) => chest.OnCollect();

    public virtual void HideChest() { }

    public virtual void OpenTreasure(List<OpenRewardData> rewards, ITreasureContainer container, bool isShowAnim) =>
        container.OnSelectReward(rewards, [.. rewards.Select(_ => default(Vector2))], 0);

    public virtual void ChooseCard(IReadOnlyList<Int2> cards, Action<Int2?> onChosen, Action? onBack) => onChosen(cards.Count > 0 ? cards[0] : null);

    public virtual void RefreshGodPassives() { }

    public virtual void ShowRewards(IReadOnlyList<Item> items, Action? onClose) => IServicePresenter.Current.ShowRewards(items, [], onClose);

    public virtual void ShowTreasures(IReadOnlyList<Item> items, IReadOnlyList<OpenRewardData> treasures, Action onClose) => ShowRewards(items, onClose);

    public virtual void ShowGemsTaken(IReadOnlyList<CardInHandData> cards, IReadOnlyList<int> gems, Action onDone) => onDone();

    public virtual void ShowFound(IReadOnlyList<WorldItemStack> items, Action? onClose) => onClose?.Invoke();
}
