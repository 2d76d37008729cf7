using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Dialogue;

/// <summary>The object of an event, shown on the stage. It stays visible while dialogue and dice alternate.</summary>
sealed class StageProp : Node
{
    /// <summary>Size, and place and scale while nobody but the hero is on the stage.</summary>
    const float PropSize = 300, AloneX = 355, AloneScale = 1.35f;

    /// <summary>
    /// Scenery is drawn in proportion to the figures. Alone it fills the stage between the hero and the edge, from where it slides in.
    /// </summary>
    const float SceneryScale = 1.16f / AloneScale, SlideIn = 200;

    /// <summary>Width of the shadow on the floor, and for scenery its share of that.</summary>
    const float ShadowWidth = 240, ShadowShare = .9f;

    /// <summary>How bright scenery is while others stand before it.</summary>
    const float Dimmed = .5f;

    /// <summary>The tale whose scenery stays while anybody speaks or comes before it.</summary>
    const string Lasting = "the_loom";

    /// <summary>Events of somebody who stands on the stage himself, so that they need no object.</summary>
    static readonly string[] ToldByFigures =
    [
        "custom_campaign3", "custom_campaign5", "question_story", "sequence_question_story", "black_smith",
        "merchant", "merchant_card_only", "monster", "elite_monster", "boss_monster", "fixed_battle",
    ];

    readonly Picture _picture = new() { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = new(0, -14), Size = new(PropSize), Mode = PictureMode.Whole };
    readonly Figure _scenery = new()
    {
        Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Scale = new(SceneryScale), Place = Vector2.Zero, LooksLeft = true, On = false,
    };
    readonly FootShadow _shadow = new();
    Campfire? _campfire;
    Artwork? _shown;
    float _light = 1;

    /// <summary>Whether it belongs to the running event, not to a map or road.</summary>
    bool _isOfEvent;

    /// <summary>Whether a narrator has already brought the object of the running event.</summary>
    bool _isIntroduced;

    public StageProp()
    {
        Anchor = Anchor.Bottom;
        Size = Vector2.Zero;
        Place = new(0, BattleStage.FloorHeight);
        Blocks = false;
        Alpha = 0;
        Add(_shadow, _scenery, _picture);
    }

    static StageEventType RunningEvent => DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);

    static string RunningTale => StageEventIconCollection.GetSpriteSet(RunningEvent, isShowVisualGroup: false).Data.keyLocalize;

    /// <param name="tale">Name of a narrator.</param>
    static Artwork? Of(string tale) => tale == "treasure" && TreasureEvent.IsOpen ? new ChestArt(IsOpen: true)
        : ToldByFigures.Contains(tale) ? null : ResourceLoader.instance.GetEventIconAvatar(tale);

    static bool IsLasting(Artwork? art) => art is PropPicture && art == Of(Lasting);

    public static Artwork? OfRunningEvent() => RunningEvent == StageEventType.None ? null : Of(RunningTale);

    /// <param name="narrators">Those who have spoken before the next line; null for others.</param>
    public void Introduce(IEnumerable<string?> narrators) => _isIntroduced = narrators.Any(static narrator => narrator == RunningTale);

    /// <summary>
    /// What stands on the stage during a line. The picture of a map or road is shown only while the hero is alone there, but for one that lasts.
    /// </summary>
    /// <param name="narrator">Null while somebody on the stage speaks; the object of an event stays then.</param>
    /// <param name="others">How many stand beside the hero.</param>
    public Artwork? OfLine(string? narrator, int others)
    {
        if (narrator is null) return _isOfEvent || IsLasting(_shown) ? _shown : _isIntroduced ? OfRunningEvent() : null;
        return narrator == RunningTale || narrator == Lasting || others == 0 ? Of(narrator) : null;
    }

    /// <param name="art">Null removes the object.</param>
    /// <param name="isAlone">Whether nobody stands beside the hero, so that the object can take that place.</param>
    public void Show(Artwork? art, bool isAlone)
    {
        _isOfEvent = art is not null && art == OfRunningEvent();
        bool isLasting = IsLasting(art);
        var (x, scale) = isAlone || isLasting ? (AloneX, AloneScale) : (0, 1);
        if (art is not null) Light(isLasting && !isAlone ? Dimmed : 1);
        if (_shown == art)
        {
            if (art is null || Place.X == x) return;
            this.TweenPlaceX(x, Timing.Panel.Seconds);
            this.TweenScale(scale, Timing.Panel.Seconds);
            return;
        }
        _shown = art;
        Tweens.Kill(this);
        var fading = this.TweenAlpha(art is null ? 0 : 1, Timing.Panel.Seconds);
        if (art is null)
        {
            fading.OnCompleted(() => _scenery.On = false);
            return;
        }
        if (art is ChestArt { IsOpen: true }) AudioController.SPlayAudioCue("chest_open");
        Take(art);
        if (_scenery.On) _scenery.Puppet!.PrepareIdle(SceneryScale * scale);
        if (_picture.On) Unfold(x, scale);
        else SlideOn(x, scale);
    }

    /// <summary>Shows the art as a picture, as scenery or, for a campfire, as one that burns.</summary>
    void Take(Artwork art)
    {
        bool isFire = art == ResourceLoader.instance.GetEventIconAvatar("campfire");
        if (isFire) _campfire ??= Add(new Campfire(PropSize, SceneryScale) { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = Vector2.Zero });
        _campfire?.On = isFire;
        _scenery.On = !isFire && art is PropPicture scenery && _scenery.Show(scenery.Puppet);
        _picture.On = art is not PropPicture;
        _picture.Art = art;
        _shadow.Width = _scenery.On ? (_scenery.Drawn.TopRight.X - _scenery.Drawn.BottomLeft.X) * SceneryScale * ShadowShare : ShadowWidth;
    }

    /// <summary>Figures are painted for each size in which they are seen, so they don't unfold.</summary>
    void SlideOn(float x, float scale)
    {
        (Place, Scale) = (new(x + SlideIn, BattleStage.FloorHeight), new(scale));
        this.TweenPlaceX(x, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
    }

    void Unfold(float x, float scale)
    {
        (Place, Scale) = (new(x, BattleStage.FloorHeight), new(scale, 0));
        this.TweenScaleY(scale, 2 * Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
    }

    void Light(float light)
    {
        if (_light != light) Tweens.Number(_light, light, Timing.Panel.Seconds, Shine).For(_scenery);

        void Shine(float now) => (_light, _scenery.Tint) = (now, SKColors.Black.Mix(SKColors.White, now));
    }

    /// <summary>Lets the object sway.</summary>
    protected override void OnUpdate()
    {
        if (_picture.On && _shown is not null && Ambience.IsMoving) _picture.Angle = 1.2f * MathF.Sin((float)Clock.Time * 2.2f);
    }
}
