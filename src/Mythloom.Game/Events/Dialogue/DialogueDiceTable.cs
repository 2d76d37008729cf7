using Mythloom.Game.Combat;

namespace Mythloom.Game.Events;

/// <summary>Shows the dice rolled in a battle in the dice dialogue, one roll after another.</summary>
public sealed class DialogueDiceTable : IDiceTable
{
    /// <summary>If the battle ends first, the roll is cancelled and the dialogue closed.</summary>
    public async Task Roll(IDiceRoller roller, DiceRollingType type)
    {
        var battle = CombatController.instance.Session;
        while (DialogueEventBroadcaster.provider is CustomDiceDialogueProvider) await Wait.NextFrame.With(battle);
        ClosingRoller closing = new(roller);
        CustomDiceDialogueProvider provider = new(type, closing) { IsInBattle = true };
        closing.Close = provider.OnFinishDialogue;
        DialogueEventBroadcaster.ShowDialogue(provider);
        try
        {
            while (DialogueEventBroadcaster.provider == provider) await Wait.NextFrame.With(battle);
        }
        finally
        {
            if (DialogueEventBroadcaster.provider == provider) provider.OnFinishDialogue();
        }
    }

    /// <summary>Closes the dialogue when the roll is confirmed, but keeps the listeners of the stage event to which the battle belongs.</summary>
    sealed class ClosingRoller(IDiceRoller roller) : IDiceRoller
    {
        public Action Close { get; set; } = null!;

        public RollDiceResult RollDiceResult => roller.RollDiceResult;

        public void Confirm()
        {
            roller.Confirm();
            DialogueEventBroadcaster.OnFinishRollingDice();
            Close();
        }

        public Int2 GetResult() => roller.GetResult();

        public ReRollDecision DecideIfTheResultValid(Int2 result) => roller.DecideIfTheResultValid(result);

        public ReRollDecision Reroll(Int2 latestResult) => roller.Reroll(latestResult);

        public bool IsAbleToReroll(Int2 currentRs) => roller.IsAbleToReroll(currentRs);

        public List<DiceEffect>? GetEffectTags() => roller.GetEffectTags();

        public int CurrentStack() => roller.CurrentStack();

        public Artwork? IconReRollSprite() => roller.IconReRollSprite();
    }
}
