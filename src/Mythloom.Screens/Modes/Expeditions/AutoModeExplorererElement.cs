using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>An expedition slot: the hero walks from left to right as time passes, and carries a bundle when he is back.</summary>
public sealed class AutoModeExplorererElement : Button
{
    const float StepsPerSecond = 2.2f, StepHeight = 4, StepTilt = 2.5f;

    readonly Surface _face;
    readonly Node _body, _runInfo = new() { Fill = true, Blocks = false };
    readonly Node _walker = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Bottom, Size = new(1) };
    readonly Figure characterSkeleton = new() { Anchor = Anchor.Bottom, Place = default };
    readonly Picture _woven = new(Colour.Lamp) { Anchor = Anchor.BottomLeft, Pivot = Anchor.Left, Height = 4 };
    readonly Picture _bundle = new(Pictures.Find("expedition_bundle")) { Anchor = Anchor.Bottom, Pivot = Anchor.Bottom, Mode = PictureMode.Whole };
    readonly Picture iconItem = new() { Anchor = Anchor.TopLeft, Place = new(74, -8), Size = new(40), Mode = PictureMode.Whole };
    readonly EndlessDifficultyIcon iconDiff = new(66) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(58, 22) };
    readonly Label txtRate = new(Theme.Type.Number(28)) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(58, -44), Wraps = false };
    readonly Label txtDiff = AtTheEnd(new Label(Theme.Type.Note), 44, 18), txtState = AtTheEnd(new Label(Theme.Type.Carved(28)), 8, 28);
    readonly TimerCountdown _countdown = AtTheEnd(new TimerCountdown(Theme.Type.Number(30, Colour.Lamp)), 8, 30);
    readonly Icon _vacancy = new(MaterialIconKind.Walk, 40, Colour.Muted) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(TrailFace.RingX, 0) };
    readonly Tag _empty = new(size: 22) { Anchor = Anchor.Left, Pivot = Anchor.Left, Place = new(TrailFace.RingX + 52, 0) };
    readonly TextButton _action = new("")
    {
        Name = "Action", Anchor = Anchor.Right, Pivot = Anchor.Centre, Place = new(-TrailFace.RightEnd / 2 - 4, -38), Size = new(148, 44),
    };
    int _indexData = -1, _idSkin;
    AutoRunState _state;

    public AutoModeExplorererElement(Vector2 size)
    {
        (Size, ClickSound, HoverSound) = (size, "press", "hover");
        Add(_body = new Node { Fill = true });
        Motion = new AdvanceButtonMotion(_body) { scaleAmount = 1.015f };
        float figureScale = size.Y / 640;
        characterSkeleton.Scale = new(figureScale);
        _bundle.Size = new(size.Y * .42f);
        _bundle.Place = new(-size.Y * .3f, 0);
        _woven.Place = new(TrailFace.XOf(size.X, 0), TrailFace.WayHeight);
        _runInfo.Add(_woven, _walker.With(_bundle, characterSkeleton), iconDiff, iconItem, txtRate, txtDiff, txtState, _countdown);
        _body.Add(_face = new Surface(FaceOf(0)), _runInfo, _vacancy, _empty, _action);
    }

    /// <summary>Called with the index of a finished run; null for a read-only slot.</summary>
    public Action<int>? OnClaimReward { get; init; }

    /// <summary>Called with the index of an unfinished run; null for a read-only slot.</summary>
    public Action<int>? OnAbaddonTheRun { get; init; }

    bool IsBack => (_state & AutoRunState.FINISHED) != 0 && _state != AutoRunState.WAITING;

    /// <summary>The progress of the run, 0 to 1.</summary>
    float Progress => _state switch
    {
        AutoRunState.ONGOING => 1 - (float)Math.Min(AutoModeDataAPI.SecondsToNext / AutoModeDataAPI.Duration.TotalSeconds, 1),
        AutoRunState.INQUEUE or AutoRunState.WAITING => 0,
        _ => 1,
    };

    /// <param name="run">Null for an empty slot.</param>
    public void Init(AutoModeRun? run, int indexData)
    {
        (_indexData, _state) = (run is null ? -1 : indexData, run?.state ?? AutoRunState.NONE);
        _runInfo.On = run != null;
        _vacancy.On = run == null;
        _empty.On = run == null;
        _empty.Text = Texts.General("empty_slot");
        _action.On = run != null && OnClaimReward != null;
        Interactable = _action.On;
        _face.Show(FaceOf(indexData));
        _countdown.StopTime();
        if (run is null) return;

        var difficulty = AutoModeDataAPI.DifficultyOf(run.diffLevel);
        iconDiff.Setup(difficulty);
        txtDiff.Text = Gates.NameOf(difficulty);
        int skin = DataAPIController.GetEquippedSkinId(run.idCharacter);
        if (skin != _idSkin) characterSkeleton.SetupGraphic(_idSkin = skin);
        SetupItem(run);
        SetupFullState();
    }

    /// <summary>Turns the slot over to show the new run.</summary>
    public void Insert(AutoModeRun run, int indexData)
    {
        Init(run, indexData);
        Tweens.Kill(this);
        (Alpha, Scale) = (1, new(1, 0));
        this.TweenScale(1, .2).Ease(Eases.OutBack);
    }

    protected override void OnClicked()
    {
        if (IsBack) OnClaimReward?.Invoke(_indexData);
        else PopupController.instance.ShowPopup(new AutoModeRunInspectingPopupParam(_indexData));
    }

    protected override void OnUpdate()
    {
        if (_state == AutoRunState.ONGOING) PlaceWalker(MathF.Sin((float)Clock.Time * StepsPerSecond * MathF.PI));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _countdown.StopTime();
    }

    static T AtTheEnd<T>(T label, float y, float size) where T : Label
    {
        label.Anchor = Anchor.Right;
        label.Pivot = Anchor.Centre;
        label.Place = new(-TrailFace.RightEnd / 2 - 4, y);
        label.Size = new(156, size * 1.5f);
        label.Align = Anchor.Centre;
        label.Wraps = false;
        label.AutoSize = (Theme.Type.Smallest, size);
        return label;
    }

    Func<Vector2, Artwork> FaceOf(int slot)
    {
        bool isWon = _state == AutoRunState.SUCCESS, isEmpty = _indexData < 0;
        return size => new LightBoxFace(size, new TrailFace(size, slot, isEmpty), isWon ? Metals.Gold : isEmpty ? Metals.Iron : Metals.Copper, isWon);
    }

    void SetupItem(AutoModeRun run)
    {
        iconItem.On = run.itemIDUsed > 0;
        if (iconItem.On) iconItem.Art = ResourceLoader.instance.GetIconAutoModeItem(run.itemIDUsed);
        (txtRate.Text, txtRate.Colour) = (Texts.Compose($"{AutoModeDataAPI.GetSuccessRate(run.diffLevel, run.itemIDUsed):0%}"),
            iconItem.On ? Colour.Good : Colour.Text);
    }

    void SetupFullState()
    {
        bool isOnTheWay = _state == AutoRunState.ONGOING, isWon = _state == AutoRunState.SUCCESS;
        _countdown.On = isOnTheWay;
        txtState.On = !isOnTheWay;
        _bundle.On = IsBack;
        characterSkeleton.Frozen = IsBack;
        if (isOnTheWay) _countdown.StartTime(0, (float)AutoModeDataAPI.SecondsToNext, "", "", null);
        txtState.Text = IsBack ? Texts.General(isWon ? "success" : "failure")
            : TimerUtility.FloatToTimeString((float)AutoModeDataAPI.Duration.TotalSeconds, true);
        txtState.Style = IsBack ? Theme.Type.Carved(28, isWon ? Colour.Good : Colour.Unaffordable) : Theme.Type.Number(28, Colour.Muted);
        _bundle.Scale = new(isWon ? 1 : .62f);
        (_action.Caption.Text, _action.Dye) = IsBack ? (Texts.General("claim_btn"), Colour.Deed) : (Texts.General("expedition_recall"), Colour.Button);
        _action.Clicked = () => (IsBack ? OnClaimReward : OnAbaddonTheRun)?.Invoke(_indexData);
        PlaceWalker(0);
    }

    /// <param name="step">The phase of the walking movement, -1 to 1.</param>
    void PlaceWalker(float step)
    {
        float x = TrailFace.XOf(Width, Progress);
        (_walker.Place, _walker.Angle) = (new(x, TrailFace.WayHeight + Math.Abs(step) * StepHeight), step * StepTilt);
        _woven.Width = MathF.Round(x - _woven.Place.X);
    }
}
