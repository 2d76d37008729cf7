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
        Size = ChallengeBoard.SizeFor(BoardWidth);
        Clicked = OnSelect;
        HoverSound = "hover";
        Add(rect = new Node { Fill = true });
        Motion = new AdvanceButtonMotion(rect.Add(Board));
    }

    public ChallengeBoard Board { get; } = new(BoardWidth);

    public ChallengeData challengeData { get; private set; } = new();

    public void Init(ChallengeData data, int index)
    {
        challengeData = data;
        _index = index;
        Name = $"Challenge {data.challengeID}";
        Board.Show(data);
    }

    public void OnShow(bool isApplyMotion)
    {
        Tweens.Kill(rect);
        rect.Alpha = isApplyMotion ? 0 : 1;
        rect.Place = new(isApplyMotion ? Aside : 0, 0);
        Blocks = !isApplyMotion;
        if (!isApplyMotion) return;
        rect.TweenAlpha(1, Fading).Delay(_index * Interval);
        rect.TweenPlace(default, Sliding).Delay(_index * Interval).OnCompleted(() => Blocks = true);
    }

    public void OnSelect()
    {
        if (!GotoViewUltility.TryGotoChallengeMode(challengeData.challengeID)) AudioController.SPlayAudioCue("locked");
    }
}
