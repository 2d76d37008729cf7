using System.Numerics;

namespace Mythloom.Game.Config;

/// <summary>What depends on the player's window, and the languages of the game.</summary>
public static class GameSettingConfig
{
    /// <summary>Preferences: the place of the chosen size among those of the display, full screen (1) or not (0), and the chosen language.</summary>
    public const string SCREEN_RESOLUTION = "new_screen_resolution", FULLSCREEN_MODE = "new_fullscreen_mode", LANGUAGE_INDEX = "selected-locale";

    /// <summary>Units of the world in one unit of the canvas.</summary>
    const float WorldPerCanvas = .005f;

    public static readonly Vector2 baseResolution = Stage.CanvasSize;

    /// <summary>All languages with the names that their speakers give them, in the order of the lists.</summary>
    public static readonly OrderedDictionary<string, string> ListSupportedLanguage = new()
    {
        ["en"] = "English",
        ["vi-VN"] = "Tiếng Việt",
        ["es"] = "Español",
        ["zh"] = "简体中文",
        ["zh-TW"] = "繁體中文",
        ["ja-JP"] = "日本語",
        ["ko"] = "한국어",
        ["ru"] = "Pусский",
        ["th-TH"] = "ไทย",
        ["pt-PT"] = "Português",
        ["de"] = "Deutsch",
        ["fr"] = "Français",
        ["pl"] = "Polski",
        ["id"] = "Bahasa Indonesia",
        ["tr"] = "Türkçe",
    };

    static readonly List<Node> canvasList = [];
    static Vector2 worldspaceCanvasScale, worldspaceRectSize;

    /// <summary>Raised with the new size, after the values here were updated.</summary>
    [UnusedByGame]
    public static event Action<Vector2>? changedRes;

    /// <summary>Pixels per unit of the base resolution, along each axis.</summary>
    public static Vector2 resolutionScaleFactor { get; private set; }

    /// <summary>Pixels per unit of the canvas.</summary>
    public static float canvasScalerFactor { get; private set; }

    public static float worldSpaceCanvasScale { get; private set; }

    public static Vector2 worldSpaceCanvasSize { get; private set; }

    /// <summary>The languages that the player is offered: those that have begun to be translated.</summary>
    public static IEnumerable<string> OfferedLanguages => ListSupportedLanguage.Keys.Where(IsOffered);

    /// <summary>Sets the language: the one that the player has chosen, else that of the system, else English.</summary>
    public static void ChooseLanguage() => Texts.Language = FindLanguage(Preferences.GetText(LANGUAGE_INDEX), Device.CultureName);

    /// <summary>The offered language that fits best. The language of another country is better than none.</summary>
    public static string FindLanguage(string chosen, string system)
    {
        // Hong Kong and Macau read the traditional characters, which macOS names instead of the country: "zh-Hant-TW".
        if (system is "zh-HK" or "zh-MO" || system.StartsWith("zh-Hant", StringComparison.Ordinal)) system = "zh-TW";
        // Checked one after the other, because only the fonts of the language that is spoken may be opened.
        return ListSupportedLanguage.Keys.OrderBy(code => code == chosen ? 0 : code == system ? 1 : 2)
            .FirstOrDefault(code => (code == chosen || Stem(code) == Stem(system)) && IsOffered(code) && Fonts.CanWrite(code)) ?? Texts.English;

        static string Stem(string code) => code.Split('-')[0];
    }

    /// <summary>Updates the values here whenever the window changes, until the stage closes.</summary>
    public static void FollowWindow()
    {
        Window.SizeChanged += SetupScreenScaleFactor;
        SetupScreenScaleFactor(Stage.PixelSize);
    }

    public static void SetupScreenScaleFactor(Vector2 screenSize)
    {
        var (width, height) = (screenSize.X, screenSize.Y);
        resolutionScaleFactor = screenSize / baseResolution;
        float shape = width / height / (baseResolution.X / baseResolution.Y);
        worldSpaceCanvasScale = MathF.Max(shape, 1 / shape) * WorldPerCanvas;
        worldSpaceCanvasSize = new(worldSpaceCanvasScale);
        canvasScalerFactor = MathF.Min(resolutionScaleFactor.X, resolutionScaleFactor.Y);
        worldspaceRectSize = new(baseResolution.X, height / resolutionScaleFactor.X);
        worldspaceCanvasScale = new(WorldPerCanvas * baseResolution.Y / worldspaceRectSize.Y);
        canvasList.ForEach(Fit);
        changedRes?.Invoke(screenSize);
    }

    /// <summary>Updates the scale and size of a canvas in the world until it is unregistered.</summary>
    [UnusedByGame]
    public static void RegisteredCanvasScaler(Node canvas)
    {
        if (canvasList.Contains(canvas)) return;
        canvasList.Add(canvas);
        Fit(canvas);
    }

    [UnusedByGame]
    public static void UnregisteredCanvasScaler(Node canvas) => canvasList.Remove(canvas);

    static bool IsOffered(string code) => Texts.Has(code, GameConfig.GENERAL_LOCALIZE_TABLE);

    static void Fit(Node canvas) => (canvas.Scale, canvas.Size) = (worldspaceCanvasScale, worldspaceRectSize);
}
