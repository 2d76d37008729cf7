using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>Asks for confirmation before the game quits.</summary>
public sealed class ExitGamePopup : PanelPopup
{
    const float CommunityRoom = 84;

    readonly Label _text;
    readonly TextButton _quit, _stay, _community;
    bool _isSaveFailing;

    public ExitGamePopup() : base(new(720, 320 + (Link == "" ? 0 : CommunityRoom)), "quit_game", canClose: false, closesBeside: true)
    {
        Kept = true;
        Panel.Add(_text = new Label(Theme.Type.Body with { Size = 26 }) { Anchor = Anchor.Top, Place = new(0, -94) });
        AddAnswers(_quit = new TextButton("") { Size = new(260, 76), Clicked = OnQuit },
            _stay = new TextButton("", isCall: true) { Size = new(260, 76), Clicked = Hide });
        Panel.Add(_community = new TextButton("", icon: MaterialIconKind.AccountGroup)
        {
            Anchor = Anchor.Bottom, Place = new(0, 150), Size = new(544, 60), On = Link != "", Clicked = OnClickCommunity,
        });
    }

    static string Link => HTTPControl.ServerDefine.communityLink;

    /// <summary>Opens the question instead of closing the window if progress cannot be saved. While it is open, the window closes.</summary>
    public static bool MayClose()
    {
        // The disk may have become full, or have space again, since the last attempt.
        DataAPIController.SaveIntoDeviceIfDirty();
        var popups = PopupController.instance;
        if (!DataAPIController.IsSaveFailing || (popups.IsActive(PopupIndex.ExitGamePopup) && !popups.IsClosing)) return true;
        popups.ShowPopup(PopupIndex.ExitGamePopup);
        return false;
    }

    public override void Init(PopupIndex index)
    {
        base.Init(index);
        Layers.Canvas(LayerOrder.LastQuestion).Add(this);
    }

    public static void OnQuit() => Window.Quit();

    public static void OnClickCommunity() => Device.OpenLink(Link);

    protected override void WriteTexts()
    {
        base.WriteTexts();
        if (_text == null) return;
        _text.Text = Texts.General(_isSaveFailing ? "quit_game_unsaved" : "quit_game_des");
        (_quit.Caption.Text, _stay.Caption.Text) = (Texts.General("quit"), Texts.General("stay"));
        _community.Caption.Text = Texts.General("join_community");
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_isSaveFailing == DataAPIController.IsSaveFailing) return;
        _isSaveFailing = DataAPIController.IsSaveFailing;
        WriteTexts();
    }
}
