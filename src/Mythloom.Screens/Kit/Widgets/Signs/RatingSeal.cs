using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>The icon of a mirage's rating.</summary>
public sealed class RatingSeal : Picture
{
    public RatingSeal(float side)
    {
        Size = new(side);
        Mode = PictureMode.Whole;
        Blocks = false;
    }

    /// <summary>Null hides the icon.</summary>
    public RatingType? Rating
    {
        get;
        set
        {
            (field, On) = (value, value != null);
            if (value is { } rating) Art = ResourceLoader.instance.GetGeneralSprite(ResourceLoader.RatingTypeToAddressableKey(rating));
        }
    }
}
