using Material.Icons;
using Mythloom.Screens.Passes;

namespace Mythloom.Screens.Shop;

/// <summary>A shop page that contains a reward track.</summary>
sealed class PassTab : ShopPackcontainer
{
    readonly PassPage _page;

    public PassTab(string name, MaterialIconKind icon, PassPage page) : base(name, icon) => Add(_page = page).RewardsChanged += UpdateDot;

    protected override string? Key => _page.Key;

    protected override bool HasReward => _page.HasReward;

    public override bool IsOpen() => _page.IsOpen;
}
