using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>The icon of a group of endless difficulties, with the level within the group as a Roman numeral.</summary>
public sealed class EndlessDifficultyIcon : Node
{
    readonly Picture _imageIcon = new() { Fill = true, Mode = PictureMode.Whole };
    readonly Label _textLevel;

    public EndlessDifficultyIcon(float side = 96, bool hasLevel = true)
    {
        Size = new(side);
        Add(_imageIcon, _textLevel = new(Theme.Type.Number(side * .34f)) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Wraps = false, On = hasLevel });
    }

    public void Setup(ConfigEndlessDifficultyLevelRecord diffLevel) =>
        (_imageIcon.Art, _textLevel.Text) =
        (ResourceLoader.instance.GetIconEndlessDifficult(diffLevel.idDiffGroup), NumberUtility.IntToRoman(diffLevel.levelDiffInGroup));
}
