using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>The passives that the monsters gain, one after the other.</summary>
public sealed record EnhanceMonsterPassiveParam(List<int> Passives) : ViewParam<EnhanceMonsterPassiveParam>(ViewIndex.EnhanceMonsterPassiveView);

/// <summary>Reveals enemy enhancements one by one on a spinning reel, then calls back. Currently not used by any run.</summary>
public sealed class EnhanceMonsterPassiveView : FadingView, IViewWith<EnhanceMonsterPassiveParam>, IRecyclingListOwner
{
    const float CellSide = 186, FlownScale = .3f;
    const int FewestCells = 35, MostCells = 39, CellsAfterGoal = 5;
    const double Spinning = 2, Fading = .3, Pause = .5;

    static readonly Vector2 ReelPlace = new(0, 63), SlotPlace = new(-260, 63);

    readonly RecyclingList scroller;
    readonly Picture fakeRevealElement = new() { Size = new(CellSide), Mode = PictureMode.Whole };
    readonly Panel skillInfo = new() { Size = new(820, 280), Place = ReelPlace };
    readonly Label _description = new(Theme.Type.Body with { Size = 28 }) { Place = new(120, 0), Size = new(500, 220), Align = Anchor.Left };
    readonly TextButton btnClickToContinue, skipBtn;
    List<int> listIdPassive = [];
    int currentPassiveIndex, cellNumber;
    Action? callback;

    public EnhanceMonsterPassiveView() : base(darkness: .7f)
    {
        scroller = new() { Size = new(CellSide, CellSide * 3), Place = ReelPlace, Owner = this, Blocks = false };
        btnClickToContinue = new(Texts.CampaignMode("result_continue"), isCall: true) { Place = new(0, -300), Size = new(360, 90), Clicked = OnClickContinue };
        skipBtn = new(Texts.General("skip")) { Anchor = Anchor.BottomRight, Place = new(-36, 44), Clicked = OnSkip };
        Add(scroller, skillInfo.With(_description), fakeRevealElement, btnClickToContinue, skipBtn);
    }

    int goalIndex => cellNumber - CellsAfterGoal;

    int Passive => listIdPassive[currentPassiveIndex];

    public void OnSetup(EnhanceMonsterPassiveParam param)
    {
        (listIdPassive, currentPassiveIndex) = (param.Passives, 0);
        skipBtn.On = listIdPassive.Count > 1;
    }

    public override void OnShowView(Action? callBack)
    {
        callback = callBack;
        base.OnShowView(null);
        Spin();
    }

    public void OnClickContinue()
    {
        btnClickToContinue.On = false;
        var marker = UIGameConfig.instance.enemyPassivePosAdvenure?.ScreenPlace ?? Stage.PixelSize;
        new Sequence(scroller).Then(skillInfo.TweenAlpha(0, Fading))
            .Then(fakeRevealElement.TweenScreenPlace(marker, Fading)).Together(fakeRevealElement.TweenScale(FlownScale, Fading))
            .OnCompleted(() =>
            {
                if (++currentPassiveIndex < listIdPassive.Count) Spin();
                else callback?.Invoke();
            });
    }

    public void OnSkip()
    {
        Tweens.Kill(scroller);
        OnHideView(() => IngameUIController.instance.ShowMonsterPassive(callback));
    }

    int IRecyclingListOwner.GetNumberOfCells(RecyclingList list) => cellNumber;

    float IRecyclingListOwner.GetCellViewSize(RecyclingList list, int dataIndex) => CellSide;

    CellView IRecyclingListOwner.GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var cell = list.Take(static () => new EnhanceMonsterPassiveElement());
        cell.Init(dataIndex == goalIndex ? Passive : ConfigController.ConfigMonsterEnhancePassivePool.GetRandomIndex());
        return cell;
    }

    void Spin()
    {
        cellNumber = Chance.Looks.Next(FewestCells, MostCells + 1);
        _description.Text = Texts.Adventure(StringUtility.ToEnemyPassive(Passive) + "_des");
        fakeRevealElement.Art = ResourceLoader.instance.GetIconEnemyPassiveEnhance(Passive);
        fakeRevealElement.On = false;
        fakeRevealElement.Place = ReelPlace;
        fakeRevealElement.Scale = Vector2.One;
        scroller.Alpha = 1;
        skillInfo.Alpha = 0;
        btnClickToContinue.On = false;
        scroller.Reload(false);
        scroller.JumpTo(goalIndex, .5f, .5f, seconds: Spinning);
        new Sequence(scroller).Interval(Spinning).Then(() => fakeRevealElement.On = true).Then(scroller.TweenAlpha(0, Fading))
            .Then(fakeRevealElement.TweenPlace(SlotPlace, Fading)).Then(skillInfo.TweenAlpha(1, Pause)).Interval(Pause)
            .OnCompleted(() => btnClickToContinue.On = true);
    }

    sealed class EnhanceMonsterPassiveElement : CellView
    {
        readonly Picture _icon = new() { Size = new(CellSide), Mode = PictureMode.Whole };

        public EnhanceMonsterPassiveElement() => Add(_icon);

        public void Init(int id) => _icon.Art = ResourceLoader.instance.GetIconEnemyPassiveEnhance(id);
    }
}
