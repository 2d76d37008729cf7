using SkiaSharp;

namespace Mythloom.Game.Config;

/// <summary>A set of puzzles around one class.</summary>
public sealed class ConfigChallangeModeRecord
{
    public int id;
    [Refers(typeof(ConfigChallengeLevel))] public List<int> levels = [];
    public int idBG;

    /// <summary>The class that unlocks the set. The third puzzle needs its second level.</summary>
    [Refers(typeof(ConfigInitCardDeck))] public int unlockClass;
    public string nameMaterial = "";
    public SKColor nameTopColor;
    public SKColor nameBotColor;
}
