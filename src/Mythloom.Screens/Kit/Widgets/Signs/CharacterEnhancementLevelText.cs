namespace Mythloom.Screens.Widgets;

/// <summary>A hero's level as displayed to players, beginning with "+0".</summary>
public sealed class CharacterEnhancementLevelText : Label
{
    public CharacterEnhancementLevelText(float size = 28) : base(Theme.Type.Number(size, Theme.Colour.Lamp)) => Wraps = false;

    /// <param name="enhancementLevel">The stored level, which is one higher than the displayed one.</param>
    public static string Of(int enhancementLevel) => $"+{Math.Max(0, enhancementLevel - 1)}";

    public void Setup(int enhancementLevel) => Text = Of(enhancementLevel);
}
