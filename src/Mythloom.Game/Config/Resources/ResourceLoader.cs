namespace Mythloom.Game.Config;

/// <summary>
/// Turns the ids of the game into what can be seen and heard: pictures, figures, dialogues and sounds, each by a name that is built here
/// and nowhere else. Whatever is missing is none or a placeholder, and told once in the log.
/// </summary>
/// <param name="find">Answers a picture by its name. The content check listens here to what the tables ask for.</param>
public sealed partial class ResourceLoader(Func<string, Artwork?> find)
{
    public const string menuMusic = "home";

    const int Merchant = 500;

    readonly Dictionary<string, Artwork?> generalIngameSprite = [], battleSprite = [];
    readonly Dictionary<string, object?> loadedDialogue = [];

    /// <summary>Lives as long as the game, whichever scenes come and go.</summary>
    public static ResourceLoader instance { get; } = new(Pictures.Find);

    /// <summary>A scene is over. Whoever keeps texts or pictures of its battles and runs drops them.</summary>
    public event Action? SceneReleased;

    /// <summary>Stands in for pictures that are missing.</summary>
    public Artwork? placeholderTexture => GetGeneralSprite("placeholder");

    /// <summary>Stands in for the missing signs of cards, skills and tools.</summary>
    public Artwork? placeholderCardIcon => GetGeneralSprite("placeholder_card");

    public Artwork? placeHolderDungeonKey => GetGeneralSprite("placeholder_dungeon_key");

    /// <summary>Runs once the tables are there.</summary>
    public static void Initialize() => PreloadSkeletonData(Merchant);

    /// <summary>A picture that is kept for good.</summary>
    public Artwork? GetGeneralSprite(string path) => Get(generalIngameSprite, path);

    /// <summary>A picture that is kept until the scene ends.</summary>
    public Artwork? GetBattleSprite(string path) => Get(battleSprite, path);

    /// <summary>The name of a piece of music, none if there is no such piece.</summary>
    public static string? GetAudioBGM(string id) => Sounds.MusicNames.Contains(id) ? id : null;

    /// <summary>The name of a short sound, none if there is no such sound.</summary>
    public static string? GetAudioCudeSO(string name) => Sounds.CueNames.Contains(name) ? name : null;

    /// <summary>Drops what belonged to the runs and battles of the last scene, while the loading screen hides the moment that takes.</summary>
    public Task ReleaseBattleSprites()
    {
        battleSprite.Clear();
        loadedDialogue.Clear();
        characterSkeletonData.Clear();
        Puppets.ReleaseUnused();
        Backdrops.ReleaseUnused();
        SceneReleased?.Invoke();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        return Task.CompletedTask;
    }

    Artwork? Get(Dictionary<string, Artwork?> cache, string path)
    {
        if (!cache.TryGetValue(path, out var picture)) cache[path] = picture = find(path);
        return picture;
    }
}
