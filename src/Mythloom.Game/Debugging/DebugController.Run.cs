using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

/// <summary>Commands that put something into the run or its battle. The rules trust their callers, so the arguments are checked here.</summary>
public sealed partial class DebugController
{
    [Command("add-skill")]
    public static void AddSkill(int index, int id)
    {
        RequireRun();
        Known.Require(ConfigController.ConfigAdditionalSkill.HasRecord(id), $"skill {id}");
        DataAdventureAPI.SwapSkill(index, id);
    }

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
