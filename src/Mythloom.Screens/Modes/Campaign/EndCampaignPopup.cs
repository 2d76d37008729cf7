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
    List<string> _growth = [];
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
        _growth = GrowthInReach();
        Panel.Width = _param.type == 1 ? SingleWidth : PairWidth;
        if (_param.type == 1) AddAdvice(0, 0);
        else Setup2ModeUI(_param.type - 2);
    }

    /// <summary>
    /// A sentence for each thing that can be improved now: the level of the lost run's hero, or else of the most played one who can rise; his class and skills.
    /// </summary>
    static List<string> GrowthInReach()
    {
        List<string> ways = [];
        int played = DataAPIController.GetData<int>(DataPath.LAST_PLAYED_HERO);
        var able = OwnedHeroes.All.Values.Where(static hero => ConfigCharacter.IsAllowToPlay(hero.id) && DataInventoryAPI.LevelsInReach(hero).Levels > 0);
        if (able.OrderByDescending(hero => hero.id == played).ThenByDescending(static hero => hero.playTime).FirstOrDefault() is { } growing)
        {
            // Players see the level as one less.
            int level = growing.level + DataInventoryAPI.LevelsInReach(growing).Levels - 1;
            ways.Add(Texts.General("recommend_to_grow_des", CharacterNameLocalizer.GetCharacterNameLocalized(growing.id), level));
        }
        if (OwnedHeroes.Find(played) is not { } hero) return ways;
        if (hero.ClassToRaise is { } record) ways.Add(Texts.General("recommend_to_raise_des", record.Name));
        if (DataInventoryAPI.CanSpendSkillPoint(played))
        {
            int points = DataInventoryAPI.GetAvailableSkillPoint(played);
            ways.Add(Texts.General("recommend_to_learn_des", CharacterNameLocalizer.GetCharacterNameLocalized(played), points));
        }
        return ways;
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
        string text = index == 0 && _growth.Count > 0 ? Texts.Join("\n", _growth) : Texts.General($"recommend_to_{name}_des");
        _advice.Add(new Label(Theme.Type.Body with { Size = 25 }, text)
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
