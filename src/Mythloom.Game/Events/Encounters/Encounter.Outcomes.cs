using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

// Outcomes that several events share.
public abstract partial class Encounter
{
    /// <summary>Changes the event's record and stores it.</summary>
    protected static void Store(Action<StageEventDataPlayer> change)
    {
        var record = Saved;
        change(record);
        DataAPIController.SetData(record, DataPath.STAGE_EVENT_DATA_PLAYER);
    }

    /// <summary>Picks up to that many different entries at random.</summary>
    protected static List<T> Draw<T>(IEnumerable<T> entries, int count) => [.. entries.OrderBy(_ => Chance.Value).Take(count)];

    /// <summary>Whether the item works in this mode and the hero has room for it.</summary>
    protected static bool CanBeFound(UsableConsumableItemType kind) => UsableConsumableItem.WorksInThisMode(kind) && WorldInformation.HasRoomFor(kind);

    /// <summary>Adds curses to the deck without waiting for their animation.</summary>
    protected static void AddCurses(IEnumerable<Int2> curses) => WorldActionSteps.AddCards([.. curses.Select(id => new CardInHandData(id))], static () => { });

    /// <summary>In the endless mode, counts consecutive wins for the quests.</summary>
    protected static void CountStreak(KeyEvent key, bool isWin)
    {
        if (GameManager.CurrentGameMode != GameMode.Endless) return;
        int streak = isWin ? KeyEventFlags.GetCount(key) + 1 : 0;
        KeyEventFlags.SetCount(key, streak);
        QuestnAchievementController.instance.Register(key, streak);
    }

    /// <summary>Ends the event with usable items. Shows the player only as many as the bag had room for.</summary>
    protected void EndWithGift(Item gift)
    {
        var gained = PutIntoBag(gift);
        ForgetProgress();
        if (gained.amount > 0) IRunView.Current.ShowRewards([gained], InThisRun(End));
        else End();
    }

    /// <summary>Gives usable items, and tells the player if the bag has no room for all of them. Returns what it had room for.</summary>
    internal static Item PutIntoBag(Item gift)
    {
        var type = (UsableConsumableItemType)gift.id;
        int before = WorldInformation.GetStackUsableItem(type, false);
        int gained = WorldInformation.ChangeConsumableItem(type, gift.amount, false) - before;
        if (gained < gift.amount) FlashNoti.OnShow(GameConfig.DIALOGUE_LOCALIZE_TABLE, "gift_no_room");
        return Item.Consumable(type, gained);
    }

    /// <summary>Ends the event with a relic.</summary>
    protected void EndWithRelic(string key, int amount)
    {
        var found = WorldInformation.AddWorldItem([new(key, amount)]);
        WorldInformation.SaveIfDirty();
        ForgetProgress();
        if (found.Count > 0) IRunView.Current.ShowFound(found, InThisRun(End));
        else End();
    }

    /// <summary>Starts a battle against an elite without a reward of its own. Call it when the dialogue is closed.</summary>
    protected void FightElite(int monster, bool isHeroFirst = true)
    {
        EventBattle.Prepare(() => MonsterGenerator.CreateNewMonster(EnemyTier.EliteMonster, monster, isHasTreasure: false, selfTurn: isHeroFirst));
        Fight();
    }

    /// <summary>Starts a battle from the table of fixed battles. Call it when the dialogue is closed.</summary>
    protected void FightFixedBattle(int id)
    {
        var battle = ConfigController.ConfigFixedBattleEvent.GetRecordByKeySearch(id)!;
        if (battle.bgBattle.Length > 0) MapDataController.instance.SetMapBG(battle.bgBattle, false);
        EventBattle.Prepare(() => MonsterGenerator.CreateNewMonster(battle));
        Fight();
    }
}
