using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

/// <summary>Commands that change the run or its battle. The rules do not check their arguments, so the commands do.</summary>
public sealed partial class DebugController
{
    [Command("add-skill")]
    public static void AddSkill(int index, int id)
    {
        RequireRun();
        Known.Require(ConfigController.ConfigAdditionalSkill.HasRecord(id), $"skill {id}");
        DataAdventureAPI.SwapSkill(index, id);
    }

    [Command("view.dungeon.lobby")]
    public static void GotoDungeonLobbyView()
    {
        UnlockDungeon();
        ViewController.instance.OnSwitchView(ViewIndex.DungeonLobbyView);
    }

    [Command("dungeon.run.start")]
    public static void StartDungeon(int characterId, int saveIndex)
    {
        StartRunParam param = new(characterId, saveIndex);
        if (BaseGameplayMode.instance is { Alive: true }) throw new InvalidOperationException("Leave the run first.");
        if (DungeonRuns.CheckStart(param) is not DungeonRefusal.None and var refusal) throw new ArgumentException($"The dungeon cannot be entered: {refusal}.");
        ViewController.instance.OnSwitchView(ViewIndex.EmptyView, () => GameManager.StartDungeonMode(param));
    }

    [Command("dungeon.run.complete")]
    static void CompleteDungeon(GameEndResult gameEndResult)
    {
        var mode = RequiredDungeon;
        if (gameEndResult == GameEndResult.Lose) mode.OnAbandon();
        else if (gameEndResult == GameEndResult.Retreat) mode.OnRetreat();
        else mode.OnWin();
    }

    [Command("dungeon.map.show")]
    static void ShowDungeonMap() => RequiredDungeon.OnShowPreviewMapButtonClicked();

    static DungeonGameplayMode RequiredDungeon =>
        BaseGameplayMode.instance is DungeonGameplayMode { Alive: true } mode ? mode : throw new InvalidOperationException("There is no dungeon run.");

    [Command("run.add-currency")]
    static int AddRunCurrency(CurrencyType type, int amount)
    {
        RequireRun();
        return DataAdventureAPI.ChangeCurrency(type, amount);
    }

    [Command("world.add-item")]
    static void AddRunItem(Item item)
    {
        RequireRun();
        DataAdventureAPI.AddItem(Known.Item(item.itemType, item.id, item.amount));
    }

    [Command("world.add-world-item")]
    static void AddWorldItem(string key, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(amount);
        Known.Require(ConfigController.ConfigWorldItem.HasRecord(key), $"relic {key}");
        WorldInformation.AddWorldItem(key, amount);
        WorldInformation.SaveWorldItemIfDirty();
    }

    [Command("world.swap-form")]
    static void SwapForm(int form)
    {
        RequireRun();
        Known.Require(ConfigController.ConfigCharacter.HasRecord(form), $"form {form}");
        DataAdventureAPI.OnSwapGodForm(form);
    }

    [Command("add-card-by-id")]
    static void AddCardToHand(int x, int y, int gemID)
    {
        Known.Card(new(x, y), gemID);
        RequiredBattle.playerUnit.AddCardNonTransform(x, y, gemID);
    }

    [Command("add-card")]
    static void AddCardToPile(int x, int y, int gemID, DeckIndex deckIndex, int time)
    {
        Known.Card(new(x, y), gemID);
        RequiredBattle.playerUnit.AddCard(x, y, gemID, deckIndex, time);
    }

    static void RequireRun()
    {
        if (WorldInformation.instance is null) throw new InvalidOperationException("No run is in progress.");
    }
}
