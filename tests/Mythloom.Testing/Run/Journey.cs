using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Run;

/// <summary>A run between two battles, without a screen.</summary>
public sealed class Journey : UnseenRunView, IDisposable
{
    readonly SavedGame _game = new();
    readonly SmallTables _tables = new();

    public Journey(int hero = 17, int stage = 1)
    {
        DataPath.SetupModePath("adventureData");
        AdventureData run = new()
        {
            stage = stage,
            currentAdventClass = [101, 0, 0],
            characterInfo = new() { id = hero },
            combatData = new() { dataEnemyInCombat = new() { monsterTier = EnemyTier.Monster } },
        };
        DataAPIController.SetData(run, DataPath.RunRoot);
        IRunView.Current = this;
        Load();
    }

    public WorldInformation World { get; private set; } = null!;

    /// <summary>Everything that the player was asked or shown, in order.</summary>
    public List<string> Seen { get; } = [];

    /// <summary>Simulates closing and reopening the game.</summary>
    public void Load()
    {
        World?.Dispose();
        World = WorldInformation.General(DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA),
            DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID));
    }

    public static int Money(CurrencyType type) => DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, type);

    public static List<CardInHandData> Deck => DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER);

    public void Dispose()
    {
        IRunView.Current = IRunView.Unseen;
        World.Dispose();
        GameManager.CurrentGameMode = GameMode.None;
        _game.Dispose();
        _tables.Dispose();
    }

    public override void ShowDialogue(string dialogueKey, Action onFinish, params object?[] values)
    {
        Seen.Add(dialogueKey);
        onFinish();
    }

    public override void ShowRewards(IReadOnlyList<Item> items, Action? onClose)
    {
        Seen.AddRange(items.Select(item => $"{(UsableConsumableItemType)item.id} {item.amount}"));
        onClose?.Invoke();
    }

    public override void ChooseCard(IReadOnlyList<Int2> cards, Action<Int2?> onChosen, Action? onBack)
    {
        Seen.Add($"{cards.Count} cards");
        onChosen(cards[0]);
    }
}
