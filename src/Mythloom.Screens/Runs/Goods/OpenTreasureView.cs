using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Goods;

/// <param name="IsAnimated">Whether the rewards fly out of the chest first.</param>
public sealed record OpenTreasureParam(List<OpenRewardData> Rewards, ITreasureContainer Container, bool IsAnimated)
    : ViewParam<OpenTreasureParam>(ViewIndex.OpenTreasureView);

/// <summary>
/// The rewards of a treasure above its open chest. The player takes them one by one or all at once; if he can only take one, he selects it and confirms.
/// </summary>
public sealed class OpenTreasureView : FadingView, IViewWith<OpenTreasureParam>
{
    const float Step = 284, RowHeight = 690, WidestRow = 1700;

    readonly List<TreasureRewardElement> elements = [];
    readonly Node contentRect = new() { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, RowHeight) };
    readonly Heading txtSubTitle = new(size: 38) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 930) };
    readonly Node _chest = new() { Anchor = Anchor.Bottom, Place = ChestArt.Place, Size = ChestArt.FullSize };
    readonly Sparks _sparks = new(26) { Size = new(1100), Place = new(0, 80) };
    readonly TextButton _button;
    List<OpenRewardData> rewardDatas = [];
    ITreasureContainer controler = null!;
    Sequence? sequence;
    bool isShowAnim;
    int _currentIndex;

    public OpenTreasureView() : base(darkness: .5f)
    {
        Add(_chest.With(new Surface(static _ => new ChestArt(IsOpen: true)), _sparks), txtSubTitle, contentRect);
        Add(_button = new TextButton("", isCall: true, MaterialIconKind.TreasureChest)
        {
            Name = "Take treasure", Anchor = Anchor.Bottom, Place = new(0, 86), Size = new(360, 110), Clicked = OnSelectAll,
        });
    }

    public void OnSetup(OpenTreasureParam param)
    {
        (rewardDatas, controler, isShowAnim) = (param.Rewards, param.Container, param.IsAnimated);
        _currentIndex = -1;
        sequence?.Complete();
        while (elements.Count < rewardDatas.Count)
        {
            int place = elements.Count;
            elements.Add(contentRect.Add(new TreasureRewardElement
            {
                Name = $"Treasure {place}", Clicked = () => OnTapped(place), Refused = () => Refuse(place),
            }));
        }
        foreach (var (i, element) in elements.Index())
        {
            element.On = i < rewardDatas.Count && !rewardDatas[i].isCollected;
            if (element.On) element.Init(rewardDatas[i], isCovered: isShowAnim);
        }
        bool isChoice = controler.IsSelectReward;
        txtSubTitle.Text = isChoice ? Texts.Adventure("select_limit_treasure", 1, rewardDatas.Count) : Texts.General("treasure_popup_des");
        (_button.Caption.Text, _button.Interactable) = (Texts.General(isChoice ? "confirm" : "take_all"), !isChoice);
        contentRect.Scale = new(Math.Min(1, WidestRow / (Step * rewardDatas.Count)));
        foreach (var (element, place) in Row()) element.Place = place;
    }

    /// <summary>The rewards fly out of the chest and turn over one after the other.</summary>
    public override void OnShowView(Action? callBack)
    {
        if (!isShowAnim)
        {
            base.OnShowView(callBack);
            return;
        }
        Alpha = 1;
        Interactable = false;
        txtSubTitle.Alpha = 0;
        _button.Alpha = 0;
        AudioController.SPlayAudioCue("chest_open");
        _sparks.Burst();
        sequence = new Sequence(this).At(0, _chest.PunchScale(new(-.05f, .1f), .35, 3)).At(0, FadeNightIn());
        double start = 0;
        foreach (var (element, place) in Row())
        {
            (element.Place, element.Scale) = (new(0, 260 - RowHeight), Vector2.Zero);
            sequence.At(start, element.TweenPlace(place, .35).Ease(Eases.OutCubic)).At(start, element.TweenScale(1, .35).Ease(Eases.OutBack));
            sequence.At(start + .35, element.TurnOver());
            start += Timing.CardInterval * 1.5;
        }
        sequence.At(start + .3, txtSubTitle.TweenAlpha(1, .2)).At(start + .3, _button.TweenAlpha(1, .2)).OnCompleted(() =>
        {
            Interactable = true;
            callBack?.Invoke();
        });
    }

    /// <summary>The remaining rewards with their positions.</summary>
    IEnumerable<(TreasureRewardElement Element, Vector2 Place)> Row()
    {
        var left = elements.FindAll(static element => element.On);
        return left.Select((element, i) => (element, new Vector2((i - (left.Count - 1) / 2f) * Step, 0)));
    }

    void OnTapped(int place)
    {
        if (!controler.IsSelectReward)
        {
            OnSelectReward(place);
            return;
        }
        AudioController.SPlayAudioCue("gem_selected");
        (_currentIndex, _button.Interactable) = (place, true);
        foreach (var (i, element) in elements.Index()) element.IsChosen = i == place;
    }

    void OnSelectReward(int place)
    {
        var reward = rewardDatas[place];
        var all = rewardDatas;
        var container = controler;
        (reward.isCollected, elements[place].On) = (true, false);
        AudioController.SPlayAudioCue(reward.type switch { TreasureType.Card => "press", TreasureType.Currency => "coin", _ => "gem" });
        var position = elements[place].IconPosition;
        MoveTogether();
        container.OnSelectReward(reward, position, CheckReward, onBack: () =>
        {
            reward.isCollected = false;
            ShowAgain();
        });

        void CheckReward()
        {
            if (!container.IsAllowToSelectMore(all)) container.OnFinishSelectReward();
            else if (reward.type == TreasureType.Card) ShowAgain();
        }

        void ShowAgain() => IRunView.Current.OpenTreasure(all, container, isShowAnim: false);
    }

    void Refuse(int place)
    {
        (rewardDatas[place].isCollected, elements[place].On) = (true, false);
        if (controler.IsAllowToSelectMore(rewardDatas)) MoveTogether();
        else controler.OnFinishSelectReward();
    }

    void MoveTogether()
    {
        foreach (var (element, to) in Row()) element.TweenPlace(to, Timing.Panel.Seconds).Ease(Timing.Panel.Ease);
    }

    void OnSelectAll()
    {
        Interactable = false;
        AudioController.SPlayAudioCue("claim");
        controler.OnSelectReward(rewardDatas, elements.ConvertAll(static element => element.IconPosition), _currentIndex);
    }
}
