using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Events;

/// <summary>The lines of a dialogue and the player's answers. <see cref="DialogueFile"/> describes the file format.</summary>
[JsonConverter(typeof(DialogueFileReader))]
public class DialogueDataSO : INamedContent
{
    /// <summary>Saved as the current dialogue, so that a run can be resumed with it.</summary>
    public string name = "";

    string _folder = "";

    public List<SpecialEventDialogueLineData> DialogueLines { get; init; } = [];

    /// <summary>Offered after the last line.</summary>
    public List<DialogueChoiceSO> Choices { get; init; } = [];

    public override string ToString() => name;

    void INamedContent.SetPath(string path)
    {
        int end = path.LastIndexOf('/') + 1;
        (_folder, name) = (path[..end], path[end..]);
        foreach (var choice in Choices) choice.SetFolder(_folder);
    }
}

/// <summary>A dialogue whose last line stays on the screen until the dice were rolled.</summary>
public sealed class RollingDiceDialogueDataSO : DialogueDataSO;

/// <summary>Marks a dialogue about dice of any kind. It is shown like any other.</summary>
[UnusedByGame]
public sealed class CustomDiceDialogueDataSO : DialogueDataSO;

/// <summary>Marks a dialogue about two dice. It is shown like any other.</summary>
[UnusedByGame]
public sealed class DoubleDiceDialogueDataSO : DialogueDataSO;

/// <summary>Consecutive lines of one speaker.</summary>
public class SpecialEventDialogueLineData
{
    /// <summary>0 or less for the player's hero, otherwise an id in the table of actors.</summary>
    public int actorId;

    /// <summary>Shows only the speaker's silhouette; while a narrator speaks, that of everybody beside the hero.</summary>
    public bool IsHided;

    /// <summary>The actors who stand on the stage beside the hero, with 0 for the hero's reflection. Null if the text says nothing about it.</summary>
    public List<int>? Cast;

    public DialogueTalkingSide Side;

    /// <summary>A narrator's lines wait for a button after the last one.</summary>
    public bool IsRequiredContinueBtn;

    public List<LocalText> dialogueLines = [];

    /// <summary>All possible speakers, for tools that edit dialogues.</summary>
    [UnusedByGame]
    public static List<(string Name, int Id)> SpeakerChoices() =>
        [("Player", 0), .. ConfigController.ConfigActor.Records.Select(actor => (actor.keyLocalize, actor.id))];
}

public enum DialogueTalkingSide : byte
{
    /// <summary>The side of the characters that the hero meets.</summary>
    Right = 0,

    /// <summary>The side of the hero.</summary>
    Left = 1,
}
