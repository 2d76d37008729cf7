using Mythloom.Game.App;

namespace Mythloom.Screens.Shell;

/// <summary>The top layer on which short messages appear.</summary>
public sealed class Toasts : Node
{
    readonly FlashToast _flash = new();
    readonly ToastLines _lines = new();

    public Toasts()
    {
        Fill = true;
        Kept = true;
        Blocks = false;
        Add(_lines, _flash);
    }

    protected override void OnWake()
    {
        FlashNoti.Shown = _flash.Show;
        ToastController.Shown = _lines.Show;
    }

    protected override void OnDestroyed() => (FlashNoti.Shown, ToastController.Shown) = (null, null);
}
