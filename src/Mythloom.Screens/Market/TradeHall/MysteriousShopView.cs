using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.TradeHall;

/// <summary>The Secret Library as a view outside Anansi's hall.</summary>
public sealed class MysteriousShopView : FadingView
{
    readonly ShopScene _scene;
    readonly ClassShelf _shelf;

    public MysteriousShopView() : base(darkness: 0)
    {
        Add(_scene = new(1.1f, OnBack));
        _scene.TabArea.On = false;
        Item[] purses = [Item.Currency(CurrencyType.Diamonds, 0), Item.Currency(CurrencyType.PhoenixFeather, 0)];
        _shelf = new(_scene, _scene.Table.Add(new ShopPage(ClassShelf.Look.Dye)), purses);
    }

    public override void OnSetup()
    {
        _scene.Title = Texts.General("secret_library_title");
        _scene.Say("anansi_secret_library_title");
        _shelf.OnResetItem();
    }

    public override void OnBack() => ViewController.instance.OnSwitchView(ViewIndex.HomeView);
}
