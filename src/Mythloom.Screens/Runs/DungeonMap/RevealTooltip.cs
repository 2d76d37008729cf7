using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>An icon next to a revealed room with its monster or event.</summary>
public sealed class RevealTooltip : Node
{
    const float Radius = 40;

    readonly Dungeon.Room _room;
    readonly Portrait _content;
    readonly Icon _unrevealed = new(MaterialIconKind.EyeOff, Radius, Colour.Muted);

    public RevealTooltip(Dungeon.Room room)
    {
        _room = room;
        Blocks = false;
        On = false;
        Add(_content = new(Radius), _unrevealed);
    }

    /// <summary>Only for rooms ahead whose icon does not already say everything.</summary>
    public static bool ShouldReveal(Dungeon.Room room) => room is { isReveal: true, state: Dungeon.Room.State.Next or Dungeon.Room.State.Far }
        && (room.EventType is StageEventType.Monster or StageEventType.EliteMonster || Room.KindOf(room) != room.EventType);

    public void TryReveal()
    {
        if (!(On = ShouldReveal(_room))) return;
        (_content.On, _unrevealed.On) = (DungeonGameplayMode.IS_REVEAL, !DungeonGameplayMode.IS_REVEAL);
        var picture = Room.KindOf(_room) == _room.EventType
            ? ResourceLoader.instance.GetIconCharacter(Room.CharacterOf(_room))
            : StageEventIconCollection.GetSpriteSet(_room.EventType, false).Data.contentTexture;
        _content.Picture = picture is PropPicture prop ? prop.CloseUp : picture;
    }
}
