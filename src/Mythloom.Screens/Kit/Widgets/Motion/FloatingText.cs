using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.Widgets;

/// <summary>Short texts that pop up and drift away, such as damage, healing or "dodge".</summary>
public class FloatingText : Singleton<FloatingText>
{
    public const string POOL_KEY = "floating_text";

    const string NoKey = "Key empty";

    const int Prepared = 10;

    /// <summary>Index in the list by the name of the style.</summary>
    public static readonly Dictionary<string, int> ListKey = [];

    readonly Node _parent = new() { Name = "Floating text - Parent", Fill = true, Kept = true, Blocks = false };

    public FloatingText() => Kept = true;

    /// <param name="key">Name of the style.</param>
    /// <param name="position">In pixels from the lower left.</param>
    public void InitializeScriptableText(string key, Vector2 position, string message)
    {
        if (key == NoKey)
        {
            Log.Error("Empty key");
            return;
        }
        if (!ListKey.TryGetValue(key, out int index))
        {
            Log.Error($"No floating text is called {key}; \"{message}\" is not shown.");
            return;
        }
        var style = FloatingTextDataCollection.scriptableText[index];
        Vector2 spread = new(RandomBetween(style.min.X, style.max.X), RandomBetween(style.min.Y, style.max.Y));
        var place = Layers.PixelsToCanvas(position) + style.offset + spread;
        foreach (var node in _parent.Children)
            if (node is FloatingTextComponent { On: true } former) former.MakeRoomAt(place);
        PoolManager.GetPool<FloatingTextComponent>(POOL_KEY)?.Initialize(style, place, message);
    }

    /// <summary>Width of a text of this style in canvas units, while it can be read.</summary>
    public float WidthOf(string key, string message) =>
        ListKey.TryGetValue(key, out int index) ? FloatingTextDataCollection.scriptableText[index].WidthOf(message) : 0;

    public void InitializePools()
    {
        PoolManager.AddNewPool(new(POOL_KEY, Prepared, static () => new FloatingTextComponent(), canExpand: true, _parent), isUnloadWhenSceneUnload: false);
        ListKey.Clear();
        foreach (var (index, style) in FloatingTextDataCollection.scriptableText.Index()) ListKey[style.textTypeName] = index;
    }

    /// <summary>Uses its own random numbers, because visual effects must not influence the game's results.</summary>
    internal static float RandomBetween(float from, float to) => from + Chance.Looks.NextSingle() * (to - from);

    protected override void OnAwake()
    {
        Layers.Canvas(LayerOrder.FloatingTexts).Add(_parent);
        InitializePools();
    }

    protected override void OnDestroyed() => _parent.Destroy();
}

/// <summary>A single floating text.</summary>
public class FloatingTextComponent : Node
{
    const float LeastNoise = .7f;

    /// <summary>Shares of the duration: until then it can hardly have been read, and from then on it fades.</summary>
    const float Read = .5f, Fading = .75f;

    /// <summary>How much faster a text fades that makes room.</summary>
    const double Haste = 3;

    /// <summary>Texts that begin closer to each other than this would be illegible.</summary>
    static readonly Vector2 Room = new(90, 45);

    readonly Label text;
    FloatingTextData? _style;
    Vector2 startPosition, endPosition;
    double _passed, _speed;

    public FloatingTextComponent()
    {
        Anchor = Anchor.BottomLeft;
        Pivot = Anchor.Centre;
        Add(text = new Label(Theme.Type.Number(20)) { Anchor = Anchor.Centre, Wraps = false });
    }

    /// <param name="position">In canvas units.</param>
    public void Initialize(FloatingTextData data, Vector2 position, string message)
    {
        _style = data;
        _passed = 0;
        _speed = 1;
        startPosition = data.onScreen == FloatingTextData.DrawMode.ScreenMode ? data.axis * Layers.PixelsToCanvas(Stage.PixelSize) : position;
        endPosition = data.animationDirection * new Vector2(FloatingText.RandomBetween(data.xNoise.X, data.xNoise.Y),
            FloatingText.RandomBetween(LeastNoise, 1));
        (text.Style, text.Text) = (data.material, message);
        KeepInWindow((data.fontSize + data.increaseAmount) / data.material.Size);
        Order = int.MaxValue;
        Move(data);
    }

    /// <summary>Fades if it has been read and another text begins in the same place.</summary>
    /// <param name="place">In canvas units.</param>
    public void MakeRoomAt(Vector2 place)
    {
        var distance = Vector2.Abs(place - startPosition);
        if (_style == null || _passed < Read * _style.duration || distance.X > Room.X || distance.Y > Room.Y) return;
        (_passed, _speed) = (Math.Max(_passed, Fading * _style.duration), Haste);
    }

    protected override void OnUpdate()
    {
        if (_style == null) return;
        _passed += Clock.Delta * _speed;
        if (_passed < _style.duration) Move(_style);
        else PoolManager.DespawnPool(FloatingText.POOL_KEY, this);
    }

    /// <summary>Moves a text that begins near the left or right edge of the window inwards, so that all of it can be read.</summary>
    void KeepInWindow(float largestScale)
    {
        float half = text.TextSize.X / 2 * largestScale, width = Layers.PixelsToCanvas(Stage.PixelSize).X;
        if (2 * half < width) startPosition.X = Math.Clamp(startPosition.X, half, width - half);
    }

    void Move(FloatingTextData style)
    {
        float time = (float)_passed / style.duration;
        Place = startPosition + endPosition * new Vector2(Share(style.animCurveX), Share(style.animCurveY));
        // Scales the text instead of changing its font size, so that it need not be laid out again.
        Scale = new((int)(style.fontSize + style.increaseAmount * Share(style.fontSizeAnimation)) / style.material.Size);
        var colour = style.colorGradient.At(time);
        text.Colour = colour.WithAlpha(255);
        Alpha = colour.Alpha / 255f;

        float Share(Curve curve) => Math.Clamp(curve.At(time), 0, 1);
    }
}

/// <summary>For animations that show a text at a certain moment.</summary>
[UnusedByGame]
public class FloatingTextCallback(string key)
{
    public void Create(Vector2 position, string message) => FloatingText.instance.InitializeScriptableText(key, position, message);
}
