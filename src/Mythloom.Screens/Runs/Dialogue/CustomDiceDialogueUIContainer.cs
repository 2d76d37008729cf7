using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>Dice tumble to what their roller says. Then the player takes them as they lie, or pays to see them fall again.</summary>
public sealed class CustomDiceDialogueUIContainer : DialogueUIContainer
{
    const int Frames = 18;
    const double FrameTime = .05;
    const float DiceY = 830, Apart = 300, StakesY = 316, ButtonsY = 200, PriceY = -96;

    readonly DiceElement diceElement1 = new(from: -1), diceElement2 = new(from: 1);
    readonly Label numberTxt = new(Theme.Type.Number(110) with { Outline = 9 }) { Name = "Pips", Anchor = Anchor.Centre, Pivot = Anchor.Left, Wraps = false };
    readonly LocalLabel tipTextObject = new(Theme.Type.Note with { Size = 24 }, new("General", "dice_skip_hint")) { Place = new(0, ButtonsY), Wraps = false };
    readonly Label _stakes = new(Theme.Type.Strong with { Size = 34 }) { Place = new(0, StakesY), Wraps = false };
    readonly Node buttonContainer = new() { Size = Vector2.Zero, Place = new(0, ButtonsY) };
    readonly TextButton rerollButton = new("") { Name = "Reroll", Size = new(370, 104), Place = new(-205, 0) };
    readonly TextButton confirmButton = new("", isCall: true, MaterialIconKind.Check) { Name = "Confirm", Size = new(390, 104) };
    readonly Picture iconCurrencyReRoll = new() { Size = new(56), Place = new(-32, PriceY), Blocks = false, Mode = PictureMode.Whole };
    readonly Label rerollText = new(Theme.Type.Number(30)) { Pivot = Anchor.Left, Place = new(Space.Hair, PriceY), Wraps = false };

    CustomDiceDialogueProvider _provider = null!;
    Int2 _result;
    bool _isSkip;

    public CustomDiceDialogueUIContainer()
    {
        Add(diceElement1, diceElement2, numberTxt, _stakes, tipTextObject, buttonContainer);
        buttonContainer.Add(rerollButton, confirmButton);
        rerollButton.Add(iconCurrencyReRoll, rerollText);
        rerollButton.Clicked = OnClickReRollButton;
        confirmButton.Clicked = () => Roller.Confirm();
    }

    IDiceRoller Roller => _provider.Roller;

    bool AreTwo => _provider.DialogueType == DiceRollingType.D6_2;

    IEnumerable<DiceElement> Dice => AreTwo ? [diceElement1, diceElement2] : [diceElement1];

    public void Roll(CustomDiceDialogueProvider provider)
    {
        (_provider, _stakes.Text) = (provider, provider.Stakes);
        diceElement2.On = AreTwo;
        (diceElement1.Place, diceElement2.Place) = (new(AreTwo ? -Apart / 2 : 0, DiceY), new(Apart / 2, DiceY));
        numberTxt.Place = new(AreTwo ? 340 : 190, DiceY);
        Throw(Roller.GetResult());
    }

    /// <summary>Stops dice that tumble, and takes those that lie, unless there is something to decide.</summary>
    public void OnClickSkipButton()
    {
        _isSkip = true;
        if (buttonContainer is { On: true, Blocks: true } && !rerollButton.On) Roller.Confirm();
    }

    void OnClickReRollButton()
    {
        if (Roller.Reroll(_result) is { KeepRolling: true } decision) Throw(decision.NewResult);
    }

    void Throw(Int2 result)
    {
        (_result, _isSkip) = (result, false);
        (buttonContainer.On, numberTxt.On, tipTextObject.On) = (false, false, true);
        StartRoutine(RollTheDice());
    }

    IEnumerator<Wait> RollTheDice()
    {
        foreach (var die in Dice) die.OnShow(Frames * FrameTime);
        for (int frame = 0; frame < Frames && !_isSkip; frame++)
        {
            // It turns more slowly as it runs out.
            if (frame < Frames / 2 || frame % 2 == 0) Tumble();
            yield return Wait.Seconds(FrameTime);
        }
        Settle();
        if (_provider.IsAutoFinish) Roller.Confirm();
        else if (Roller.DecideIfTheResultValid(_result) is { KeepRolling: true } again)
        {
            yield return Wait.Seconds(Timing.RiseNumber.Seconds);
            Throw(again.NewResult);
        }
        else ShowButtons();
    }

    void Tumble()
    {
        AudioController.SPlayAudioCue("dice");
        foreach (var die in Dice) die.Tumble();
    }

    void Settle()
    {
        AudioController.SPlayAudioCue("map_step");
        diceElement1.SetResult(_result.x);
        if (AreTwo) diceElement2.SetResult(_result.y);
        (numberTxt.Text, numberTxt.On, numberTxt.Scale, tipTextObject.On) = ($"{Dice.Sum(die => die.Value)}", true, new(.6f), false);
        numberTxt.TweenScale(1, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
    }

    /// <summary>They take no press before they are seen: it would be the second of those that stopped the dice.</summary>
    void ShowButtons()
    {
        rerollButton.On = Roller.IsAbleToReroll(_result);
        (rerollButton.Caption.Text, confirmButton.Caption.Text) = (Texts.General("reroll"), Texts.General("confirm"));
        (iconCurrencyReRoll.Art, rerollText.Text) = (Roller.IconReRollSprite(), $"{Roller.CurrentStack()}/1");
        confirmButton.Place = new(rerollButton.On ? 205 : 0, 0);
        (buttonContainer.On, buttonContainer.Blocks, buttonContainer.Alpha) = (true, false, 0);
        buttonContainer.TweenAlpha(1, 2 * Switching).OnCompleted(() => buttonContainer.Blocks = true);
    }
}
