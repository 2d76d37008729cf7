using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Hand;

/// <summary>The animation of a card that flies to a pile or deck: it first spins, then points in its direction, and leaves a trail of light.</summary>
public class CardTrailControl : Node
{
    const string PoolName = "CardTrail";

    const double flyTime = .4, ScaleTime = .3, FadeTime = .5, GemPause = .5, GemLighting = .2, GemShake = .4, GemSparks = .7, SinkTime = .2;

    const float LitGemSize = 64, FaintLight = .33f, SinkDepth = 170;

    /// <summary>Duration of the spin, and its final speed in degrees per second.</summary>
    const float freeSpinTime = .2f, SpinSpeed = 1800;

    static readonly Vector2 PileScale = new(.15f), FaceUpScale = new(.45f);

    readonly Node cardContainerOjbect;
    readonly LightTrail trail;
    Tween? _flight, _growth, _despawn;
    Vector2 lastPos;
    float _spinTime;
    bool isMoving;

    public CardTrailControl()
    {
        Add(trail = new LightTrail());
        Add(cardContainerOjbect = new Node());
        uiContainer = cardContainerOjbect.Add(new CardContainerUI
        {
            Scale = new(CardContainer.FaceScale), RestingScale = CardContainer.FaceScale, Catches = false,
        });
    }

    public CardContainerUI uiContainer { get; private set; }

    /// <summary>Registers the pool once per scene. The pool grows when needed, because a card whose animation is cut short would appear to be lost.</summary>
    public static void AddPool()
    {
        if (!PoolManager.CheckExist(PoolName)) PoolManager.AddNewPool(new(PoolName, 10, static () => new CardTrailControl(), canExpand: true, Home));
    }

    /// <summary>Takes an object from the pool. Set its position before starting the animation.</summary>
    public static CardTrailControl Get() => Get(Home);

    /// <summary>For a played card: it passes behind the units with a faint trail, so that it doesn't look like the weapon.</summary>
    public static CardTrailControl GetBehindUnits()
    {
        var card = Get(UIGameConfig.instance.behindUnits ?? Home);
        card.trail.Light = FaintLight;
        return card;
    }

    /// <summary>A random point near the middle of the stage in world units, so that cards that start together do not hide each other.</summary>
    public static Vector2 ScatteredStart() => new(Chance.Looks.NextFloat(-1, 1), Chance.Looks.NextFloat(-.3f, .3f));

    /// <summary>Animates copies of a card that fly into the run's deck.</summary>
    /// <param name="await">Seconds until the callback.</param>
    [UnusedByGame]
    public static IEnumerator<Wait> ShowTrail(int count, Int2 cardID, double cardDelay, double await, Action? finishCallback)
    {
        for (int i = 0; i < count; i++)
        {
            var trail = Get();
            trail.ScreenPlace = Layers.WorldToPixels(ScatteredStart());
            trail.MoveToAndDisable(cardID, Layers.PixelsToWorld(UIGameConfig.instance.cardDeckPosAdvenure!.ScreenPlace), isNotSameUp: false, cardDelay);
        }
        yield return Wait.Seconds(await);
        finishCallback?.Invoke();
    }

    /// <summary>Plays the destruction of the card's gem, then shows the card without it.</summary>
    public void PerformDestroyGem(Int2 id, Action? callback)
    {
        var socket = uiContainer.Add(new Node { Place = CardFace.SocketPlace });
        var lit = socket.Add(new Picture { Art = uiContainer.Gem, Size = new(LitGemSize), Mode = PictureMode.Whole, Alpha = 0 });
        var sparks = socket.Add(new Sparks(16) { Size = new(380) });
        new Sequence(socket).Interval(GemPause).Then(lit.TweenAlpha(1, GemLighting)).Then(lit.Shake(new(5), GemShake)).Then(() =>
        {
            lit.On = false;
            sparks.Burst();
            uiContainer.Init(new CardInHandData(id), false);
            callback?.Invoke();
        }).Interval(GemSparks).OnCompleted(socket.Destroy);
    }

    /// <inheritdoc cref="Get()"/>
    internal static CardTrailControl Get(Node parent)
    {
        AddPool();
        var card = PoolManager.GetPool<CardTrailControl>(PoolName, parent)!;
        card.Clear();
        return card;
    }

    static Node Home => UIGameConfig.instance.mainCanvasSafeZone ?? Layers.Canvas(LayerOrder.RunViews);

    /// <summary>Flies a small face-down card.</summary>
    /// <param name="target">In world units, like all targets.</param>
    /// <param name="isNotSameUp">True bends the path against the direction in which the card rises or falls, false along it.</param>
    public Tween Init(Vector2 target, bool isNotSameUp, Ease? curve = null, Action? callback = null) =>
        PileToPile(1, 1, target, isNotSameUp, 0, curve, callback);

    /// <inheritdoc cref="Init"/>
    /// <param name="xRange">Horizontal strength of the curve relative to the default.</param>
    /// <param name="yRange">Vertical strength of the curve relative to the default; negative values bend it the other way.</param>
    public Tween PileToPile(float xRange, float yRange, Vector2 target, bool isNotSameUp, double delay, Ease? curve = null, Action? callback = null)
    {
        uiContainer.ShowBack();
        Scale = PileScale;
        isMoving = true;
        return Fly(target, isNotSameUp, new(xRange, yRange), flyTime, delay, curve, () => Arrive(callback));
    }

    /// <summary>Turns a card that flies between piles face up and enlarges it, so that it can be recognised.</summary>
    public void ShowFace(CardBehaviorData card)
    {
        uiContainer.Init(card, false);
        Scale = FaceUpScale;
    }

    /// <summary>Flies a card into a pile while shrinking it.</summary>
    public Tween MoveToAndDisable(Int2 id, Vector2 target, bool isNotSameUp, double delay = 0, Ease? curve = null, Action? callback = null)
    {
        uiContainer.Init(new CardInHandData(id), false);
        return MoveToAndDisable(target, isNotSameUp, delay, curve, callback);
    }

    /// <summary>Uses a picture that is already painted, and replaces it with another one for the caller.</summary>
    public Tween MoveToAndDisable(ref CardContainerUI face, Vector2 target, bool isNotSameUp)
    {
        TakeOver(ref face);
        return MoveToAndDisable(target, isNotSameUp, 0, null, null);
    }

    /// <summary>Lets a card sink and fade, with a picture taken over like that of a flying card.</summary>
    public void SinkAndDisable(ref CardContainerUI face)
    {
        TakeOver(ref face);
        _growth = this.TweenAlpha(0, SinkTime).Ease(Eases.Linear);
        _flight = this.TweenPlaceY(Place.Y - SinkDepth, SinkTime).Ease(Eases.InQuad).OnCompleted(() => PoolManager.DespawnPool(PoolName, this));
    }

    /// <summary>Flies a card that stays at the target.</summary>
    [UnusedByGame]
    public Tween MoveTo(Int2 id, Vector2 startScale, Vector2 endScale, Vector2 target, bool isNotSameUp, double delay = 0, Ease? curve = null,
        Action? callback = null) =>
        MoveTo(new CardInHandData(id), startScale, endScale, target, isNotSameUp, flyTime, delay, curve, callback);

    /// <inheritdoc cref="MoveTo(Int2, Vector2, Vector2, Vector2, bool, double, Ease?, Action?)"/>
    public Tween MoveTo(CardInHandData data, Vector2 startScale, Vector2 endScale, Vector2 target, bool isNotSameUp, double moveTime, double delay = 0,
        Ease? curve = null, Action? callback = null)
    {
        uiContainer.Init(data, false);
        Scale = startScale;
        _growth = this.TweenScale(endScale, ScaleTime).Delay(delay);
        return Fly(target, isNotSameUp, Vector2.One, moveTime, delay, curve, () =>
        {
            trail.Shines = false;
            callback?.Invoke();
        });
    }

    /// <summary>Stops all animations of the card.</summary>
    public void Clear()
    {
        _flight?.Kill();
        _growth?.Kill();
        _despawn?.Kill();
        (isMoving, _spinTime) = (false, 0);
        trail.Clear();
        cardContainerOjbect.On = true;
        cardContainerOjbect.Angle = Angle = 0;
        Scale = Vector2.One;
        Alpha = 1;
    }

    protected override void OnUpdate()
    {
        if (!isMoving) return;
        _spinTime += Clock.Delta;
        var place = ScreenPlace;
        if (_spinTime < freeSpinTime) cardContainerOjbect.Angle += SpinSpeed * Clock.Delta * _spinTime / freeSpinTime;
        else if (place != lastPos) cardContainerOjbect.Up = place - lastPos;
        lastPos = place;
    }

    void TakeOver(ref CardContainerUI face)
    {
        var home = face.Parent!;
        (face, uiContainer) = (uiContainer, face);
        home.Add(face);
        cardContainerOjbect.Add(uiContainer);
    }

    Tween MoveToAndDisable(Vector2 target, bool isNotSameUp, double delay, Ease? curve, Action? callback)
    {
        _growth = this.TweenScale(PileScale, ScaleTime).Delay(delay).OnStarted(() => isMoving = true);
        return Fly(target, isNotSameUp, Vector2.One, flyTime, delay, curve, () => Arrive(callback));
    }

    Tween Fly(Vector2 target, bool isNotSameUp, Vector2 range, double seconds, double delay, Ease? curve, Action onArrived)
    {
        lastPos = ScreenPlace;
        trail.Shines = true;
        var from = Layers.PixelsToWorld(ScreenPlace);
        var bend = from + Bend(target - from, isNotSameUp) * range;
        var way = WayPath.Bezier(LocalPlace, Local(bend), Local(target), Local(target));
        return _flight = this.TweenPath(way, seconds).Delay(delay).Ease(curve ?? Eases.InOutSine).OnCompleted(onArrived);

        Vector2 Local(Vector2 world) => Parent!.FromScreen(Layers.WorldToPixels(world));
    }

    /// <summary>A random curve, so that cards do not all fly along the same path.</summary>
    static Vector2 Bend(Vector2 direction, bool isNotSameUp)
    {
        var random = Chance.Looks;
        float x = random.NextFloat(2, isNotSameUp ? 3 : 4), y = isNotSameUp ? random.NextFloat(4, 6) : random.NextFloat(2, 3);
        bool isSideways = direction.X >= 0 == isNotSameUp, isUpward = direction.Y >= 0 != isNotSameUp;
        return new(isSideways ? x : -x, isUpward ? y : -y);
    }

    void Arrive(Action? callback)
    {
        isMoving = trail.Shines = false;
        cardContainerOjbect.On = false;
        // Returned to the pool after the trail has faded.
        _despawn = Tweens.Call(FadeTime, () => PoolManager.DespawnPool(PoolName, this)).For(this);
        callback?.Invoke();
    }
}
