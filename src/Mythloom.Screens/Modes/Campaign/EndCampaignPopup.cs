using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>Shown after a lost map: one or two ways to become stronger, each with a button.</summary>
public sealed class EndCampaignPopup : PanelPopup
{
    const float SingleWidth = 820, PairWidth = 1280, Apart = 300;

    readonly Node _advice = new() { Fill = true };
    EndCampaignPopupParam _param = new(1);

    public EndCampaignPopup() : base(new(SingleWidth, 580), "recommend_title", closesBeside: true) => Panel.Add(_advice);

    public override void OnSetup(IPopupParam? param)
    {
        _param = (EndCampaignPopupParam)param!;
        WriteTexts();
    }

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        if (_param.type != 1) OnShowEndless();
    }

    public void OnGoToEnhane()
    {
        BootLoader.GoToMain(ViewIndex.HeroCollectionView);
        Hide();
    }

    public void OnGoToChallenge() => GoThrough(Gates.Challenge);

    public void OnGoToEndless() => GoThrough(Gates.Endless);

    protected override void WriteTexts()
    {
        base.WriteTexts();
        _advice.DestroyChildren();
        Panel.Width = _param.type == 1 ? SingleWidth : PairWidth;
        if (_param.type == 1) AddAdvice(0, 0);
        else Setup2ModeUI(_param.type - 2);
    }

    /// <summary>The two recommendations slide apart from the line between them, followed by their buttons.</summary>
    void OnShowEndless()
    {
        foreach (var part in _advice.Children.Where(static part => part.Place.X != 0))
        {
            if (part is TextButton) part.SlideIn(new(0, -Space.Wide), part.Place, Timing.Slide.Seconds);
            else part.SlideIn(new(-part.Place.X / 2, 0), part.Place, Timing.Hover.Seconds);
        }
    }

    void Setup2ModeUI(int index)
    {
        AddAdvice(index, -Apart);
        AddAdvice(index + 1, Apart);
        _advice.Add(new Picture(Colour.Brass) { Size = new(2, 400), Place = new(0, -10), Alpha = .5f, Blocks = false });
    }

    void AddAdvice(int index, float x)
    {
        var (name, icon, go, isOpen) = index switch
        {
            0 => ("enhance", MaterialIconKind.ArrowUpBoldHexagonOutline, (Action)OnGoToEnhane, true),
            1 => ("challenge", MaterialIconKind.SwordCross, OnGoToChallenge, Gates.Challenge.IsOpen),
            _ => ("endless", MaterialIconKind.Infinity, OnGoToEndless, Gates.Endless.IsOpen),
        };
        _advice.Add(new Picture(new BeamsArt(150, 13, .5f)) { Place = new(x, 140), Blocks = false }, new Icon(icon, 120, Colour.Lamp) { Place = new(x, 140) });
        _advice.Add(new Label(Theme.Type.Heading, Texts.General($"recommend_to_{name}_title")) { Place = new(x, 36), Wraps = false });
        _advice.Add(new Label(Theme.Type.Body with { Size = 25 }, Texts.General($"recommend_to_{name}_des"))
        {
            Size = new(560, 140), Place = new(x, -66), Align = Anchor.Centre, AutoSize = (19, 25),
        });
        _advice.Add(new TextButton(Texts.General($"go_to_{name}"), isCall: isOpen)
        {
            Anchor = Anchor.Bottom, Place = new(x, 48), Size = new(420, 92), Clicked = go,
        });
    }

    /// <summary>Opens a mode through the home screen, which asks about a stored run. For a locked mode it shows the reason and stays open.</summary>
    void GoThrough(Gate gate)
    {
        if (!gate.Check()) return;
        BootLoader.GoToMain(ViewIndex.HomeView, () => gate.TryEnter());
        Hide();
    }
}
