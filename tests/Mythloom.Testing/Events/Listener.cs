using System.Text.RegularExpressions;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Events;

/// <summary>Replaces the dialogue on the screen, and waits at every question until the test answers.</summary>
public sealed class Listener : UnseenDialogueUI, IDisposable
{
    Action<int>? _answer;

    public Listener() => DialogueUIController.instance = this;

    /// <summary>What is currently shown: a line, dice, or skills.</summary>
    public string Shown { get; private set; } = "";

    /// <summary>What the last dice were said to bring.</summary>
    public string Outcome { get; private set; } = "";

    /// <summary>Also waits at lines that only need a tap to continue.</summary>
    public bool StopsAtEveryLine { get; init; }

    /// <summary>The number of answers to the current question.</summary>
    public int Answers { get; private set; }

    /// <summary>Everything that the tooltips of the chosen answers explained, as links.</summary>
    public HashSet<string> Explained { get; } = [];

    public bool IsAsking => _answer is not null;

    /// <summary>Chooses an answer or a skill by index. For dice, 0 accepts them and 1 pays for a higher roll.</summary>
    public void Answer(int place)
    {
        var answer = _answer ?? throw new InvalidOperationException($"Nothing is asked after \"{Shown}\".");
        _answer = null;
        answer(place);
    }

    public void Dispose()
    {
        DialogueUIController.instance = IDialogueUI.Unseen;
        DialogueEventBroadcaster.Clear();
    }

    public override void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided)
    {
        Shown = line.Text;
        DialogueEventBroadcaster.OnFinishedShowLine();
        if (DialogueEventBroadcaster.AdvanceDialogue is not { } advance) return;
        if (StopsAtEveryLine) (Answers, _answer) = (1, _ => advance());
        else advance();
    }

    /// <summary>After the normal answers, one more index asks for a question's hint.</summary>
    public override void ShowChoice(IDialogueProvider? provider)
    {
        var choices = provider?.GetChoices() ?? [];
        bool hasHint = provider is QuestionDialogueProvider question && question.IsRemoveable();
        Answers = Math.Max(1, choices.Count) + (hasHint ? 1 : 0);
        _answer = place =>
        {
            if (choices.ElementAtOrDefault(place) is DialogueChoiceSO chosen)
                Explained.UnionWith(chosen.Links.Concat(Regex.Matches(chosen.Response.Text, "<link=\"?([^\">]+)").Select(link => link.Groups[1].Value)));
            if (hasHint && place == choices.Count) DialogueEventBroadcaster.OnPerformAction(IQuestionHandler.Hint, default);
            else DialogueEventBroadcaster.makeDialogueChoiceEvent!(
                choices.ElementAtOrDefault(place) ?? FixDialogueLoader.instance.DefaultDialogueChoiceForNarrator, default);
        };
    }

    public override void OnShowCustomDiceDialogue(CustomDiceDialogueProvider provider)
    {
        var dice = provider.Roller.GetResult();
        Shown = $"dice {dice.x} {Math.Max(dice.y, 0)}";
        Outcome = provider.OutcomeOf?.Invoke(dice) ?? "";
        Answers = provider.Roller.IsAbleToReroll(dice) ? 2 : 1;
        _answer = place =>
        {
            if (place == 0) provider.Roller.Confirm();
            else if (provider.Roller.Reroll(dice).KeepRolling) provider.DisplayDialogueData();
        };
    }

    public override void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager)
    {
        (Shown, Answers) = (string.Join(' ', offer), offer.Count);
        _answer = place => manager.OnSelect(offer[place].groupID,
            offer[place].skillID < 0 ? IAdditionalSkillSelectManager.Learn : IAdditionalSkillSelectManager.LevelUp);
    }

    /// <summary>The answers are the services that can still be used, followed by leaving.</summary>
    public override void ChooseSmithService(List<BlackSmithData> services, ICardModifyGemManager manager, bool isShowAnim, Action onLeave)
    {
        var open = services.FindAll(service => service.remainUseTime > 0);
        (Shown, Answers) = ($"smith {string.Join(' ', services.Select(service => service.remainUseTime))}", open.Count + 1);
        _answer = place =>
        {
            if (place < open.Count) GemService.Offer(open[place], manager);
            else onLeave();
        };
    }

    /// <summary>The index after the last god skips the choice.</summary>
    public override void ChooseGodPassive(List<int> gods, IGodBlessHandler handler)
    {
        (Shown, Answers) = ($"gods {string.Join(' ', gods)}", gods.Count + 1);
        _answer = place =>
        {
            if (place == gods.Count || !TryTakeGodPassive(gods[place], handler)) handler.OnSkip();
        };
    }

    public override void ForceCloseUIDialogue()
    {
        (_answer, Shown) = (null, "");
        DialogueEventBroadcaster.Clear();
    }
}
