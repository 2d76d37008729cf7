namespace Mythloom.Game.Events;

/// <summary>A dialogue whose speaker and answers can be replaced by the event.</summary>
public sealed class CustomEventDialogueProvider : EventDialogueProvider
{
    int _actorID;
    List<IDialogueChoice> _choices;

    public CustomEventDialogueProvider(DialogueDataSO? dialogue, Action? onFinish, bool isSavedData) : base(dialogue, onFinish, isSavedData)
    {
        _choices = base.GetChoices();
        _actorID = base.GetActorID();
    }

    public override List<IDialogueChoice> GetChoices() => _choices;

    public override int GetChoiceCount() => _choices.Count;

    public override int GetActorID() => _actorID;

    public void SetActor(int id) => _actorID = id;

    public void SetChoices(List<IDialogueChoice> choices) => _choices = choices;

    protected override void OnDialogueChanged() => _choices = base.GetChoices();
}

/// <summary>An answer whose text is created by code instead of a dialogue file.</summary>
public sealed class RawStringChoice(string des, int id) : IDialogueChoice
{
    /// <summary>The number that the event receives.</summary>
    public int UniqueID => id;

    public void SetChoice(LocalLabel label)
    {
        label.Source = new();
        label.Text = des;
    }

    public override string ToString() => des;
}
