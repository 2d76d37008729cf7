using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The buttons for a single and a multiple summon with their prices.</summary>
sealed class PullButtons : Node
{
    const float Drop = 80;

    readonly Node _row = new() { Fill = true };
    readonly PriceButton _one, _many;

    public PullButtons(Action one, Action many)
    {
        Size = new(920, 92);
        Add(_row);
        _row.Add(_one = new PriceButton("", height: Height) { Name = "Pull one", Anchor = Anchor.Left, Width = 420, Clicked = one });
        _row.Add(_many = new PriceButton("", isCall: true, Height) { Name = "Pull many", Anchor = Anchor.Right, Width = 460, Clicked = many });
    }

    public void Refresh(IGachaManager banner)
    {
        foreach (var (button, isMany) in new[] { (_one, false), (_many, true) })
        {
            var price = banner.PriceOf(isMany);
            button.Price.Init(price.First, price.Otherwise, InventoryAddess.General);
            button.Caption.Text = banner is GachaBannerContainer { Opens: true }
                ? Texts.Compose($"{Texts.General("open")} {(isMany ? banner.MaxPullLeft : 1)}")
                : isMany ? Texts.General("summon_x_time", banner.MaxPullLeft) : Texts.General("summon_x1_btn_title");
        }
    }

    /// <summary>Slides the buttons in. They take no press until the player can have seen them.</summary>
    public void Appear(IGachaManager banner, double delay = 0)
    {
        (On, Blocks) = (true, false);
        Refresh(banner);
        _row.SlideIn(new(0, -Drop), delay: delay);
        Tweens.Call(delay, () =>
        {
            Blocks = true;
            ClickJudge.OnChanged(this);
        }).For(_row).OnRealTime();
    }
}
