using System.Numerics;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>What the rules of a run ask of the player. Each callback runs exactly once.</summary>
public interface IRunView
{
    static readonly IRunView Unseen = new UnseenRunView();

    /// <summary>The screens set theirs before a run begins.</summary>
    static IRunView Current { get; set; } = Unseen;

    /// <summary>Somebody says a sentence out of the dialogues.</summary>
    void Tell(string dialogueKey, Action onFinish, params object?[] values);

    /// <summary>Lets the player put up to so many of these cards into the deck, or none.</summary>
    void PickCards(IReadOnlyList<CardInHandData> cards, int most, Action<IReadOnlyList<CardInHandData>> onPicked);

    /// <summary>A card flies into the deck.</summary>
    void FlyCard(CardInHandData card, Action? onArrived = null);

    /// <summary>A card flies into the deck from where it lay on the screen.</summary>
    void FlyCardFrom(Vector2 position, CardInHandData card);

    /// <summary>All skill slots are taken: which one shall the new skill replace? None for no slot.</summary>
    void ForgetSkill(int newSkill, Action<int?> onChosen);

    /// <summary>A treasure stands there until it is tapped.</summary>
    void ShowChest(TreasureContainer chest);

    void HideChest();

    /// <summary>Shows what a treasure holds. The player takes it through the container.</summary>
    /// <param name="isShowAnim">False when the player comes back from choosing a card.</param>
    void OpenTreasure(List<OpenRewardData> rewards, ITreasureContainer container, bool isShowAnim);

    /// <summary>Lets the player take one of these cards, or none.</summary>
    /// <param name="onBack">Goes back without a choice; not offered when there is none.</param>
    void ChooseCard(IReadOnlyList<Int2> cards, Action<Int2?> onChosen, Action? onBack);

    /// <summary>The hero bears other blessings, or can bear more.</summary>
    void RefreshGodPassives();

    /// <summary>Things that the run gave the player, who has them already.</summary>
    void ShowRewards(IReadOnlyList<Item> items, Action? onClose);

    /// <summary>The same, followed by things that are no <see cref="Item"/>, such as gems.</summary>
    void ShowTreasures(IReadOnlyList<Item> items, IReadOnlyList<OpenRewardData> treasures, Action onClose);

    /// <summary>Gems that the hero has given away.</summary>
    /// <param name="cards">Each has lost a gem; they are given as they were before.</param>
    /// <param name="gems">These came out of the bag.</param>
    void ShowGemsTaken(IReadOnlyList<CardInHandData> cards, IReadOnlyList<int> gems, Action onDone);

    /// <summary>Relics and quest items that the hero has found.</summary>
    void ShowFound(IReadOnlyList<WorldItemStack> items, Action? onClose);
}
