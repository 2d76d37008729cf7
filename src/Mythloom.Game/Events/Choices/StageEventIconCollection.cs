using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>How an event is displayed in the choice of a stage. Some events only show their group until the player enters them.</summary>
public static partial class StageEventIconCollection
{
    static readonly Dictionary<StageEventType, StageEventType[]> Hidden = new()
    {
        [StageEventType.Blessing] =
        [
            StageEventType.LuckyGodBlessing, StageEventType.Treasure, StageEventType.CleansingFountain, StageEventType.CorruptedTreasure,
            StageEventType.CorruptedCleansingFountain, StageEventType.CursedCommotion, StageEventType.MirrorOfEchoes, StageEventType.LuckyGodBlessingStory,
        ],
        [StageEventType.MysteryMist] =
        [
            StageEventType.Gambler, StageEventType.BloodyGoblet, StageEventType.BlessingOfKnowledge, StageEventType.CelestialCrossroads,
            StageEventType.BlazingPact, StageEventType.SacredExchange, StageEventType.DeathDoor, StageEventType.WishingWell,
        ],
        [StageEventType.DangerousZone] =
        [
            StageEventType.Trap, StageEventType.SecretLibrary, StageEventType.ForgottenLake, StageEventType.HiddenSpring, StageEventType.AbandonedForge,
            StageEventType.Ambushed,
        ],
    };

    /// <summary>The events from which one is drawn when a map asks for a group. Fewer than those displayed as that group.</summary>
    static readonly Dictionary<StageEventType, StageEventType[]> Given = new()
    {
        [StageEventType.Blessing] = [StageEventType.LuckyGodBlessing, StageEventType.Treasure, StageEventType.CleansingFountain],
        [StageEventType.MysteryMist] = [StageEventType.Gambler, StageEventType.BloodyGoblet],
        [StageEventType.DangerousZone] = [StageEventType.Trap, StageEventType.SecretLibrary],
    };

    /// <summary>The type that is displayed for an event.</summary>
    /// <param name="isShowVisualGroup">Whether to hide the event behind its group.</param>
    public static StageEventType GetGroupType(StageEventType type, bool isShowVisualGroup)
    {
        if (isShowVisualGroup) return Hidden.FirstOrDefault(group => group.Value.Contains(type)) is { Value: not null } found ? found.Key : type;
        return type switch
        {
            StageEventType.CampfireStory => StageEventType.Campfire,
            StageEventType.LuckyGodBlessingStory => StageEventType.LuckyGodBlessing,
            StageEventType.TrapStory => StageEventType.Trap,
            StageEventType.CleansingFountainStory => StageEventType.CleansingFountain,
            StageEventType.BlessingOfKnowledgeStory => StageEventType.BlessingOfKnowledge,
            _ => type,
        };
    }

    public static bool IsGroupEvent(StageEventType type) => type >= StageEventType.Blessing;

    /// <summary>Draws one of a group's events; returns any other type unchanged.</summary>
    public static StageEventType GetTypeFromGroup(StageEventType type) =>
        Given.TryGetValue(type, out var events) ? UtilitiesFunction.GetRandomElementOfArray(events) : type;

    public static (StageEventType Type, StageEventIconData Data) GetSpriteSet(StageEventType type, bool isShowVisualGroup)
    {
        var shown = GetGroupType(type, isShowVisualGroup);
        // The story version of an event uses the pictures and texts of the normal one.
        return (shown, new(WordStart().Replace($"{GetGroupType(shown, isShowVisualGroup: false)}", "_$0").ToLowerInvariant()));
    }

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex WordStart();
}

/// <summary>Pictures and words of an event.</summary>
/// <param name="keyLocalize">The keys of its title and description are this name with "_title" and "_des" appended.</param>
public readonly record struct StageEventIconData(string keyLocalize)
{
    public Artwork? icon => ResourceLoader.instance.GetEventIcon(keyLocalize);

    /// <summary>The large picture.</summary>
    public Artwork? contentTexture => ResourceLoader.instance.GetEventIconAvatar(keyLocalize);
}
