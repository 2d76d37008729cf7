using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.Run;

/// <summary>Crafting of relics above the current view, opened by using a material from the inventory.</summary>
public sealed class UniqueRelicCraftingPopup : PanelPopup
{
    readonly RelicCraftingBoard _board = new();

    public UniqueRelicCraftingPopup() : base(default, "make_relics") => Panel.Insert(_board, 1);

    public override void OnSetup(IPopupParam? param)
    {
        _board.Show((UniqueRelicCrafter)param!);
        Panel.Size = _board.PanelSize;
    }
}
