using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Items;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The content of a dungeon: banned classes, curses, enemies and loot.</summary>
sealed class DungeonRunInfoMapInfoState : Column
{
    public static readonly Vector2 RowSize = new(1140, 150);

    readonly ClassSigns classList = new(42);
    readonly DungeonCurses curseList = new(96);
    readonly EnemyInfoUIContainer enemyInfoUIContainer = new(920);
    readonly ItemList itemList = new(96) { isShowAmount = false }, _daily = new(96);
    readonly Tag _bonusDrop = new(size: 22, icon: MaterialIconKind.Gift) { Blocks = true };
    readonly LinkKeywordTooltipTrigger _bonus = LinkKeywordTooltipTrigger.OpeningBelow();
    readonly TitledRow _classes, _curses;

    public DungeonRunInfoMapInfoState()
    {
        _bonusDrop.Add(_bonus);
        Add(_classes = new(RowSize, "dungeon_banned_classes", "dungeon_no_banned_class", classList));
        Add(_curses = new(RowSize, "curses", "dungeon_no_curse", curseList));
        Add(new TitledRow(RowSize, "dungeon_enemies", null, enemyInfoUIContainer), new TitledRow(RowSize, "dungeon_loot", null, _daily, itemList, _bonusDrop));
    }

    public void Init(DungeonModeRun run)
    {
        var (tier, map) = DungeonRuns.RecordsOf(run);
        var (banned, curses) = (DungeonRuns.BannedClassesOf(run), DungeonGenerator.GetCurseIndices(tier, map, run.mapConfigData.seed));
        (_classes.IsEmpty, _curses.IsEmpty) = (banned.Count == 0, curses.Count == 0);
        classList.Init(banned);
        curseList.Init(curses);
        enemyInfoUIContainer.InitWithEnemyCharacterIndices(GetEnemies(run.mapConfigData));
        List<Item> daily = run.hasDailyTierClearingReward ? ConfigController.DungeonConfig.DailyTierClearing.rewards : [];
        _daily.Init(daily).On = daily.Count > 0;
        itemList.Init([.. tier.GetTierWinRewardItems().Where(kind => !daily.Exists(item => (item.itemType, item.id) == (kind.itemType, kind.id)))]);
        _bonusDrop.Text = Texts.General("dungeon_bonus_drop");
        _bonus.InitData(TooltipData.Plain(_bonusDrop.Text, Texts.General("x2_bonus_reward_des", Texts.Adventure(map.nameLocalizedKey))));
    }

    static List<(EnemyTier, int)> GetEnemies(DungeonMapConfigData setup)
    {
        var monsters = ConfigController.DungeonConfig.MonsterCollection.GetRecordByKeySearch(setup.monsterCollectionId)!;
        return
        [
            (EnemyTier.Boss, MonsterGenerator.DungeonMonster.Id.FromCompositeId(setup.bossMonsterId).characterId),
            .. monsters.eliteMonsterCollection.Select(elite => (EnemyTier.EliteMonster, elite.id)),
            .. monsters.normalMonsterCollection.Select(monster => (EnemyTier.Monster, monster.id)),
        ];
    }
}
