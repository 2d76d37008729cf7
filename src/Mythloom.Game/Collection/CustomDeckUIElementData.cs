using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Collection;

/// <summary>One entry of a deck list: a deck, and the reason why it can't be used, if any.</summary>
public sealed class CustomDeckUIElementData(CustomDeckData data, CustomDeckErrorType errorType, bool isInUse, List<int> listBannedClassEquipped)
{
    /// <summary>For decks that are only checked for banned classes.</summary>
    public CustomDeckUIElementData(CustomDeckData data, IReadOnlyList<int>? bannedClasses, bool isInUse)
        : this(data, CustomDeckErrorType.None, isInUse, [.. data.classes.Select(ConfigInitCardDeckRecord.RootOf).Intersect(bannedClasses ?? [])])
    {
        if (listBannedClassEquipped.Count > 0) errorType = CustomDeckErrorType.ContainClassBanned;
    }

    public CustomDeckData data { get; } = data;

    /// <summary>A locked class alone is no error, since using the deck offers to unlock it.</summary>
    public CustomDeckErrorType errorType { get; } = errorType == CustomDeckErrorType.ContainClassNotUnlocked ? CustomDeckErrorType.None : errorType;

    public bool isInUse { get; } = isInUse;

    public List<int> listBannedClassEquipped { get; } = listBannedClassEquipped;

    public bool HasError => errorType != CustomDeckErrorType.None;
}
