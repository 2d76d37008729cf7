using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Screens.Home;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Challenges;

/// <summary>A challenge in the list, as a clickable board.</summary>
public sealed class ChallengeModeSelectionElement : Button, IProMotionElement
{
    public const float BoardWidth = 212;

    const float Aside = 50;
    const double Interval = .025, Fading = .15, Sliding = .2;

    readonly Node rect;
    int _index;

    public ChallengeModeSelectionElement()
    {
        (Size, Clicked, HoverSound) = (ChallengeBoard.SizeFor(BoardWidth), OnSelect, "hover");
        Add(rect = new Node { Fill = true });
        Motion = new AdvanceButtonMotion(rect.Add(Board));
    }

    public ChallengeBoard Board { get; } = new(BoardWidth);

    public ChallengeData challengeData { get; private set; } = new();

    public void Init(ChallengeData data, int index)
    {
        (challengeData, _index, Name) = (data, index, $"Challenge {data.challengeID}");
        Board.Show(data);
    }

    public void OnShow(bool isApplyMotion)
    {
        Tweens.Kill(rect);
        (rect.Alpha, rect.Place, Blocks) = (isApplyMotion ? 0 : 1, new(isApplyMotion ? Aside : 0, 0), !isApplyMotion);
        if (!isApplyMotion) return;
        rect.TweenAlpha(1, Fading).Delay(_index * Interval);
        rect.TweenPlace(default, Sliding).Delay(_index * Interval).OnCompleted(() => Blocks = true);
    }

    public void OnSelect()
    {
        if (!GotoViewUltility.TryGotoChallengeMode(challengeData.challengeID)) AudioController.SPlayAudioCue("locked");
    }
}
