namespace Mythloom.Game.Config;

/// <summary>Pictures that are painted before the frame that shows them, and those that only single screens ask for.</summary>
public sealed partial class ResourceLoader
{
    const string ICON_PREFIX = "icon_", DUNGEON_ICON_PREFIX = "icon_dungeon-key_";

    public static string RatingTypeToAddressableKey(RatingType type) => $"rating_{type}";

    /// <summary>By the class's colour.</summary>
    public static string ClassIDToBackgroundAddressableKey(int idClass) =>
        $"icon_class_level_container_{(idClass is >= 100 and <= 499 ? $"{idClass / 100}" : "placeholder")}";

    /// <summary>The painted picture for the window of a card. Null if the request was cancelled.</summary>
    [UnusedByGame]
    public async Task<Artwork?> GetCardIconSpriteAsync(Int2 idCard, CancellationToken cancellationToken)
    {
        var icon = GetCardIconSprite(idCard);
        if (icon is not null) await icon.Prepare();
        return cancellationToken.IsCancellationRequested ? null : icon;
    }

    /// <summary>Starts to paint all cards with a label: "card", "curse_card", or "class_" and the number of the class.</summary>
    public void PreloadCardByLabel(string label) => Prepare(label).Forget();

    /// <summary>Completes when the cards of the whole library are painted.</summary>
    [UnusedByGame]
    public Task PreloadAllCardIcon() => Prepare("card");

    [UnusedByGame]
    public static Task<Artwork?> GetIconRatingAsync(RatingType type, CancellationToken cancellationToken) =>
        Task.FromResult(instance.GetGeneralSprite(RatingTypeToAddressableKey(type)));

    [UnusedByGame]
    public static Task<Artwork?> GetIconClassLevelBackgroundAsync(int idClass, CancellationToken cancellationToken) =>
        Task.FromResult(instance.GetGeneralSprite(ClassIDToBackgroundAddressableKey(idClass)));

    public Artwork? GetDungeonKeyIcon(int idKey) => GetGeneralSprite(DUNGEON_ICON_PREFIX + idKey) ?? placeHolderDungeonKey;

    [UnusedByGame]
    public Task<Artwork?> GetDungeonKeyIconAsync(int idKey) => Task.FromResult(GetDungeonKeyIcon(idKey));

    [UnusedByGame]
    public Task<Artwork?> GetDungeonStageEventIconAsync(StageEventType type) => Task.FromResult(GetDungeonStageEventIcon(type));

    public Artwork? GetDungeonStageEventIcon(StageEventType type) =>
        GetBattleSprite($"dungeon_texture[{ICON_PREFIX}stageevent_{Lower(type)}.png]") ?? placeholderTexture;

    [UnusedByGame]
    public Task<Artwork?> GetGodSymbolSprite(int idGod, CancellationToken cancellationToken) =>
        Task.FromResult(cancellationToken.IsCancellationRequested ? null : GetGodSymbol(idGod));

    Task Prepare(string label) => Task.WhenAll(Pictures.Labelled(label).Select(name => GetBattleSprite(name)?.Prepare() ?? Task.CompletedTask));
}
