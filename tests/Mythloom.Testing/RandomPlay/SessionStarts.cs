using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Run;
using Mythloom.Tests.Save;
using Mythloom.Tests.Screens;

namespace Mythloom.Tests.RandomPlay;

public static class SessionStarts
{
    extension(SessionStart start)
    {
        public bool IsInRun =>
            start is SessionStart.Campaign or SessionStart.Endless or SessionStart.Dungeon or SessionStart.EndlessGate or SessionStart.Losing;
    }

    static IEnumerable<UsableConsumableItemType> Supplies => Enum.GetValues<UsableConsumableItemType>().Where(static type => type > 0);

    /// <summary>Goes from the title screen of a new game to the place where random play starts.</summary>
    public static void Begin(this StartedGame game, SessionStart start, SeededRandom random)
    {
        if (start == SessionStart.NewSave) return;
        if (start == SessionStart.EarlierBuild) game.TakeGrownSave();
        game.EnterHome();
        if (start == SessionStart.EarlierBuild) return;
        Grow(game, wealth: start == SessionStart.Poor ? 2 : 100);
        if (start is SessionStart.Veteran or SessionStart.Refused) game.Command("enhance-max-all", "dungeon.unlocktier.set 8");
        if (start == SessionStart.Refused) Refusals.Prepare();
        if (!start.IsInRun) return;

        game.SkipAnnouncements();
        var heroes = DataAPIController.GetData<PlayerInventoryData>(DataPath.PLAYER_INVENTORY).heroDatas.Values.ToList();
        int hero = heroes[random.Next(heroes.Count)].id;
        if (start == SessionStart.Campaign) game.BeginRun(random.Next(2, 6), hero);
        else if (start == SessionStart.Losing)
            game.BeginRun(random.Next(2, 6), hero, static () => DataAPIController.SetData(1f, DataPath.CURRENT_HP_DATA_CHARACTER));
        else if (start == SessionStart.Dungeon)
            game.ResumeDungeon(DungeonOnScreen.CreateAttempt(map: random.Next(1, 4), tier: random.Next(1, 4), walked: random.Next(2) * 6));
        else new EndlessPointerPlayer(game).Begin(random.Next(1, 10), hero);
        if (random.Next(2) == 0) LearnSkills(random);
        if (start == SessionStart.Dungeon)
        {
            // This item offers one more skill during the run.
            WorldInformation.ChangeConsumableItem(UsableConsumableItemType.SkillTome, 1, isFromCarryInventory: false);
            WorldInformation.TryActiveItem(UsableConsumableItemType.SkillTome, false);
        }
        foreach (var type in Supplies.Where(_ => random.Next(3) == 0)) WorldInformation.ChangeConsumableItem(type, 1, isFromCarryInventory: false);
        if (start != SessionStart.EndlessGate) return;

        game.Stage.Run(2);
        game.Stage.ClosePopups();
        new EndlessPointerPlayer(game).Hands.PlayUntil(static () => RunScene.Current is { IsSettled: true, Views.currentView: StageEventView });
        EndlessPointerPlayer.EnterGate();
    }

    /// <summary>Fills every skill slot, so that learning another skill asks which one to replace.</summary>
    static void LearnSkills(SeededRandom random)
    {
        const int HeroSkills = 70_000;
        int[] skills = [.. ConfigController.ConfigAdditionalSkill.Records.Select(static row => row.id).Where(static id => id < HeroSkills)];
        while (DataAdventureAPI.IsAnySkillSlotAvailable(out int slot)) DataAdventureAPI.SwapSkill(slot, skills[random.Next(skills.Length)]);
    }

    /// <summary>Unlocks every mode.</summary>
    /// <param name="wealth">Scales everything that the player owns. With a low value, things soon run out.</param>
    static void Grow(StartedGame game, int wealth)
    {
        game.Command("unlock-map 2", "unlock-map 3", "unlock-map 4", "unlock-map 5", "unlock-endless", "enhance-all-character", "unlock.dungeon");
        game.Command("challenge.unlock-all", "add-all-card 2", $"inventory.add-all-class {wealth * 5}", $"inventory.add-shard-all {wealth * 5}");
        DataInventoryAPI.AddItems([
            Item.Currency(CurrencyType.Gold, wealth * 2000), Item.Currency(CurrencyType.Diamonds, wealth * 300),
            Item.Currency(CurrencyType.Energy, wealth * 10),
            Item.Currency(CurrencyType.PhoenixFeather, wealth * 5), Item.Currency(CurrencyType.MysteriousCoin, wealth * 50),
            Item.Currency(CurrencyType.Mileage, wealth * 50), Item.Currency(CurrencyType.CardSpirit, wealth * 50),
            Item.Currency(CurrencyType.EnergyStone, wealth), Item.Currency(CurrencyType.PremiumSummonTicket, wealth),
            .. DataInventoryAPI.GetDungeonKeyItems().Select(key => Item.DungeonKey(key.id, wealth)),
            .. Supplies.Select(type => Item.Consumable(type, 1 + wealth / 20)),
        ]);
    }
}
