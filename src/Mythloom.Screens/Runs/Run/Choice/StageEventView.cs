using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The options for the next stage, of which the player chooses one. The game mode carries out the choice.</summary>
public sealed class StageEventView : BaseView, IViewWith<StageChooserParam>, IViewWith<StageOfferParam>
{
    const int Offers = 3;
    const float Step = 536, Dimmed = .45f;
    const double Coming = .3, Going = .3, Interval = .06;

    readonly BattleStage _stage;
    readonly Heading stageTitleTxt = new() { Anchor = Anchor.Centre, Place = new(0, 398) };
    readonly Node container = new() { Anchor = Anchor.Centre, Place = new(0, -110) };
    readonly List<StageEventSelectionUIContainer> _cards = [];
    ISelectingEventState? parent;
    StageEventSelectionUIContainer? currentSelected;

    /// <param name="stage">Its location is visible in the pictures of the options.</param>
    public StageEventView(BattleStage stage)
    {
        _stage = stage;
        Add(stageTitleTxt, container);
        for (int i = 0; i < Offers; i++) _cards.Add(container.Add(new StageEventSelectionUIContainer(this, i)));
    }

    public IReadOnlyList<StageEventSelectionUIContainer> lsContainer => _cards;

    internal string Scenery => _stage.Scenery;

    public void OnSetup(StageChooserParam param) => parent = param.Chooser;

    public void OnSetup(StageOfferParam param)
    {
        var offers = param.Offers;
        currentSelected = null;
        stageTitleTxt.Text = Texts.General("stage_title", WorldInformation.LocalStage);
        int count = Math.Min(Offers, offers.Count);
        foreach (var (i, card) in _cards.Index())
        {
            card.On = i < count;
            card.Place = new((i - (count - 1) / 2f) * Step, 0);
            if (card.On) card.Init(offers[i].stageEventType, offers[i].specialID, isShowVisualGroup: !ClearSight.IsActive);
        }
    }

    public override void OnShowView(Action? callBack)
    {
        stageTitleTxt.Alpha = 0;
        FadeTitle(1, Coming);
        _stage.Darken(Dimmed, Coming);
        Tweens.Number(-70, 0, Coming * 2, apart => stageTitleTxt.Apart = apart).Ease(Eases.OutCubic).For(stageTitleTxt);
        foreach (var card in _cards) card.OnShow(card.GetIndex * Interval);
        AudioController.instance.PlayAudioCueSO("map_open");
        callBack?.Invoke();
    }

    public override void OnHideView(Action callBack)
    {
        FadeTitle(0, Going);
        _stage.LightAgain();
        foreach (var card in _cards) card.OnHide(Going);
        Tweens.Call(Going, callBack).For(this);
    }

    /// <summary>Selects an option and deselects the others.</summary>
    public void OnClickOn(StageEventSelectionUIContainer card)
    {
        if (currentSelected != card) currentSelected?.OnDeselect();
        currentSelected = card;
    }

    public void OnSelect(int index)
    {
        if (parent?.OnSelect(index) is { } changed) _cards[index].Refresh(changed.stageEventType, changed.specialID);
    }

    void FadeTitle(float alpha, double seconds)
    {
        Tweens.Kill(stageTitleTxt);
        stageTitleTxt.TweenAlpha(alpha, seconds);
    }
}
