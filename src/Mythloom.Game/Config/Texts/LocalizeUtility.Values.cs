namespace Mythloom.Game.Config;

public static partial class LocalizeUtility
{
    /// <summary>The values that dialogues can quote, as in "Heals {dialogue.campfire}%". The events that own them set them before they show a text.</summary>
    static readonly string[] Numbers =
    [
        "bloody-goblet-reward", "campfire", "challenge-attempt-left", "forge-attempts", "forgotten-lake-coin", "forgotten-lake-punishment", "gambler-bet",
        "gambler-win", "harbor-diamonds", "harbor-gold", "pact-chance", "quiz-answer", "robbery-lucky-money", "select-map-fee", "skipped-all-might",
        "skipped-region-might", "spring-sight", "trap-least-pips", "trap-lose-reward", "trap-most-pips", "trap-punishment", "trap-reward",
        "treasure-event-reward", "treasure-most-pips", "treasure-per-pip", "treasure-rounds",
    ];

    static readonly string[] Names = ["cleansing-amount", "consumable-item-effect", "consumable-item-name", "currency-name", "skill-to-forget", "sprite-name"];

    static LocalizeUtility()
    {
        foreach (string number in Numbers) UpdateLocalizeValue(0, "dialogue", number);
        foreach (string name in Names) UpdateLocalizeValue("", "dialogue", name);
    }

    public static void UpdateLocalizeValue(int value, string keySource, string key) => UpdateLocalizeValue(value.ToString(), keySource, key);

    /// <summary>Visible texts with the value are updated.</summary>
    public static void UpdateLocalizeValue(string value, string keySource, string key) => Texts.SetValue($"{keySource}.{key}", value);
}
