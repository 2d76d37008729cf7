using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.Run;

/// <summary>Relic crafting over whatever the run shows, which keeps its state. Using a material from the bag opens it.</summary>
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
