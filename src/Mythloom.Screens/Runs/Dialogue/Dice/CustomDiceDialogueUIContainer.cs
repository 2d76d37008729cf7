using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>Plays a dice roll whose result comes from the roller. The player then accepts the result or pays to roll again.</summary>
public sealed class CustomDiceDialogueUIContainer : DialogueUIContainer
{
    const int Frames = 18;
    const double FrameTime = .05;
    const float DiceY = 830, Apart = 300, StakesY = 316, RuleY = 294, OutcomeY = 346, RuleScale = .7f, HeaderY = 618, PriceY = -96;

    /// <summary>Height of the buttons; in a battle they are placed above the hand.</summary>
    const float ButtonsY = 200, ButtonsYInBattle = 470;

    readonly DiceElement diceElement1 = new(from: -1), diceElement2 = new(from: 1);
    readonly Label numberTxt = new(Theme.Type.Number(110) with { Outline = 9 }) { Name = "Pips", Anchor = Anchor.Centre, Pivot = Anchor.Left, Wraps = false };
    readonly LocalLabel tipTextObject = new(Theme.Type.Note with { Size = 24 }, new("General", "dice_skip_hint")) { Wraps = false };
    readonly Label _stakes = new(Theme.Type.Strong with { Size = 34 }) { Wraps = false };
    readonly Label _outcome = new(Theme.Type.Carved(54) with { Outline = 3 }) { Place = new(0, OutcomeY), Wraps = false };
    readonly Node effectTagContainer = new() { Size = Vector2.Zero };
    readonly List<DialogueIconEffectTagElement> effectTags = [];
    readonly DiceResultHeader _resultHeader = new() { Place = new(0, HeaderY) };
    readonly Node buttonContainer = new() { Size = Vector2.Zero };
    readonly TextButton rerollButton = new("") { Name = "Reroll", Size = new(370, 104), Place = new(-205, 0) };
    readonly TextButton confirmButton = new("", isCall: true, MaterialIconKind.Check) { Name = "Confirm", Size = new(390, 104) };
    readonly Picture iconCurrencyReRoll = new() { Size = new(56), Place = new(-32, PriceY), Blocks = false, Mode = PictureMode.Whole };
    readonly Label rerollText = new(Theme.Type.Number(30)) { Pivot = Anchor.Left, Place = new(Space.Hair, PriceY), Wraps = false };
    CustomDiceDialogueProvider _provider = null!;
    Int2 _result;
    bool _isSkip;

    public CustomDiceDialogueUIContainer()
    {
        Add(diceElement1, diceElement2, numberTxt, _stakes, _outcome, effectTagContainer, _resultHeader, tipTextObject, buttonContainer);
        buttonContainer.Add(rerollButton, confirmButton);
        rerollButton.Add(iconCurrencyReRoll, rerollText);
        rerollButton.Clicked = OnClickReRollButton;
        confirmButton.Clicked = OnClickConfirmButton;
    }

    /// <summary>The displayed values of the dice.</summary>
    [UnusedByGame]
    public IEnumerable<int> Faces => Dice.Select(static die => die.Value);

    IDiceRoller Roller => _provider.Roller;

    bool AreTwo => _provider.DialogueType == DiceRollingType.D6_2;

    string Outcome => _provider.OutcomeOf?.Invoke(_result) ?? "";

    DiceElement[] Dice => AreTwo ? [diceElement1, diceElement2] : [diceElement1];

    public void Roll(CustomDiceDialogueProvider provider)
    {
        (_provider, _stakes.Text) = (provider, provider.Stakes);
        diceElement2.On = AreTwo;
        (diceElement1.Place, diceElement2.Place) = (new(AreTwo ? -Apart / 2 : 0, DiceY), new(Apart / 2, DiceY));
        numberTxt.Place = new(AreTwo ? 340 : 190, DiceY);
        effectTagContainer.Place = new(-numberTxt.Place.X - 40, DiceY);
        buttonContainer.Place = tipTextObject.Place = new(0, provider.IsInBattle ? ButtonsYInBattle : ButtonsY);
        Throw(Roller.GetResult());
    }

    /// <summary>Stops rolling dice at once. If they have stopped already, accepts the result unless the player has a choice.</summary>
    public void OnClickSkipButton()
    {
        _isSkip = true;
        if (buttonContainer is { On: true, Blocks: true } && !rerollButton.On) OnClickConfirmButton();
    }

    /// <summary>Something from the bag can change what the dice bring, and whether they can be rolled again.</summary>
    public void Refresh()
    {
        if (!buttonContainer.On) return;
        _outcome.Text = Outcome;
        SetupReRollStack();
    }

    void OnClickConfirmButton() => Roller.Confirm();

    void OnClickReRollButton()
    {
        if (Roller.Reroll(_result) is { KeepRolling: true } decision) Throw(decision.NewResult);
    }

    void SetupEffect(List<DiceEffect> effects)
    {
        const float step = 92;
        foreach (var (i, tag) in effectTags.Use(effects.Count, () => effectTagContainer.Add(new DialogueIconEffectTagElement())))
        {
            tag.Place = new(-step * i, 0);
            tag.Show(effects[i]);
        }
    }

    void Throw(Int2 result)
    {
        SetupEffect(Roller.GetEffectTags() ?? []);
        _result = result;
        buttonContainer.On = false;
        _resultHeader.On = false;
        StopRoutines();
        StartRoutine(RollUntilValid());
    }

    /// <summary>Rolls all dice, then repeats those that an effect rejects, until the result is accepted.</summary>
    IEnumerator<Wait> RollUntilValid()
    {
        yield return StartRoutine(RollTheDice(Dice));
        if (_provider.IsAutoFinish)
        {
            Roller.Confirm();
            yield break;
        }
        while (Roller.DecideIfTheResultValid(_result) is { KeepRolling: true } again)
        {
            DiceElement[] rejected = [.. Dice.Where((die, i) => again.IndexRerolled[i] || die.Value != Pips(again.NewResult, die))];
            _result = again.NewResult;
            if (again.EffectThatCausesReroll is { Length: > 0 } effect)
            {
                foreach (var die in rejected) die.ShowEffect(effect);
                yield return Wait.Seconds(DiceElement.EffectSeconds);
            }
            else yield return Wait.Seconds(Timing.RiseNumber.Seconds);
            yield return StartRoutine(RollTheDice(rejected));
        }
        _resultHeader.ShowHeaderResult(Roller.RollDiceResult);
        ShowButtons();
    }

    IEnumerator<Wait> RollTheDice(DiceElement[] thrown)
    {
        _isSkip = false;
        numberTxt.On = false;
        ShowOutcome("");
        tipTextObject.On = true;
        foreach (var die in thrown) die.OnShow(Frames * FrameTime);
        for (int frame = 0; frame < Frames && !_isSkip; frame++)
        {
            // The values change less often towards the end.
            if (frame < Frames / 2 || frame % 2 == 0)
            {
                AudioController.SPlayAudioCue("dice");
                foreach (var die in thrown) die.Tumble();
            }
            yield return Wait.Seconds(FrameTime);
        }
        SetupResult(thrown);
    }

    void SetupResult(DiceElement[] thrown)
    {
        AudioController.SPlayAudioCue("map_step");
        foreach (var die in thrown) die.SetResult(Pips(_result, die));
        numberTxt.Text = $"{Dice.Sum(die => die.Value)}";
        numberTxt.On = true;
        numberTxt.Scale = new(.6f);
        tipTextObject.On = false;
        numberTxt.TweenScale(1, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
        ShowOutcome(Outcome);
    }

    /// <summary>Once it is known, what the dice bring is written large and their rule small below it.</summary>
    void ShowOutcome(string outcome)
    {
        _outcome.Text = outcome;
        bool isKnown = outcome != "";
        _stakes.Place = new(0, isKnown ? RuleY : StakesY);
        _stakes.Scale = new(isKnown ? RuleScale : 1);
        if (isKnown) _outcome.Pop();
    }

    int Pips(Int2 result, DiceElement die) => die == diceElement1 ? result.x : result.y;

    /// <summary>The buttons ignore clicks while they appear, because a second click was meant to stop the dice.</summary>
    void ShowButtons()
    {
        (rerollButton.Caption.Text, confirmButton.Caption.Text) = (Texts.General("reroll_higher"), Texts.General("confirm"));
        SetupReRollStack();
        buttonContainer.On = true;
        buttonContainer.Blocks = false;
        buttonContainer.Alpha = 0;
        buttonContainer.TweenAlpha(1, 2 * Switching).OnCompleted(() => buttonContainer.Blocks = true);
    }

    /// <summary>A reroll without an icon for its price shows no amount.</summary>
    void SetupReRollStack()
    {
        rerollButton.On = Roller.IsAbleToReroll(_result);
        confirmButton.Place = new(rerollButton.On ? 205 : 0, 0);
        (iconCurrencyReRoll.Art, rerollText.Text) = (Roller.IconReRollSprite(), $"{Roller.CurrentStack()}/1");
        iconCurrencyReRoll.On = rerollText.On = iconCurrencyReRoll.Art is not null;
    }
}
