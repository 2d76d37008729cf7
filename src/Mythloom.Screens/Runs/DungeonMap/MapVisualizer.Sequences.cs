using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.DungeonMap;

// The animations that update the map when the player returns to it. A click skips them.
public sealed partial class MapVisualizer
{
    const double initialShowDelayAfterResume = 1, initialShowDelayAfterFinishStageEvent = .3, scrollToRoomDuration = .3;
    const double RollingFromBoss = 1.1, Parting = .9;

    Tween? _showing;

    /// <summary>False until the map is first shown, which begins with the boss.</summary>
    bool _hasFocusOnBossRoom;

    public bool IsFinishedShowSequence => _showing is null or { IsOver: true };

    void DoShow()
    {
        // At the last depth of a segment, the rooms of the next segment are already shown.
        bool isOpening = SegmentOf(CurrentDepth + 1) > _sheet.OpenSegment;
        scrollView.Offset = new(_hasFocusOnBossRoom ? HeroOffset : LastOffset, 0);
        var show = new Sequence(scrollView).Interval(_hasFocusOnBossRoom ? initialShowDelayAfterFinishStageEvent : initialShowDelayAfterResume);
        if (_hasFocusOnBossRoom) show.Then(_sheet.DoUpdateCurrentSegmentMapElements());
        else
        {
            _sheet.RenderMapElementCurrentStates(isAllowedToMove: true);
            show.Then(DoFocusAtHero(RollingFromBoss));
        }
        if (isOpening)
        {
            show.Then(static () => AudioController.instance.PlayAudioCueSO("map_open"));
            show.Then(_sheet.UnlockAndMoveToNextSegment(Parting)).Together(DoFocusAtHero(Parting));
        }
        (_hasFocusOnBossRoom, scrollView.Draggable) = (true, false);
        _showing = show.OnCompleted(() => scrollView.Draggable = true);
    }

    Tween DoFocusAtHero(double seconds = scrollToRoomDuration)
    {
        scrollView.Stop();
        return Tweens.To(scrollView, static view => view.Offset, static (view, offset) => view.Offset = offset, new Vector2(HeroOffset, 0), seconds)
            .Ease(Eases.InOutCubic);
    }
}
