namespace Mythloom.Game.Config;

/// <summary>
/// Finds the pictures, figures, dialogues and sounds for the game's ids. Their names are built only here. Anything missing is null or a
/// placeholder, and is logged once.
/// </summary>
/// <param name="find">Finds a picture by its name. The content check uses this to record what the tables ask for.</param>
public sealed partial class ResourceLoader(Func<string, Artwork?> find)
{
    public const string menuMusic = "home";

    readonly Dictionary<string, Artwork?> generalIngameSprite = [], battleSprite = [];
    readonly Dictionary<string, object?> loadedDialogue = [];

    /// <summary>Exists as long as the game, independent of scenes.</summary>
    public static ResourceLoader instance { get; } = new(Pictures.Find);

    /// <summary>Raised when a scene has ended. Listeners release the texts and pictures of its battles and runs.</summary>
    public event Action? SceneReleased;

    /// <summary>Shown instead of missing pictures.</summary>
    public Artwork? placeholderTexture => GetGeneralSprite("placeholder");

    /// <summary>Shown instead of missing icons of cards, skills and tools.</summary>
    public Artwork? placeholderCardIcon => GetGeneralSprite("placeholder_card");

    public Artwork? placeHolderDungeonKey => GetGeneralSprite("placeholder_dungeon_key");

    /// <summary>Runs when the tables are loaded.</summary>
    public static void Initialize() => PreloadSkeletonData(ConfigCharacter.Merchant);

    /// <summary>A picture that is kept for good.</summary>
    public Artwork? GetGeneralSprite(string path) => Get(generalIngameSprite, path);

    /// <summary>A picture that is kept until the scene ends.</summary>
    public Artwork? GetBattleSprite(string path) => Get(battleSprite, path);

    /// <summary>The name of a piece of music; null if there is no such piece.</summary>
    public static string? GetAudioBGM(string id) => Sounds.MusicNames.Contains(id) ? id : null;

    /// <summary>The name of a short sound; null if there is no such sound.</summary>
    public static string? GetAudioCudeSO(string name) => Sounds.CueNames.Contains(name) ? name : null;

    /// <summary>Releases what belonged to the runs and battles of the last scene, while the loading screen hides the delay.</summary>
    public Task ReleaseBattleSprites()
    {
        battleSprite.Clear();
        loadedDialogue.Clear();
        characterSkeletonData.Clear();
        Puppets.ReleaseUnused();
        Backdrops.ReleaseUnused();
        SceneReleased?.Invoke();
        // On another thread, because whoever asks for a collection also waits for its beginning.
        return Jobs.Run(Window.ReleaseMemory);
    }

    Artwork? Get(Dictionary<string, Artwork?> cache, string path)
    {
        if (!cache.TryGetValue(path, out var picture)) cache[path] = picture = find(path);
        return picture;
    }
}
