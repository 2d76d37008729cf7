using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>Shows whether the dice meet the condition of the card for which they were rolled.</summary>
sealed class DiceResultHeader : Node
{
    const float TextSize = 64;

    readonly Label successHeader = Word(Colour.Good), failureHeader = Word(Colour.Bad);

    public DiceResultHeader()
    {
        Size = new(520, 104);
        Blocks = false;
        On = false;
        Add(new Surface(static size => new TagFace(size, 18)), successHeader, failureHeader);
    }

    public void ShowHeaderResult(RollDiceResult result)
    {
        if (result == RollDiceResult.None) return;
        bool isSuccess = result == RollDiceResult.Success;
        (successHeader.Text, failureHeader.Text) = (Texts.General("dice_success"), Texts.General("dice_failure"));
        (successHeader.On, failureHeader.On) = (isSuccess, !isSuccess);
        AudioController.SPlayAudioCue(isSuccess ? "buff" : "debuff");
        Tweens.Kill(this);
        On = true;
        Alpha = 0;
        Scale = new(.12f, 1);
        this.TweenScale(1, .35).Ease(Eases.OutBack);
        this.TweenAlpha(1, .3);
    }

    static Label Word(SkiaSharp.SKColor colour) => new(Theme.Type.Carved(TextSize, colour)) { Wraps = false };
}
