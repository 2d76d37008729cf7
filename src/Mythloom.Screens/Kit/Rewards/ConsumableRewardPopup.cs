using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Rewards;

/// <summary>Shows gems or potions that are returned to the inventory.</summary>
public class ConsumableRewardPopup : BasePopup
{
    const float CellSide = 150, LowerButton = -290, RestingButton = -262;

    readonly Node _panel = new() { Fill = true };
    readonly Row rewardPreviewerContainer = new() { Spacing = Space.Wide };
    readonly List<RewardCell> rewardPreviewElements = [];
    readonly Heading _heading = new() { Place = new(0, 170) };
    readonly TextButton _button;
    readonly Sparks spark = new(14) { Size = new(560) };
    readonly PanelTweening tween;
    ConsumableRewardPopupParam data = new([]);
    Sequence? sequence;

    public ConsumableRewardPopup()
    {
        Add(new PopupShade(.86f));
        Add(_panel);
        _panel.Add(spark);
        _panel.Add(rewardPreviewerContainer);
        _panel.Add(_heading);
        _panel.Add(_button = new TextButton("", isCall: true) { Size = new(300, 84), Clicked = Hide });
        tween = new(this, _panel);
    }

    public override void OnSetup(IPopupParam? param)
    {
        data = param as ConsumableRewardPopupParam ?? new([]);
        foreach (var (i, element) in rewardPreviewElements.Use(data.listReward.Count, () => rewardPreviewerContainer.Add(new RewardCell(CellSide))))
            element.Init(data.listReward[i]);
        (_heading.Text, _button.Caption.Text) = (Texts.General("rewards"), Texts.General("confirm"));
        sequence?.Kill();
        Interactable = false;
        _heading.Alpha = 0;
        _button.Alpha = 0;
        _button.Place = new(0, LowerButton);
    }

    /// <summary>Accepts clicks once the animation has ended.</summary>
    public override void OnShowPopup() => tween.OnShow(() =>
    {
        spark.Burst();
        sequence = new Sequence(this).At(0, _heading.TweenAlpha(1, .15)).At(0, _button.TweenAlpha(1, .1)).At(0, _button.TweenPlaceY(RestingButton, .15));
        sequence.OnRealTime().OnCompleted(() => Interactable = true);
    });

    public override void OnHidePopup(Action callback)
    {
        Interactable = false;
        tween.OnHide(() =>
        {
            data.callback?.Invoke();
            On = false;
            callback();
        });
    }

    public override void OnBack()
    {
        if (Interactable) Hide();
    }

    protected override void Release() => data = new([]);
}
