using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>A line without a speaker, with the name and the icon of the event instead.</summary>
public sealed class NarratorDialogueUIContainer : LineContainer
{
    const float SignSize = 140;

    readonly TitleRibbon headerText = new() { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = Vector2.Zero };
    readonly Picture headerIcon = new() { Anchor = Anchor.Left, Place = new(Space.Huge, 0), Size = new(SignSize), Mode = PictureMode.Whole };

    ActorConfigRecord? _telling;

    public NarratorDialogueUIContainer() : base(new(1300, 250), SignSize + 2 * Space.Huge)
    {
        Paper.Place = new(0, 812);
        Sheet.Add(new Surface(static size => new PaperFace(size)), headerIcon, headerText);
    }

    protected override IDialogueChoice DefaultChoice => FixDialogueLoader.instance.DefaultDialogueChoiceForNarrator;

    protected override void Present(ActorConfigRecord? actor, DialogueTalkingSide side, bool isHided, Action write)
    {
        if (_telling != actor) Unfold(actor!);
        write();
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
        Tweens.Kill(Paper);
        (Paper.Alpha, Paper.Scale) = (0, new(Timing.PanelScale));
        Paper.TweenAlpha(1, Switching);
        Paper.TweenScale(1, Timing.Panel.Seconds).Ease(Timing.Panel.Ease);
        AudioController.SPlayAudioCue(actor.keyLocalize == "campfire" ? "campfire" : "page_turn");
    }

    void WriteTitle() => headerText.Text = Texts.General(_telling!.keyLocalize + "_title");
}
