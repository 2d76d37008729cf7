using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Events;

/// <summary>What is said, and what the player can answer. <see cref="DialogueFile"/> says how it is written.</summary>
[JsonConverter(typeof(DialogueFileReader))]
public class DialogueDataSO : INamedContent
{
    /// <summary>A run that was left goes on with the dialogue of this name.</summary>
    public string name = "";

    string _folder = "";

    public List<SpecialEventDialogueLineData> DialogueLines { get; init; } = [];

    /// <summary>Offered after the last line.</summary>
    public List<DialogueChoiceSO> Choices { get; init; } = [];

    public override string ToString() => name;

    void INamedContent.TakeName(string path)
    {
        int end = path.LastIndexOf('/') + 1;
        (_folder, name) = (path[..end], path[end..]);
        foreach (var choice in Choices) choice.LiesIn(_folder);
    }
}

/// <summary>Its last line stays until the dice fall.</summary>
public sealed class RollingDiceDialogueDataSO : DialogueDataSO;

/// <summary>Marks a dialogue about dice of any kind. It plays like any other.</summary>
public sealed class CustomDiceDialogueDataSO : DialogueDataSO;

/// <summary>Marks a dialogue about two dice. It plays like any other.</summary>
public sealed class DoubleDiceDialogueDataSO : DialogueDataSO;

/// <summary>Lines that one speaker says one after the other.</summary>
public class SpecialEventDialogueLineData
{
    /// <summary>The player's hero is 0 or less, all others stand in the table of actors.</summary>
    public int actorId;

    /// <summary>Only the outline of the speaker is seen.</summary>
    public bool IsHided;

    public DialogueTalkingSide Side;

    /// <summary>A narrator waits for a button after these lines.</summary>
    public bool IsRequiredContinueBtn;

    public List<LocalText> dialogueLines = [];

    /// <summary>Who may speak, for tools that edit dialogues.</summary>
    public static List<(string Name, int Id)> SpeakerChoices() =>
        [("Player", 0), .. ConfigController.ConfigActor.Records.Select(actor => (actor.keyLocalize, actor.id))];
}

public enum DialogueTalkingSide : byte
{
    /// <summary>Whoever the hero meets.</summary>
    Right = 0,

    /// <summary>The hero's own side.</summary>
    Left = 1,
}
