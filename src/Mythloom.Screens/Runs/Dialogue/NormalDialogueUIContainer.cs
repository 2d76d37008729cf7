using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>A line of somebody who stands on the stage. The panel points at him.</summary>
public sealed class NormalDialogueUIContainer : LineContainer
{
    const float Indent = 56;

    readonly Surface _paper = new(static size => new PaperFace(size));

    /// <summary>The hero is an actor without a record. Null while nobody speaks.</summary>
    (ActorConfigRecord? Actor, float? X)? _speaker;

    public NormalDialogueUIContainer() : base(Indent) => Sheet.Add(_paper);

    protected override IDialogueChoice GetDefaultChoice() => FixDialogueLoader.instance.DefaultDialogueChoiceForNormal;

    protected override void Present(ActorConfigRecord? actor, float? speakerX)
    {
        if (_speaker == (actor, speakerX)) return;
        _speaker = (actor, speakerX);
        _paper.Show(size => new PaperFace(size) { SpeakerAbove = speakerX });
        RaisePaper();
        AudioController.SPlayAudioCue("speaker_enters");
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _speaker = null;
    }
}
