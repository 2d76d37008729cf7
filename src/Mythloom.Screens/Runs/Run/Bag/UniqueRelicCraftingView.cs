using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <param name="View">One of the two names of the view.</param>
public sealed record RelicCraftingParam(UniqueRelicCrafter Crafter, ViewIndex View) : ViewParam<RelicCraftingParam>(View);

/// <summary>Crafting of relics as a view of the run. The inventory uses <see cref="UniqueRelicCraftingPopup"/> instead.</summary>
public sealed class UniqueRelicCraftingView : FadingView, IViewWith<RelicCraftingParam>
{
    readonly RelicCraftingBoard _board = new();
    readonly Panel _panel = new("", Hide) { Place = new(0, -Space.Huge - Space.Medium) };

    public UniqueRelicCraftingView() : base(darkness: .5f) => Add(_panel).Insert(_board, 1);

    /// <summary>Leaves the view and returns to the current state of the game mode.</summary>
    public static void Hide() => IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, static () => BaseGameplayMode.instance?.OnRefreshState());

    public void OnSetup(RelicCraftingParam param)
    {
        _board.Show(param.Crafter);
        (_panel.Title, _panel.Size) = (Texts.General("make_relics"), _board.PanelSize);
    }
}
