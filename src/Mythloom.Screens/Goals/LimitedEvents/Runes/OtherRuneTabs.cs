namespace Mythloom.Screens.LimitedEvents;

// The rune tabs of peoples whose events do not run now.

public sealed class JapanEventContainer(EventScene scene) : AztecEventContainer(EventType.RaCharacter, RuneStyle.Japan, scene);

public sealed class DozuEventContainer(EventType eventType, EventScene scene) : AztecEventContainer(eventType, RuneStyle.Dozu, scene);

public sealed class DungeonEventContainer(EventScene scene) : AztecEventContainer(EventType.RaCharacter, RuneStyle.Dungeon, scene);
