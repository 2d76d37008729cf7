using Mythloom.Screens.LimitedEvents;

namespace Mythloom.Spare;

// The rune tabs of events that are currently not running.

public sealed class JapanEventContainer(EventScene scene) : AztecEventContainer(EventType.RaCharacter, RuneStyle.Japan, scene);

public sealed class DozuEventContainer(EventType eventType, EventScene scene) : AztecEventContainer(eventType, RuneStyle.Dozu, scene);

public sealed class DungeonEventContainer(EventScene scene) : AztecEventContainer(EventType.RaCharacter, RuneStyle.Dungeon, scene);
