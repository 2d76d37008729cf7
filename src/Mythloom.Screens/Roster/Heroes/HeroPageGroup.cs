/*
 * Gathers buttons on a board that a toggle button opens and closes. The owner moves the buttons
 * into Buttons and back into its own row; here only the board's visibility and the toggle's
 * chevron are handled, both through IsExpanded.
 */
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>A button that expands a panel with the buttons for which the row has no space.</summary>
sealed class HeroPageGroup : Node
{
    readonly HeroPageButton _toggle =
        new(Texts.General("more_errands"), MaterialIconKind.ChevronUp, null) { Name = "MoreErrands", TakesDoubleClickAsOne = true };
    readonly Panel _board = new(cornerRadius: CornerRadius.Button) { Anchor = Anchor.Top, Pivot = Anchor.BottomLeft, Size = new(380, 180), On = false };

    public HeroPageGroup()
    {
        (Size, _toggle.Clicked) = (_toggle.Size, () => IsExpanded = !IsExpanded);
        Add(_toggle, _board.With(Buttons));
    }

    public Row Buttons { get; } = new() { Anchor = Anchor.Top, Place = new(0, -26), Spacing = 90 };

    public bool HasNotice { set => _toggle.HasNotice = value; }

    public bool IsNoticeOfReward { set => _toggle.IsNoticeOfReward = value; }

    /// <summary>
    /// The board's On is the state itself, so no separate flag has to be kept in step. Setting true
    /// plays the slide again even if the board is already open.
    /// </summary>
    public bool IsExpanded
    {
        get => _board.On;
        set
        {
            (_board.On, _toggle.Icon) = (value, value ? MaterialIconKind.ChevronDown : MaterialIconKind.ChevronUp);
            if (value) _board.SlideIn(new(0, -Space.Huge), new(-Width, Space.Large));
        }
    }
}
