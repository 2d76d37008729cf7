using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Home;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <param name="Stage">A stage of the difficulty that is selected first; below 1 for the best that was reached.</param>
public sealed record ChooseEndlessDifficultyParam(int Stage = 0) : ViewParam<ChooseEndlessDifficultyParam>(ViewIndex.ChooseEndlessDifficultyView);

/// <summary>Selects the difficulty of a new endless run: a list that always centres one entry, and the details of that entry.</summary>
public sealed class ChooseEndlessDifficultyView : BaseView, IViewWith<ChooseEndlessDifficultyParam>, IRecyclingListOwner
{
    const float ListX = -380, Top = 104, Unrolling = 90;
    const double Jumping = .5;

    static readonly Vector2 ListPlace = new(ListX, -30);

    readonly MapScenery _scenery = new(ListX);
    readonly RecyclingList scroller;
    readonly ChooseEndlessDifficultyInfomationContainer _info;
    readonly RoundButton _toTop, _toBottom;
    readonly ViewHeader _header;
    readonly EndlessPurses _purses;
    int _highestLevelReach;

    public ChooseEndlessDifficultyView()
    {
        openAudio = "map_open";
        Add(_scenery, new Picture(Colour.Ink.Fade(.5f)) { Fill = true });
        Add(scroller = new RecyclingList
        {
            AnchorMin = Anchor.Bottom, AnchorMax = Anchor.Top, SizeOffset = new(1040, -60), Place = ListPlace,
            Owner = this, Snaps = true, LookAhead = 300,
        });
        scroller.SizeChanged += CentreAgain;
        Add(_toTop = JumpButton("ToTop", MaterialIconKind.ChevronDoubleUp, 130, GoToTop));
        Add(_toBottom = JumpButton("ToBottom", MaterialIconKind.ChevronDoubleDown, -190, GoToBottom));
        Add(_info = new(OnSelectSelectCharacter)
        {
            AnchorMin = Anchor.Bottom, AnchorMax = Anchor.Top, SizeOffset = new(ChooseEndlessDifficultyInfomationContainer.PanelWidth, -Top - 30),
            Place = new(596, (30 - Top) / 2),
        });
        Add(_header = new ViewHeader(OnBack), _purses = new(_info.OnUpdateSelectButton));
    }

    /// <summary>The difficulty that is shown, counted from 0.</summary>
    public int CurrentDiff => _info.CurrentDiff;

    public override void OnSetup() => OnSetup(new ChooseEndlessDifficultyParam());

    public void OnSetup(ChooseEndlessDifficultyParam param) => _highestLevelReach = EndlessEntry.DifficultyAt(param.Stage);

    public override void OnShowView(Action? callBack)
    {
        _header.Title = Texts.General("endless");
        _scenery.Show(EndlessEntry.Difficulties[_highestLevelReach].bgName);
        _info.SetLevel(_highestLevelReach);
        scroller.Reload();
        CentreAgain();
        // Painted in advance, so that a reused cell never shows its previous picture.
        for (int i = 0; i < scroller.Count; i++) EndlessDifficutlyElement.FaceOf(i).Prepare();
        scroller.SlideIn(new(0, Unrolling), ListPlace);
        if (ViewController.instance.GetView<PrepareEndlessView>(ViewIndex.PrepareEndlessView) is { } next) RunAhead(next.StepsAhead(_highestLevelReach));
        callBack?.Invoke();
        // Only on the way to the first run.
        if (TimedOffer.FreeStamina.CanStart && Lesson.IsDue(DataTutorials.KEY_TUT_GO_TO_ENDLESS) && Lesson.IsDue(DataTutorials.KEY_FREE_HOURS))
        {
            new Lesson(DataTutorials.KEY_FREE_HOURS).Highlight("free_hours", () => _purses.FreeHours)
                .Highlight("loop_advice", () => _info.Facts, isMasked: true, wait: Lesson.Soon).Run();
        }
    }

    public override void OnBack() => ViewController.instance.OnSwitchView(ViewIndex.HomeView);

    public void OnSelectSelectCharacter()
    {
        if (_info.IsAffordable) ViewController.instance.OnSwitchView(new PrepareEndlessParam(CurrentDiff));
        else OnOutOfStaminaHandle();
    }

    /// <summary>From a locked difficulty, scrolls to the last unlocked one instead.</summary>
    public void GoToTop() => OnSelectOnLevel(CurrentDiff > EndlessEntry.HighestOpen ? EndlessEntry.HighestOpen : 0);

    public void GoToBottom() => OnSelectOnLevel(EndlessEntry.HighestOpen);

    public void OnSelectOnLevel(int diffIndex)
    {
        if (diffIndex == CurrentDiff) return;
        Show(diffIndex);
        Centre(Jumping);
    }

    int IRecyclingListOwner.GetNumberOfCells(RecyclingList list) => CurrentDiff < 0 ? 0 : EndlessEntry.Difficulties.Count;

    float IRecyclingListOwner.GetCellViewSize(RecyclingList list, int dataIndex) => EndlessDifficutlyElement.HeightOf(dataIndex);

    CellView IRecyclingListOwner.GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var cell = list.Take(() => new EndlessDifficutlyElement(OnSelectOnLevel));
        cell.Init(dataIndex);
        cell.IsCentred = dataIndex == CurrentDiff;
        return cell;
    }

    /// <summary>Updates the details while the player scrolls; during an automatic scroll they show its target.</summary>
    protected override void OnLateUpdate()
    {
        if (!scroller.IsJumping && scroller.SnapRow is >= 0 and int centred && centred != CurrentDiff) Show(centred);
    }

    static void OnOutOfStaminaHandle()
    {
        var offer = TimedOffer.FreeStamina;
        if (!offer.CanStart)
        {
            Exchange();
            return;
        }
        Message.Show(new("notice", "remind_active_free_stamina_content",
            offer.NeedsRequest ? new ButtonData("watch_ads_btn", ButtonType.WatchAds, Start) : new("active_btn", ButtonType.CTA, Start),
            new ButtonData("no", ButtonType.Tier1, Exchange), Exchange));

        void Start() => offer.Start(static () => Sounds.Play("unlock"));

        static void Exchange() => Gates.Energy.TryEnter();
    }

    static RoundButton JumpButton(string name, MaterialIconKind sign, float y, Action clicked) =>
        new(sign, 30) { Name = name, Place = new(ListX - 520, y), Clicked = clicked };

    void Show(int diffIndex)
    {
        _info.SetLevel(diffIndex);
        MarkCentred();
    }

    void MarkCentred()
    {
        (_toTop.On, _toBottom.On) = (CurrentDiff > 0, CurrentDiff < EndlessEntry.HighestOpen);
        for (int i = 0; i < scroller.Count; i++) (scroller.RowAt(i) as EndlessDifficutlyElement)?.IsCentred = i == CurrentDiff;
    }

    /// <summary>Adds space at both ends, so that the first and the last entry can be centred.</summary>
    void CentreAgain()
    {
        if (scroller.Count == 0) return;
        scroller.Insets = new(0, Math.Max(0, scroller.Height - EndlessDifficutlyElement.HeightOf(0)) / 2);
        Centre(0);
        MarkCentred();
    }

    void Centre(double seconds) => scroller.JumpTo(CurrentDiff, .5f, .5f, withSpacing: false, seconds, Eases.OutCubic);
}
