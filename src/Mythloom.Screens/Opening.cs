using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Title;

namespace Mythloom.Screens;

/// <summary>The way into the game: everything that has to stand before the player sees the first screen.</summary>
public static class Opening
{
    public static void Start()
    {
        // Painted and rendered beside the main thread while the tables are read.
        TitleScreen.Prepare();
        Sounds.Music("home")?.Prepare();
        Log.Handler = new PrologHandler().Handle;
        Control.Sound = Sounds.Play;
        (ViewController.ViewCollection, PopupController.PopupCollection) = (Register.Views, Register.Popups);
        Item.Describe = ItemTexts.Describe;
        ConfigController.InitConfig().GetAwaiter().GetResult();
        GameSettingConfig.ChooseLanguage();
        GameSettingConfig.FollowWindow();
        Stage.Root.Add(new InputController { Kept = true });
        Layers.Canvas(LayerOrder.Toasts).Add(new Toasts());
        GoingBack.Listen();
        GlobalTooltipController.RegisterInputEvent();
        Layers.Canvas().Add(new TitleScreen());
        Sounds.PrepareCues();
        DataAPIController.Prepare();
        new SoundSource { Group = SoundGroup.Music, Loop = true, Clip = Sounds.Music("home") }.Play();
    }
}
