using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Passes;

/// <summary>Lit while there is something to claim. Otherwise it is dark, and a click shows a message.</summary>
sealed class ClaimAllButton : Node
{
    readonly TextButton _lit;
    readonly DarkButton _dark = new("", MaterialIconKind.Gift, static () => Texts.General("nothing_to_claim")) { Fill = true };

    public ClaimAllButton(string name, Action claimAll, bool isCall = true)
    {
        (Name, Size) = (name, new(300, 76));
        Add(_dark, _lit = new("", isCall, MaterialIconKind.Gift) { Fill = true, Dye = Colour.Deed, Clicked = claimAll, On = false });
    }

    /// <param name="caption">Key of a general text.</param>
    public void Show(bool canClaim, string caption = "claim_all")
    {
        (_lit.On, _dark.On) = (canClaim, !canClaim);
        _lit.Caption.Text = _dark.Caption.Text = Texts.General(caption);
    }
}
