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

/// <summary>The object of an event, shown in the middle of the stage. It stays visible while dialogue and dice alternate.</summary>
sealed class StageProp : Node
{
    const float PropSize = 300;

    /// <summary>The narrator of special events.</summary>
    const string Road = "road";

    readonly Picture _picture = new() { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = new(0, -26), Size = new(PropSize), Mode = PictureMode.Whole };
    Campfire? _campfire;
    Artwork? _shown;

    public StageProp()
    {
        Anchor = Anchor.Bottom;
        Size = Vector2.Zero;
        Place = new(0, BattleStage.FloorHeight);
        Blocks = false;
        Alpha = 0;
        Add(new FootShadow(), _picture);
    }

    static string RunningTale => StageEventIconCollection.GetSpriteSet(
        DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER), isShowVisualGroup: false).Data.keyLocalize;

    /// <param name="tale">Name of a narrator. For "treasure" it is the chest left by battles.</param>
    static Artwork? Of(string tale) => tale == "treasure" ? new ChestArt(TreasureEvent.IsOpen) : ResourceLoader.instance.GetEventIconAvatar(tale);

    public static Artwork? OfRunningEvent() => Of(RunningTale);

    /// <summary>The icon of a map is shown only at its beginning, so that the boss has room at the end.</summary>
    public static Artwork? OfNarrator(string tale) =>
        tale == RunningTale || tale == Road || DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA) <= 1 ? Of(tale) : null;

    /// <param name="art">Null removes the object.</param>
    public void Show(Artwork? art)
    {
        if (_shown == art) return;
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
        Scale = new(1, 0);
        this.TweenScaleY(1, 2 * Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
    }

    /// <summary>Lets the object sway.</summary>
    protected override void OnUpdate()
    {
        if (_shown is not null && Ambience.IsMoving) _picture.Angle = 1.2f * MathF.Sin((float)Clock.Time * 2.2f);
    }
}
