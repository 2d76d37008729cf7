using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Island;

/// <summary>Shows the name of the difficulty above a new island for a moment.</summary>
public sealed class LoopBanner : Node
{
    const double Fading = .2, Sliding = .3, Staying = .9;

    readonly EndlessDifficultyIcon iconDiff = new(200, hasLevel: false);
    readonly Heading txtLoopCount = new(size: 72);

    public LoopBanner()
    {
        (Fill, On) = (true, false);
        Add(new PopupShade(.6f), iconDiff, txtLoopCount);
    }

    public void Play(ConfigEndlessDifficultyLevelRecord difficulty, Action done)
    {
        Tweens.Kill(this);
        iconDiff.Setup(difficulty);
        txtLoopCount.Text = Texts.Adventure($"endless_difficulty_name_{difficulty.idDiffGroup:00}", NumberUtility.IntToRoman(difficulty.levelDiffInGroup));
        On = true;
        Alpha = 0;
        iconDiff.Place = default;
        txtLoopCount.Place = default;
        new Sequence(this).Then(this.TweenAlpha(1, Fading)).Together(txtLoopCount.TweenPlaceY(-90, Sliding)).Together(iconDiff.TweenPlaceY(70, Sliding))
            .Interval(Staying).Then(this.TweenAlpha(0, Fading)).OnCompleted(() =>
            {
                On = false;
                done();
            });
    }

    protected override void OnDisabled()
    {
        Tweens.Kill(this);
        On = false;
    }
}
