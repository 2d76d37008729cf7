using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Dialogue;

/// <summary>A line next to its speaker, who stands on the stage.</summary>
public sealed class NormalDialogueUIContainer : LineContainer
{
    const float FigureScale = 1.22f, FigureX = 500, WalkOn = 200, PaperX = 320, PaperY = 702, PaperRise = 80;

    /// <summary>Larger figures are scaled down, so that they fit below the header and next to the text.</summary>
    const float Tallest = 590, Widest = 330;

    const double Revealing = .5;

    readonly Node _speaker = new() { Size = Vector2.Zero };
    readonly Figure _figure = new() { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = Vector2.Zero };
    readonly Surface _paper = new(static size => new PaperFace(size));

    /// <summary>Null while there is no speaker.</summary>
    (ActorConfigRecord? Actor, DialogueTalkingSide Side)? _standing;

    /// <summary>Brightness of the speaker; 0 for a silhouette.</summary>
    float _light;

    public NormalDialogueUIContainer() : base(new(900, 284), 56)
    {
        Add(_speaker).Add(new FootShadow(), _figure);
        _speaker.Blocks = false;
        Sheet.Add(_paper);
    }

    protected override IDialogueChoice DefaultChoice => FixDialogueLoader.instance.DefaultDialogueChoiceForNormal;

    protected override void Present(ActorConfigRecord? actor, DialogueTalkingSide side, bool isHided, Action write)
    {
        if (_standing == (actor, side))
        {
            Tweens.Number(_light, isHided ? 0 : 1, Revealing, Light).For(_figure);
            write();
        }
        else if (_standing is null) ShowActor();
        else new Sequence(this).Then(_speaker.TweenAlpha(0, Switching)).Together(Paper.TweenAlpha(0, Switching)).OnCompleted(ShowActor);

        void ShowActor()
        {
            _standing = (actor, side);
            Enter(actor, side == DialogueTalkingSide.Left ? -1 : 1, isHided);
            write();
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _standing = null;
    }

    /// <param name="side">-1 for the left side, 1 for the right.</param>
    void Enter(ActorConfigRecord? actor, int side, bool isHided)
    {
        foreach (var moving in (ReadOnlySpan<Node>)[_figure, _speaker, Paper]) Tweens.Kill(moving);
        bool isSeen = _speaker.On = SetActor(actor, isHided);
        Light(isHided ? 0 : 1);
        _figure.LooksLeft = side > 0;
        _paper.Show(size => new PaperFace(size, isSeen ? side : 0));
        var place = new Vector2(side * (FigureX - (actor?.xPos ?? 0)), BattleStage.FloorHeight + (actor?.yPos ?? 0));
        (_speaker.Place, _speaker.Alpha) = (place + new Vector2(side * WalkOn, 0), 0);
        (Paper.Place, Paper.Alpha) = (new(isSeen ? -side * PaperX : 0, PaperY - PaperRise), 0);
        _speaker.TweenPlace(place, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
        _speaker.TweenAlpha(1, Switching);
        Paper.TweenPlaceY(PaperY, Timing.Panel.Seconds).Ease(Timing.Panel.Ease);
        Paper.TweenAlpha(1, Switching);
        AudioController.SPlayAudioCue("speaker_enters");
    }

    /// <summary>Returns false for a speaker without a figure.</summary>
    bool SetActor(ActorConfigRecord? actor, bool isHided)
    {
        bool isSeen = actor is null
            ? !isHided && _figure.SetupGraphic(DataAPIController.GetEquippedSkinId(DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID)))
            : Puppets.Has(actor.entityPath) && _figure.Show(actor.skinName, actor.animIdle, Puppets.Find(actor.entityPath));
        if (!isSeen) return false;
        _figure.LooksLeft = false;
        var (_, corner) = _figure.Drawn;
        float scale = Math.Min(FigureScale, Math.Min(Tallest / corner.Y, Widest / corner.X));
        _figure.Scale = new(scale);
        _figure.Puppet!.PrepareIdle(scale);
        return true;
    }

    void Light(float light) => (_light, _figure.Tint) = (light, SKColors.Black.Mix(SKColors.White, light));
}
