using Mythloom.Game.Config;
using Mythloom.Screens.Items;

namespace Mythloom.Screens;

/// <summary>The way into the game: everything that has to stand before the player sees the first screen.</summary>
public static class Opening
{
    public static void Start()
    {
        GameSettingConfig.ChooseLanguage();
        GameSettingConfig.FollowWindow();
        Item.Describe = ItemTexts.Describe;
        Log.Handler = new PrologHandler().Handle;
        Stage.Root.Add(new InputController { Kept = true });
        var canvas = Layers.Canvas();
        canvas.Add(new Label(new(160) { Carved = true }, "Mythloom") { Anchor = Anchor.Centre, Place = new(0, 90) });
        canvas.Add(new Label(new(52), "Play") { Anchor = Anchor.Centre, Place = new(0, -90) });
    }
}
