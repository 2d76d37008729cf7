using System.Numerics;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>What the rules of a run show to the player or ask. Each callback is called exactly once.</summary>
public interface IRunView
{
    static readonly IRunView Unseen = new UnseenRunView();

    /// <summary>Set by the screens before a run begins.</summary>
    static IRunView Current { get; set; } = Unseen;

    /// <summary>Shows a line from the dialogues.</summary>
    void ShowDialogue(string dialogueKey, Action onFinish, params object?[] values);

    /// <summary>Lets the player add up to that many of these cards to the deck, or none.</summary>
    void PickCards(IReadOnlyList<CardInHandData> cards, int most, Action<IReadOnlyList<CardInHandData>> onPicked);

    /// <summary>Shows a card flying into the deck.</summary>
    void FlyCard(CardInHandData card, Action? onArrived = null);

    /// <summary>Shows a card flying into the deck from a position on the screen.</summary>
    void FlyCardFrom(Vector2 position, CardInHandData card);

    /// <summary>Called when all skill slots are taken: asks which skill to replace. Null for none.</summary>
    void ForgetSkill(int newSkill, Action<int?> onChosen);

    /// <summary>Shows a closed chest that opens when tapped.</summary>
    void ShowChest(TreasureContainer chest);

    void HideChest();

    /// <summary>Shows the content of a treasure. The player takes it through the container.</summary>
    /// <param name="isShowAnim">False when the player returns from the choice of a card.</param>
    void OpenTreasure(List<OpenRewardData> rewards, ITreasureContainer container, bool isShowAnim);

    /// <summary>Lets the player take one of these cards, or none.</summary>
    /// <param name="onBack">Called when the player goes back without a choice. Without it, this isn't offered.</param>
    void ChooseCard(IReadOnlyList<Int2> cards, Action<Int2?> onChosen, Action? onBack);

    /// <summary>Called when the hero's god blessings or their limit have changed.</summary>
    void RefreshGodPassives();

    /// <summary>Shows items that were already given to the player.</summary>
    void ShowRewards(IReadOnlyList<Item> items, Action? onClose);

    /// <summary>Like <see cref="ShowRewards"/>, followed by rewards that are not an <see cref="Item"/>, such as gems.</summary>
    void ShowTreasures(IReadOnlyList<Item> items, IReadOnlyList<OpenRewardData> treasures, Action onClose);

    /// <summary>Shows gems that were taken from the hero.</summary>
    /// <param name="cards">Cards that lost their gem, in their state before.</param>
    /// <param name="gems">Gems that were not in a card.</param>
    void ShowGemsTaken(IReadOnlyList<CardInHandData> cards, IReadOnlyList<int> gems, Action onDone);

    /// <summary>Shows relics and quest items that the hero has received.</summary>
    void ShowFound(IReadOnlyList<WorldItemStack> items, Action? onClose);
}
