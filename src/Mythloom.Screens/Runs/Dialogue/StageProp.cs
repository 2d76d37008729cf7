using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Dialogue;

/// <summary>The object of an event, shown on the stage. It stays visible while dialogue and dice alternate.</summary>
sealed class StageProp : Node
{
    /// <summary>Size, and place and scale while nobody but the hero is on the stage.</summary>
    const float PropSize = 300, AloneX = 240, AloneScale = 1.35f;

    /// <summary>Events whose picture shows somebody who stands on the stage himself.</summary>
    static readonly string[] ToldByFigures = ["custom_campaign3", "custom_campaign5"];

    readonly Picture _picture = new() { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = new(0, -14), Size = new(PropSize), Mode = PictureMode.Whole };
    Campfire? _campfire;
    Artwork? _shown;

    /// <summary>Whether it belongs to the running event, not to a map or road.</summary>
    bool _isOfEvent;

    public StageProp()
    {
        Anchor = Anchor.Bottom;
        Size = Vector2.Zero;
        Place = new(0, BattleStage.FloorHeight);
        Blocks = false;
        Alpha = 0;
        Add(new FootShadow(), _picture);
    }

    static StageEventType RunningEvent => DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);

    static string RunningTale => StageEventIconCollection.GetSpriteSet(RunningEvent, isShowVisualGroup: false).Data.keyLocalize;

    /// <param name="tale">Name of a narrator. For "treasure" it is the chest left by battles.</param>
    static Artwork? Of(string tale) => tale == "treasure" ? new ChestArt(TreasureEvent.IsOpen)
        : ToldByFigures.Contains(tale) ? null : ResourceLoader.instance.GetEventIconAvatar(tale);

    public static Artwork? OfRunningEvent() => RunningEvent == StageEventType.None ? null : Of(RunningTale);

    /// <summary>What stands on the stage during a line. The sign of a map or road is shown only while the hero is alone there.</summary>
    /// <param name="narrator">Null while somebody on the stage speaks; the object of an event stays then.</param>
    /// <param name="others">How many stand beside the hero.</param>
    public Artwork? OfLine(string? narrator, int others)
    {
        if (narrator is null) return _isOfEvent ? _shown : null;
        return narrator == RunningTale || others == 0 ? Of(narrator) : null;
    }

    /// <param name="art">Null removes the object.</param>
    /// <param name="isAlone">Whether nobody stands beside the hero, so that the object can take that place.</param>
    public void Show(Artwork? art, bool isAlone)
    {
        _isOfEvent = art is not null && art == OfRunningEvent();
        float x = isAlone ? AloneX : 0, scale = isAlone ? AloneScale : 1;
        if (_shown == art)
        {
            if (art is null || Place.X == x) return;
            this.TweenPlaceX(x, Timing.Panel.Seconds);
            this.TweenScale(scale, Timing.Panel.Seconds);
            return;
        }
        _shown = art;
        Tweens.Kill(this);
        this.TweenAlpha(art is null ? 0 : 1, Timing.Panel.Seconds);
        if (art is null) return;
        if (art is ChestArt { IsOpen: true }) AudioController.SPlayAudioCue("chest_open");
        bool isFire = art == ResourceLoader.instance.GetEventIconAvatar("campfire");
        if (isFire) _campfire ??= Add(new Campfire(PropSize) { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = _picture.Place });
        _campfire?.On = isFire;
        _picture.On = !isFire;
        _picture.Art = art;
        Place = new(x, BattleStage.FloorHeight);
        Scale = new(scale, 0);
        this.TweenScaleY(scale, 2 * Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
    }

    /// <summary>Lets the object sway.</summary>
    protected override void OnUpdate()
    {
        if (_shown is not null && Ambience.IsMoving) _picture.Angle = 1.2f * MathF.Sin((float)Clock.Time * 2.2f);
    }
}
