using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Summon;
using Mythloom.Screens.Theme;

namespace Mythloom.Spare;

/// <summary>A hero banner with its own summon buttons, for use outside the summon screen.</summary>
public sealed class GachaNormalBannerContainer : GachaBannerContainer
{
    readonly PullButtons _buttons;

    public GachaNormalBannerContainer() : base(default, Soul.None.Papers[3], MaterialIconKind.Star)
    {
        bannerMotion = new SimpleBannerMotion(Loom);
        Add(_buttons = new PullButtons(OnClickGacha1Time, OnClickGacha10Time) { Anchor = Anchor.Centre, Place = new(170, -462) });
    }

    public override string GetBannerKey => "normal_banner";

    protected override NormalBanner Banner { get; } = new();

    protected override string Title => Texts.General("gacha");

    public override void OnSetup(int bannerParam)
    {
        Loom.Write(Title, Texts.General("diamond_summon_des"));
        Loom.ShowHeroes([.. Banner.Heroes.Take(3)]);
        _buttons.Refresh(this);
    }

    public override void OnClickShowRate() =>
        PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam("normal_banner_help", Banner.GachaRates));
}
