using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <param name="OnLeave">Called when the player has seen enough.</param>
public sealed record BlackSmithParam(List<BlackSmithData> Services, ICardModifyGemManager Manager, bool IsAnimated, Action OnLeave)
    : ViewParam<BlackSmithParam>(ViewIndex.BlackSmithView);

/// <summary>The blacksmith's services.</summary>
public sealed class BlackSmithView : FadingView, IViewWith<BlackSmithParam>, IShowsBelongings
{
    const float TabStep = 520;

    readonly Heading _title = new() { Place = new(0, 390) };
    readonly Label txtSubTitle = new(Theme.Type.Strong with { Size = 28 }) { Place = new(0, -384), Wraps = false };
    readonly TextButton _leave = new("", icon: MaterialIconKind.ExitRun) { Name = "Leave smith", Size = new(280, 80), Place = new(0, -464) };
    readonly List<BlackSmithTabElement> elements = [];
    List<BlackSmithData> datas = [];

    public BlackSmithView() : base(darkness: .6f)
    {
        openAudio = "panel_open";
        Add(_title, txtSubTitle, _leave);
    }

    public void OnSetup(BlackSmithParam param)
    {
        datas = param.Services;
        var controler = param.Manager;
        _title.Text = Texts.General("black_smith_title");
        _leave.Caption.Text = Texts.General("leave_shop");
        _leave.Clicked = param.OnLeave;
        txtSubTitle.Text = Texts.General(controler.Cost.IsActive() ? "black_smith_charged" : "black_smith_free", controler.Cost.GetCostString());
        foreach (var (i, tab) in elements.Use(datas.Count, () => Add(new BlackSmithTabElement())))
        {
            tab.Init(datas[i]);
            tab.Place = new((i - (datas.Count - 1) / 2f) * TabStep, -30);
            tab.Clicked = () => IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, () => GemService.Offer(datas[i], controler));
            if (param.IsAnimated) tab.Reveal((i + 1) * Timing.Panel.Seconds);
        }
    }

    public void Refresh()
    {
        foreach (var (tab, service) in elements.Zip(datas)) tab.Init(service);
    }
}
