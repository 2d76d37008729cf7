using Material.Icons;
using Mythloom.Game.Server;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Account;

/// <summary>A rotating icon in the corner while a server request is in progress.</summary>
public sealed class RequestIcon : Icon
{
    public RequestIcon() : base(MaterialIconKind.Sync, 56, Theme.Colour.Lamp)
    {
        Anchor = Anchor.BottomRight;
        Pivot = Anchor.Centre;
        Place = new(-Space.Huge, Space.Huge);
        Kept = true;
        Blocks = false;
        On = false;
    }

    protected override void OnWake() => HTTPControl.Waiting += Show;

    protected override void OnDestroyed() => HTTPControl.Waiting -= Show;

    protected override void OnUpdate() => Angle = (float)(Clock.RealTime % 1 * 360);

    void Show(bool isWaiting) => On = isWaiting;
}
