using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>The level of a class in Roman numerals, on a disc of the class's colour.</summary>
public sealed class ClassIconLevelView : Picture
{
    readonly Label _textLevel;

    public ClassIconLevelView(float side)
    {
        Size = new(side);
        Mode = PictureMode.Whole;
        Blocks = false;
        Add(_textLevel = new Label(Theme.Type.Number(side * .48f)) { Anchor = Anchor.Centre, Wraps = false });
    }

    public void Init(int rootID, int level)
    {
        Art = ResourceLoader.instance.GetGeneralSprite(ResourceLoader.ClassIDToBackgroundAddressableKey(rootID));
        _textLevel.Text = RomanNumberUtility.IntToRoman(level);
    }
}
