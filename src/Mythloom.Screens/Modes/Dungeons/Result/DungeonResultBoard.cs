using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The dungeon part of a result: boss, rewards, curses and the deck that was used.</summary>
sealed class DungeonResultBoard : Panel
{
    const float CardSide = 88;

    static readonly Vector2 RowSize = new(1060, 140);

    readonly CharacterInfoUIElement bossIcon = new(128) { Anchor = Anchor.TopLeft, Place = new(44, -24) };
    readonly Seal _fallen = new(24, SealKind.Done) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-Space.Large) };
    readonly Label mapNameLocalizer = new(Theme.Type.Carved(42))
    {
        Anchor = Anchor.TopLeft, Place = new(196, -34), Size = new(640, 58), Align = Anchor.Left, Wraps = false, AutoSize = (Theme.Type.Smallest, 42),
    };
    readonly Label bossStatusText = new(Theme.Type.Strong with { Size = 24 }) { Anchor = Anchor.TopLeft, Place = new(196, -98), Wraps = false };
    readonly Node _way = new() { Anchor = Anchor.TopLeft, Place = new(196, -144), Size = new(900, 32) };
    readonly Tag firstAttemptObject = new(size: 22, icon: MaterialIconKind.StarShooting) { Anchor = Anchor.TopRight, Place = new(-44, -66) };
    readonly ItemList itemList = new(100);
    readonly DungeonCurses curseList = new(80);
    readonly ScrollGrid<CircleCard> cardList;
    readonly TitledRow _items, _curses;
    IReadOnlyList<CardCollectionData> _cards = [];

    public DungeonResultBoard()
    {
        Size = new(1140, 700);
        cardList = new(new(CardSide), static () => new(CardSide), (cell, i) => cell.Init(_cards[i])) { Size = new(816, 236), Spacing = new(Space.Medium) };
        Add(bossIcon.With(_fallen), mapNameLocalizer, bossStatusText, firstAttemptObject, _way, new Column { Anchor = Anchor.Bottom, Place = new(0, 20) }.With(
            _items = new(RowSize with { Y = 122 }, "rewards", "dungeon_no_reward", itemList),
            _curses = new(RowSize with { Y = 116 }, "curses", "dungeon_no_curse", curseList),
            new TitledRow(RowSize with { Y = 252 }, "deck_title", null, cardList)));
    }

    public void Init(DungeonResult result)
    {
        bool isWon = result.gameResult == GameEndResult.Win;
        bossIcon.Init(result.bossMonsterId, EnemyTier.Boss);
        bossIcon.Clicked = () => ShowBoss(result);
        mapNameLocalizer.Text = Texts.General("dungeon_name_and_tier", Texts.Adventure(result.mapNameLocalizedKey), NumberUtility.IntToRoman(result.tier));
        bossStatusText.Text = Texts.General(isWon ? "defeated" : "undefeated", CharacterNameLocalizer.GetCharacterNameLocalized(bossIcon.idCharacter));
        (bossStatusText.Colour, _fallen.On) = (isWon ? Colour.Good : Colour.Muted, isWon);
        (firstAttemptObject.On, firstAttemptObject.Text) = (isWon && result.attemptQuantity == 1, Texts.General("dungeon_first_attempt"));
        _way.On = result.RoomsReached > 0;
        _way.DestroyChildren();
        _way.Add(new Bar(Colour.Flame, result.RoomCount)
        {
            Fill = true, Value = (float)result.RoomsReached / result.RoomCount,
            Text = Texts.General("dungeon_rooms_reached", result.RoomsReached, result.RoomCount),
        });
        List<Item> items = [.. result.winRewards.Items];
        foreach (var item in result.dailyTierClearingRewards.Items) items.AddOrMergeAmount(item);
        _items.IsEmpty = items.Count == 0;
        _curses.IsEmpty = result.curseIndices.Count == 0;
        _cards = result.cardCollections;
        itemList.Init(items);
        curseList.Init(result.curseIndices);
        cardList.Show(_cards.Count);
    }

    /// <summary>Uses the boss's stats in the last room of this tier, because its character record has none.</summary>
    static void ShowBoss(DungeonResult result)
    {
        var tier = ConfigController.DungeonConfig.Tier.GetRecordByKeySearch(result.tier)!;
        int level = BaseGameplayMode.LevelAt(tier.layout.depthQuantity - 1, GameConfig.instance.StageToLevelUp);
        TooltipSystem.HideOpen();
        PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfMonster(result.BossId, EnemyTier.Boss, level, tier.monsterEnhanceLevel + 1));
    }
}
