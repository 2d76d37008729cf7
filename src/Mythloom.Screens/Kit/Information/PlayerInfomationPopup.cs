using Mythloom.Game.App;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.Information;

/// <summary>The popup with the character sheet of a hero or an enemy.</summary>
public sealed class PlayerInfomationPopup : PanelPopup
{
    public PlayerInfomationPopup() : base(new(1600, 848), closesBeside: true, titleSize: 42)
    {
        Panel.Place = new(0, -12);
        // Inserted below the close button.
        Panel.Insert(uiElement, 1);
    }

    public PlayerInfomationUI uiElement { get; } = new();

    public static void ShowCharacterInfo(int idCharacter)
    {
        if (PlayerInfomationPopupParam.OfCharacter(idCharacter) is { } param) Show(param);
    }

    public static void Show(PlayerInfomationPopupParam param) => PopupController.instance.ShowPopup(param);

    public override void OnSetup(IPopupParam? param)
    {
        if (param is PlayerInfomationPopupParam { id: not 0 } sheet) uiElement.Init(sheet);
    }
}
