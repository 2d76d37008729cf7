using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>How much of a card is darkened.</summary>
public enum CardDarkness
{
    None,

    /// <summary>All but the cost, which is the reason why the card cannot be played.</summary>
    AllButCost,

    All,
}

/// <summary>The base of all cards, 300 x 424. Usable cards have a light behind them. Everything else is cached as one picture until the card changes.</summary>
public class CardFace : Button
{
    public static readonly Vector2 FullSize = CardArt.FullSize;

    const float CostRadius = 29, SoulRadius = 21, GemSize = 42, CostSignSize = 50, ArrowSize = 28, ArrowDiscSize = 40, BadgeY = -30;

    /// <summary>Distance of cost and souls from the middle.</summary>
    internal const float BadgeX = 123;

    /// <summary>The rules text uses the largest font size that fits.</summary>
    const float SmallestRules = 14.5f, LargestRules = 28, RulesHeight = 131, RulesLeft = 22, RulesWidth = 256;

    /// <summary>Above the rules text, and how much of its height a gem takes.</summary>
    const float RulesTop = 270, GemHeight = 10;

    /// <summary>Letters that would be smaller than this are narrowed instead.</summary>
    const float SmallestWide = SmallestRules + 1, SmallestWideWhenCovered = 18;

    /// <summary>Shares of the usual width, tried one after the other.</summary>
    static readonly float[] LetterWidths = [1, .92f, .84f, .76f];

    readonly Surface _light, _art, _darkness, costTypeBG;
    readonly Dissolve _paper;
    readonly Cached _face;

    /// <summary>Contains links to the explained keywords.</summary>
    protected Label RulesLabel => _rules;

    /// <summary>For additions that burn away together with the card.</summary>
    protected Node Paper => _paper;

    readonly Label _rules;
    readonly SoulBadge _cost, _souls;
    readonly Icon _arrow, _arrowDisc;
    readonly Picture _gem;
    SKColor? _glow;
    CardDarkness _covered;
    (string Rules, Vector2 Room) _fitted;

    public CardFace()
    {
        Size = FullSize;
        Add(_light = new Surface(Light) { On = false });
        _paper = Add(new Dissolve { Fill = true, Margin = 36 });
        // A card's picture takes longer to paint than a frame would wait.
        _face = _paper.Add(new Cached { Fill = true, Margin = 36, MayComeLate = true });
        _face.Add(_art = new Surface(static size => new CardBack()));
        _face.Add(_rules = new Label(Theme.Type.OnPaper with { Size = LargestRules, LineSpacing = .85f })
        {
            Anchor = Anchor.TopLeft, Size = new(RulesWidth, RulesHeight), Align = Anchor.Centre, AutoSize = (SmallestRules, LargestRules),
        });
        _face.Add(_cost = new SoulBadge(Soul.None, CostRadius) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(-BadgeX, BadgeY) });
        _cost.Insert(costTypeBG = new Surface(static size => new CostSign(size, CardCostType.HP))
        {
            Name = "CostSign", Anchor = Anchor.Centre, Size = new(CostSignSize), Place = new(0, -CostSignSize), On = false,
        }, 0);
        _cost.Add(_arrowDisc = Arrow(MaterialIconKind.Circle, ArrowDiscSize, Colour.Ink));
        _cost.Add(_arrow = Arrow(MaterialIconKind.ArrowDownBold, ArrowSize, Colour.Good));
        _face.Add(_souls = new SoulBadge(Soul.None, SoulRadius) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(BadgeX, BadgeY) });
        _face.Add(_gem = new Picture { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 16), Size = new(GemSize), Mode = PictureMode.Whole });
        _face.Add(_darkness = new Surface(Shade) { On = false });
        ShowBack();
    }

    /// <summary>The rules text; tags may highlight words.</summary>
    public string Rules
    {
        get => _rules.Text;
        set
        {
            _rules.Text = value;
            FitRules();
        }
    }

    /// <inheritdoc cref="CardLook.ShownWidth"/>
    public float ShownWidth
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Look is null) return;
            ShowArt(Look);
            FitRules();
        }
    } = FullSize.X;

    /// <summary>What is painted; null for a card that lies face down.</summary>
    protected CardLook? Look { get; private set; }

    /// <summary>Empty for a card without a cost.</summary>
    public string Cost { get => _cost.Text; set => (_cost.Text, _cost.On) = (value, value.Length > 0); }

    /// <summary>Mana has no icon, other kinds of cost do.</summary>
    public CardCostType CostType
    {
        set
        {
            costTypeBG.On = value != CardCostType.Mana;
            if (costTypeBG.On) costTypeBG.Show(size => new CostSign(size, value));
        }
    }

    /// <summary>Green for a reduced cost, red for an increased one, null for white.</summary>
    public SKColor? CostColour { get => _cost.TextColour; set => _cost.TextColour = value; }

    /// <summary>Above 0 for a cost that is lower than usual, below 0 for a higher one. An arrow shows it to those who cannot tell the colours apart.</summary>
    public int CostReduction
    {
        set
        {
            _arrow.On = _arrowDisc.On = value != 0;
            _arrow.Kind = value > 0 ? MaterialIconKind.ArrowDownBold : MaterialIconKind.ArrowUpBold;
            _arrow.Colour = value > 0 ? Colour.Good.Hot : Colour.Unaffordable;
        }
    }

    /// <summary>Number of souls the card gives; empty for none.</summary>
    public string Souls { get => _souls.Text; set => (_souls.Text, _souls.On) = (value, value.Length > 0); }

    /// <summary>Position of the gem, relative to the centre of the card.</summary>
    public static Vector2 SocketPlace => new(0, 16 - FullSize.Y / 2);

    /// <summary>The gem at the lower edge.</summary>
    public Artwork? Gem
    {
        get => _gem.Art;
        set
        {
            _gem.Art = value;
            if (_gem.On == (value != null)) return;
            _gem.On = value != null;
            FitRules();
        }
    }

    /// <summary>The light behind a usable card; null for none.</summary>
    public SKColor? Glow
    {
        get => _glow;
        set
        {
            if (_glow == value) return;
            _glow = value;
            _light.On = value != null;
            if (value != null) _light.Show(Light);
        }
    }

    /// <summary>For a card that moves and is enlarged on hover: it keeps one cached picture, painted for this scale in canvas units.</summary>
    public float RestingScale
    {
        get => _face.LeastScale;
        set => (_face.LeastScale, _face.Stretch) = (value, 2);
    }

    /// <summary>How much of the card has burned away: 0 for a whole card, 1 when it is gone.</summary>
    public float FadeAmount { get => _paper.FadeAmount; set => _paper.FadeAmount = value; }

    public CardDarkness Darkness
    {
        get => _covered;
        set
        {
            if (_covered == value) return;
            _covered = value;
            _darkness.On = value != CardDarkness.None;
            if (_darkness.On) _darkness.Show(Shade);
        }
    }

    public void Show(CardLook look)
    {
        ShowArt(look);
        (_cost.Soul, _souls.Soul) = (look.Soul, look.Soul);
        _rules.On = true;
    }

    /// <summary>Shows the card face down.</summary>
    public void ShowBack()
    {
        Look = null;
        _art.Show(static _ => new CardBack());
        Rules = "";
        Cost = "";
        CostReduction = 0;
        Souls = "";
        Gem = null;
        Darkness = CardDarkness.None;
    }

    /// <summary>Called when the picture or the shown part of the card has changed.</summary>
    protected virtual void OnArtChanged(CardLook look) { }

    void ShowArt(CardLook look)
    {
        Look = look with { ShownWidth = ShownWidth };
        CardArt art = new(Look);
        _art.Show(_ => art);
        OnArtChanged(Look);
    }

    /// <summary>
    /// Long rules take narrower letters. On a covered card, they break within the visible part and begin higher, and lines that find no room even in the
    /// smallest letters are left out.
    /// </summary>
    void FitRules()
    {
        bool isNarrow = Look is { IsCovered: true };
        float rise = Look?.RulesRise ?? 0;
        Vector2 room = new(isNarrow ? ShownWidth - RulesLeft - 7 : RulesWidth, RulesHeight + rise - (_gem.On ? GemHeight : 0));
        if (_fitted == (_rules.Text, room)) return;
        _fitted = (_rules.Text, room);
        _rules.VisibleLetters = int.MaxValue;
        _rules.Place = new(RulesLeft, rise - RulesTop);
        _rules.Align = Anchor.Centre;
        foreach (float share in LetterWidths)
        {
            (_rules.Scale, _rules.Size) = (new(share, 1), room with { X = room.X / share });
            if (_rules.Length == 0 || _rules.LetterSize >= (isNarrow ? SmallestWideWhenCovered : SmallestWide) && !_rules.CutsWords) break;
        }
        if (!isNarrow || _rules.Length == 0 || Bottom(_rules.Length - 1) >= -_rules.Height) return;
        _rules.Align = Anchor.Top;
        int shown = _rules.Length;
        while (shown > 1 && Bottom(shown - 1) < -_rules.Height) shown--;
        _rules.VisibleLetters = shown;

        float Bottom(int letter) => _rules.LetterAt(letter).BottomLeft.Y - _rules.LetterAt(0).TopRight.Y;
    }

    static Icon Arrow(MaterialIconKind kind, float size, SKColor colour) =>
        new(kind, size, colour) { Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-7, 7), On = false };

    CardShade Shade(Vector2 size) => new(size, _covered == CardDarkness.AllButCost);

    CardLight Light(Vector2 size) => new(size, _glow ?? Colour.Playable);
}

/// <summary>The light around a usable card. It has none where the card covers it, which takes half as long to draw.</summary>
sealed record CardLight(Vector2 Size, SKColor Light) : Ornament(Size)
{
    /// <summary>How far inside its edge the card certainly covers the light, also when it is raised or turned.</summary>
    const float Covered = 24;

    protected override float Reach => 52;

    protected override float Detail => .5f;

    public override void Paint(SKCanvas canvas)
    {
        using var body = Outlines.Plate(Box, CornerRadius.Card);
        canvas.ClipRect(SKRect.Inflate(Box, -Covered, -Covered), SKClipOperation.Difference);
        canvas.DrawGlow(body, Light, 34, .95f);
        canvas.DrawGlow(body, Light, 10, 1);
    }
}

/// <summary>Covers the whole card.</summary>
sealed record CardVeil(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 2;

    public override void Paint(SKCanvas canvas)
    {
        using var body = Outlines.Plate(Box, CornerRadius.Card);
        canvas.FillPath(body, Colour.Night);
    }
}

/// <summary>The dark layer over a card that cannot be used.</summary>
sealed record CardShade(Vector2 Size, bool SparesCost) : Ornament(Size)
{
    protected override float Reach => 0;

    public override void Paint(SKCanvas canvas)
    {
        using var body = Outlines.Plate(Box, CornerRadius.Card);
        using var cost = Outlines.Circle(Size.X / 2 - CardFace.BadgeX, 30, 36);
        canvas.ClipRect(Box);
        if (SparesCost) canvas.ClipPath(cost, SKClipOperation.Difference, true);
        canvas.FillPath(body, Colour.Night.Fade(.5f));
    }
}
