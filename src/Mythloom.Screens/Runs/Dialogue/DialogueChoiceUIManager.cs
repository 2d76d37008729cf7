using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>The answers of a dialogue below each other. They accept clicks only once the player can have seen them.</summary>
sealed class DialogueChoiceUIManager : Node
{
    /// <summary>Also of the panel above the answers. The hero's skills fit beside it.</summary>
    public const float FullWidth = 1460;

    /// <summary>Above the panel with the line. Tooltips grow upwards from here.</summary>
    public const float TooltipY = 378;

    const int Most = 4;
    const float Top = 206, Sunk = 50, Gap = 8, Bottom = 10, MostHeight = 84;

    readonly DialogueChoiceFiller[] listChoiceButtons = [.. Enumerable.Range(1, Most).Select(number => new DialogueChoiceFiller { Name = $"Answer {number}" })];
    readonly TextButton rerollQuestion = new("", icon: MaterialIconKind.Feather) { Name = "Hint", Size = new(440, 72), Place = new(0, 450) };

    public DialogueChoiceUIManager()
    {
        (Size, On) = (Vector2.Zero, false);
        foreach (var button in listChoiceButtons) Add(button);
        Add(rerollQuestion).Clicked = OnSelectRemoveQuestion;
    }

    public void FillChoices(List<IDialogueChoice> choices) => Show(choices, hasHint: false);

    public void FillQuestion(QuestionDialogueProvider question) => Show(question.GetChoices(), question.IsRemoveable());

    public void HideChoice()
    {
        if (On) Slide(-Sunk, 0, () => On = false);
    }

    static void OnSelectRemoveQuestion() => DialogueEventBroadcaster.OnPerformAction(IQuestionHandler.Hint, default);

    /// <summary>Four answers are arranged in two columns, because four rows would be too low for long texts.</summary>
    void Show(List<IDialogueChoice> choices, bool hasHint)
    {
        if (choices.Count > Most) Log.Error("There are more choices than buttons");
        int columns = choices.Count >= Most ? 2 : 1, rows = Math.Max(1, (choices.Count + columns - 1) / columns);
        float height = Math.Min(MostHeight, (Top - Bottom) / rows - Gap), cell = (FullWidth + Gap) / columns;
        foreach (var (i, button) in listChoiceButtons.Index())
        {
            (button.Size, button.On) = (new(cell - Gap, height), i < choices.Count);
            button.Place = new((i % columns - (columns - 1) / 2f) * cell, Top - height / 2 - i / columns * (height + Gap));
            button.ExplainAbove(TooltipY - button.Place.Y - height / 2);
            if (button.On) button.FillChoice(choices[i]);
        }
        (rerollQuestion.On, rerollQuestion.Caption.Text) = (hasHint, Texts.General("quiz_hint"));
        On = true;
        Alpha = 0;
        Place = new(0, -Sunk);
        Slide(0, 1);
        // Who clicks through the lines may go on, but can't have chosen yet.
        Tweens.Call(choices.Count > 1 ? ClickJudge.Reaction : Timing.Panel.Seconds, () => Interactable = true).For(this);
    }

    void Slide(float y, float alpha, Action? done = null)
    {
        Interactable = false;
        Tweens.Kill(this);
        this.TweenAlpha(alpha, Timing.Panel.Seconds);
        var slide = this.TweenPlaceY(y, Timing.Panel.Seconds).Ease(Timing.Panel.Ease);
        if (done != null) slide.OnCompleted(done);
    }
}
