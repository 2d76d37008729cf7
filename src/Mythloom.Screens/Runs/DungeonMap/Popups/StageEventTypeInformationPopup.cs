using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.DungeonMap;

/// <summary>Explains the symbols of the dungeon map.</summary>
public sealed class StageEventTypeInformationPopup : InnerPopup
{
    const int Rows = 5;
    const float ColumnWidth = 720, RowHeight = 156, TextLeft = 130;

    static readonly StageEventType[] showVisualGroupTypes =
    [
        StageEventType.BossMonster, StageEventType.EliteMonster, StageEventType.Monster, StageEventType.Campfire, StageEventType.Merchant,
        StageEventType.TreeOfSouls, StageEventType.BlackSmith, StageEventType.Blessing, StageEventType.MysteryMist, StageEventType.DangerousZone,
    ];

    public StageEventTypeInformationPopup() : base(new(2 * ColumnWidth + 100, Rows * RowHeight + 110), "dungeon_room_guide")
    {
        foreach (var (index, type) in showVisualGroupTypes.Index())
            Panel.Add(Entry(type)).Place = new(60 + index / Rows * ColumnWidth, -72 - index % Rows * RowHeight);
    }

    public void Show() => Open();

    static Node Entry(StageEventType type)
    {
        string key = StageEventIconCollection.GetSpriteSet(type, false).Data.keyLocalize;
        string description = type.ToEnemyTier() is null ? "_des_long" : "_des";
        const float width = ColumnWidth - TextLeft - Space.Huge;
        return new Node { Anchor = Anchor.TopLeft, Size = new(ColumnWidth, RowHeight) }.With(
            new RoomLantern(type, 96) { Anchor = Anchor.Left, Place = new(6, 8) },
            new LocalLabel(Theme.Type.Carved(30), new(GameConfig.GENERAL_LOCALIZE_TABLE, key + "_title"))
            {
                Anchor = Anchor.TopLeft, Place = new(TextLeft, -14), Size = new(width, 40), Wraps = false, AutoSize = (20, 30),
            },
            new LocalLabel(Theme.Type.Body, new(GameConfig.GENERAL_LOCALIZE_TABLE, key + description))
            {
                Anchor = Anchor.TopLeft, Place = new(TextLeft, -56), Size = new(width, 92), AutoSize = (Theme.Type.Smallest, Theme.Type.Body.Size),
            });
    }
}
