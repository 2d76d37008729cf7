using Material.Icons;
using Mythloom.Game.Server;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Account;

/// <summary>A rotating icon in the corner while a server request is in progress.</summary>
public sealed class RequestIcon : Icon
{
    public RequestIcon() : base(MaterialIconKind.Sync, 56, Theme.Colour.Lamp)
    {
        (Anchor, Pivot, Place) = (Anchor.BottomRight, Anchor.Centre, new(-Space.Huge, Space.Huge));
        (Kept, Blocks, On) = (true, false, false);
    }

    protected override void OnWake() => HTTPControl.Waiting += Show;

    protected override void OnDestroyed() => HTTPControl.Waiting -= Show;

    protected override void OnUpdate() => Angle = (float)(Clock.RealTime % 1 * 360);

    void Show(bool isWaiting) => On = isWaiting;
}
