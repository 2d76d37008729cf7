using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Information;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The hero's portrait in the header. It shakes when he takes damage, and a click opens his character sheet.</summary>
public sealed class PlayerAvatarUIManager : Button
{
    const float Radius = 44;

    readonly Portrait icon = new(Radius);
    int _id;

    public PlayerAvatarUIManager()
    {
        Name = "Hero sheet";
        Size = new(Radius * 2);
        ClickSound = "press";
        HoverSound = "hover";
        Clicked = OnClickInfo;
        Motion = new AdvanceButtonMotion(Add(new Node { Fill = true }.With(icon)));
    }

    public void Init(int id)
    {
        if (_id == id) return;
        _id = id;
        icon.Picture = ResourceLoader.instance.GetIconCharacter(DataAPIController.GetEquippedSkinId(id));
    }

    public void PlayGetHit()
    {
        Tweens.Kill(icon);
        icon.Place = Vector2.Zero;
        icon.Shake(new(7, 4), .3).OnRealTime();
    }

    public void OnClickInfo() => PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfRunHero(_id));
}
