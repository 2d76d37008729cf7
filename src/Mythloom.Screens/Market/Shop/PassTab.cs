using Material.Icons;
using Mythloom.Screens.Passes;

namespace Mythloom.Screens.Shop;

/// <summary>Puts a reward track into the shop.</summary>
sealed class PassTab : ShopPackcontainer
{
    readonly PassPage _page;

    public PassTab(string name, MaterialIconKind icon, PassPage page) : base(name, icon) => Add(_page = page).RewardsChanged += UpdateDot;

    protected override string? Key => _page.Key;

    protected override bool HasReward => _page.HasReward;

    public override bool IsOpen() => _page.IsOpen;
}
