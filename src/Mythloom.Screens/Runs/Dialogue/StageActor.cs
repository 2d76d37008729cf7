using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Dialogue;

/// <summary>A figure that stands on the stage during a dialogue. It walks on from its side, and removes itself after it has left.</summary>
sealed class StageActor : Node
{
    /// <summary>Brightness of a figure while another one speaks.</summary>
    public const float Listening = .8f;

    /// <summary>Larger figures are scaled down, so that they fit below the header and beside the others.</summary>
    const float FigureScale = 1.16f, Tallest = 590, Inward = 330, Outward = 400;

    const float WalkOn = 200;

    /// <summary>The pose in which those stand who would otherwise aim at whom they talk to.</summary>
    const string Talking = "calm";

    const double Revealing = .5;

    readonly Figure _figure = new() { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = Vector2.Zero };

    /// <summary>The puppet of another actor than the hero.</summary>
    readonly string? _puppet;

    /// <summary>1 is fully lit, 0 a silhouette. Negative before the first line.</summary>
    float _light = -1;

    public StageActor(int id, bool isHero)
    {
        Id = id;
        IsHero = isHero;
        Size = Vector2.Zero;
        Blocks = false;
        Alpha = 0;
        Add(new FootShadow(), _figure);
        var actor = id == StageCast.Hero ? null : ConfigController.ConfigActor.GetRecordByKeySearch(id);
        _puppet = actor?.entityPath;
        var (idle, skin, puppet) = actor is null ? ResourceLoader.GetSkeletonData(HeroSkin)
            : new(actor.animIdle, actor.skinName, Puppets.Has(actor.entityPath) ? Puppets.Find(actor.entityPath) : null);
        HasFigure = _figure.Show("", idle ?? "", puppet?.InSkin(skin ?? "").Standing(Talking));
        _figure.LooksLeft = !isHero;
    }

    public int Id { get; }

    /// <summary>The hero himself, not his reflection.</summary>
    public bool IsHero { get; }

    public bool HasFigure { get; }

    public bool IsLeaving { get; private set; }

    public float StandsAt { get; private set; } = float.NaN;

    static int HeroSkin => DataAPIController.GetEquippedSkinId(DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID));

    int Side => IsHero ? -1 : 1;

    /// <summary>Two actors can share a figure, as an event's narrator does with somebody who speaks in it.</summary>
    public bool IsSameAs(int id) => Id == id || (_puppet is { Length: > 0 } && ConfigController.ConfigActor.GetRecordByKeySearch(id)?.entityPath == _puppet);

    /// <param name="x">Distance from the middle of the stage.</param>
    /// <param name="neighbours">How many share this side.</param>
    /// <param name="isUnitThere">Whether the unit of a battle gives up its place here. Otherwise the figure walks on.</param>
    public void Stand(float x, int neighbours, bool isUnitThere)
    {
        if (StandsAt == x) return;
        bool isEntering = float.IsNaN(StandsAt);
        StandsAt = x;
        var (from, to) = _figure.Drawn;
        float inward = IsHero ? to.X : -from.X, outward = IsHero ? -from.X : to.X, share = IsHero ? 1 : 1 / MathF.Sqrt(neighbours);
        float scale = Math.Min(Math.Min(FigureScale, Tallest / to.Y), Math.Min(Inward * share / inward, Outward * share / outward));
        _figure.Scale = new(scale);
        _figure.Puppet!.PrepareIdle(scale);
        Tweens.Kill(this);
        if (isEntering) Place = new(isUnitThere ? x : x + Side * WalkOn, 0);
        this.TweenPlaceX(x, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease);
        this.TweenAlpha(1, BattleStage.DialogueFading);
    }

    public void Light(float light)
    {
        if (_light == light) return;
        if (_light < 0) Shine(light);
        else Tweens.Number(_light, light, Revealing, Shine).For(_figure);
    }

    /// <param name="isUnitThere">Whether the unit of a battle takes its place. Otherwise the figure walks off.</param>
    public void Leave(bool isUnitThere)
    {
        IsLeaving = true;
        Tweens.Kill(this);
        if (!isUnitThere) this.TweenPlaceX(Place.X + Side * WalkOn, BattleStage.DialogueFading);
        this.TweenAlpha(0, BattleStage.DialogueFading).OnCompleted(Destroy);
    }

    void Shine(float light) => (_light, _figure.Tint) = (light, SKColors.Black.Mix(SKColors.White, light));
}
