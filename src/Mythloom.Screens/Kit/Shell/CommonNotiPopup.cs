using Mythloom.Game.App;

namespace Mythloom.Screens.Shell;

/// <param name="text">Already localized.</param>
public sealed record CommonNotiPopupData(Artwork? iconSprite, string text);

/// <summary>A banner for any text with an optional icon. It is placed below the quest banner, so that both can be read.</summary>
public sealed class CommonNotiPopup : NotiBanner<CommonNotiPopupData>
{
    readonly Picture _icon;

    CommonNotiPopup(Picture icon) : base(icon, shownY: -90) => _icon = icon;

    public static CommonNotiPopup instance => field is { Alive: true }
        ? field
        : field = Layers.Canvas(LayerOrder.Toasts).Add(new CommonNotiPopup(new() { Size = new(52), Mode = PictureMode.Whole }));

    protected override void ShowNotice(CommonNotiPopupData notice)
    {
        (_icon.Art, _icon.On) = (notice.iconSprite, notice.iconSprite != null);
        Show(notice.text);
    }
}
