using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>A line without a speaker, with the icon of the event beside it. The name of the event hangs over the stage.</summary>
public sealed class NarratorDialogueUIContainer : LineContainer
{
    /// <summary>Wider titles would hang before the heads of those who stand on the stage.</summary>
    const float WidestTitle = 460;

    const float SignSize = 108, TitleY = 920;

    readonly TitleRibbon headerText = new(size: 44) { Place = new(0, TitleY), MostWidth = WidestTitle };
    readonly Picture headerIcon = new() { Anchor = Anchor.Left, Place = new(Space.Wide, 0), Size = new(SignSize), Mode = PictureMode.Whole };

    ActorConfigRecord? _telling;

    public NarratorDialogueUIContainer() : base(SignSize + 2 * Space.Wide)
    {
        Add(headerText);
        Sheet.Add(new Surface(static size => new PaperFace(size)), headerIcon);
    }

    protected override IDialogueChoice GetDefaultChoice() => FixDialogueLoader.instance.DefaultDialogueChoiceForNarrator;

    protected override void Present(ActorConfigRecord? actor, float? speakerX)
    {
        if (_telling != actor) Unfold(actor!);
    }

    protected override void OnEnabled() => Texts.Changed += WriteTitle;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Texts.Changed -= WriteTitle;
        _telling = null;
    }

    void Unfold(ActorConfigRecord actor)
    {
        _telling = actor;
        WriteTitle();
        headerIcon.Art = ResourceLoader.instance.GetEventIcon(actor.keyLocalize);
        RaisePaper();
        AudioController.SPlayAudioCue(actor.keyLocalize == "campfire" ? "campfire" : "page_turn");
    }

    void WriteTitle() => headerText.Text = Texts.General(_telling!.keyLocalize + "_title");
}
