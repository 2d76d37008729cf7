using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// Badges with the predicted results of a card or a turn: attack, damage not absorbed by Block, Health gained or lost, Block. They differ in shape and icon.
/// </summary>
public sealed class PredictContainer : Node
{
    const float Gap = 8, BadgeHeight = 54;

    /// <summary>How far the points of a badge reach beyond its sides.</summary>
    const float Points = 12;

    /// <summary>In a row, where the points of two neighbours must not touch.</summary>
    const float RowGap = 2 * Points;

    readonly ForecastBadge attackData, pureAttackData, hpData, shieldData;
    readonly ForecastBadge[] _all;
    readonly bool _isColumn;
    float _cost;

    /// <param name="scale">1 is the size used above units.</param>
    /// <param name="isColumn">True arranges the badges in a column below the node's position; false in a row centred on it.</param>
    public PredictContainer(float scale = 1, bool isColumn = false)
    {
        Size = Vector2.Zero;
        Blocks = false;
        On = false;
        _isColumn = isColumn;
        Scale = new(scale);
        _all =
        [
            attackData = new(ForecastSign.Attack), pureAttackData = new(ForecastSign.Pierce),
            hpData = new(ForecastSign.Health), shieldData = new(ForecastSign.Block),
        ];
        foreach (var badge in _all) Add(badge);
    }

    /// <summary>Whose turn the badges foretell, as the keys of their explanations begin. Those of a card have none.</summary>
    public string Explained
    {
        init
        {
            Blocks = true;
            foreach (var badge in _all) badge.AddExplanation(value);
        }
    }

    /// <summary>Wider rows shrink.</summary>
    public float MostWidth { get; set; } = float.PositiveInfinity;

    /// <summary>Total width of the badges in a row.</summary>
    public float RowWidth { get; private set; }

    /// <summary>What the badges cover in a row, with their points.</summary>
    public Vector2 RowSize => new(RowWidth + 2 * Points, BadgeHeight);

    /// <summary>How strong everything is, whatever it meets. Null hides all badges.</summary>
    public void Init(ExecutersPredictData? data)
    {
        _cost = 0;
        // What is gained and lost in equal parts changes nothing.
        float health = data is { isHasDamageToOwner: true } ? Change(-data.damageToOwner) : 0;
        float block = data is { isHasShield: true } ? ShownPoints.Block(data.shieldToOwner) : 0;
        On = data is { isHasDamageToEnemy: true } or { isHasPureDamageToEnemy: true } || health != 0 || block != 0;
        if (data is null || !On) return;
        attackData.Show(data.isHasDamageToEnemy, ShownPoints.Strength(data.damageToEnemy));
        pureAttackData.Show(data.isHasPureDamageToEnemy, ShownPoints.Strength(data.damagePureToEnemy));
        hpData.Show(health != 0, health);
        shieldData.Show(block != 0, block);
        if (_isColumn) VericleSpacing();
        else HorizontalSpacing();
    }

    /// <summary>Only says what the displayed Health will lose; below 0 for a gain. Returns false if it says so already.</summary>
    public bool ShowCost(float points)
    {
        if (points == _cost) return false;
        _cost = points;
        On = points != 0;
        hpData.Show(On, -points);
        HorizontalSpacing();
        return true;
    }

    static float Change(float value) => MathF.Sign(value) * ShownPoints.Strength(MathF.Abs(value));

    void HorizontalSpacing()
    {
        float width = _all.Where(static badge => badge.On).Sum(static badge => badge.Width + RowGap) - RowGap;
        RowWidth = Math.Min(width, MostWidth);
        float scale = width > MostWidth ? MostWidth / width : 1, x = -RowWidth / 2;
        foreach (var badge in _all)
        {
            if (!badge.On) continue;
            (badge.Scale, badge.Place) = (new(scale), new(x + badge.Width * scale / 2, 0));
            x += (badge.Width + RowGap) * scale;
        }
    }

    void VericleSpacing()
    {
        float y = 0;
        foreach (var badge in _all)
        {
            if (!badge.On) continue;
            badge.Place = new(badge.Width / 2, y);
            y -= badge.Height + Gap;
        }
    }

    sealed class ForecastBadge : Node
    {
        const float LetterSize = 38, SignRoom = 50, Margin = 14;

        readonly Surface _face;
        readonly Label _number;
        readonly ForecastSign _usual;
        ForecastSign _sign;
        float _value = float.NaN;

        public ForecastBadge(ForecastSign sign)
        {
            _sign = _usual = sign;
            (Size, On) = (new(96, BadgeHeight), false);
            Add(_face = new Surface(size => new ForecastFace(size, sign)));
            Add(_number = new Label(Theme.Type.Number(LetterSize)) { Anchor = Anchor.Left, Place = new(SignRoom, 0), Wraps = false });
        }

        public void AddExplanation(string turn) => Add(new LinkKeywordTooltipTrigger { Ask = () => Explain(turn) });

        public void Show(bool isShown, float value)
        {
            On = isShown;
            if (!isShown || _value == value) return;
            _value = value;
            _number.Text = BigNumberVisualizer.Convert(value);
            // Rounded up in steps, so that a few cached pictures serve all numbers.
            float width = SignRoom + MathF.Ceiling((_number.TextSize.X + Margin) / 12) * 12;
            var sign = _usual == ForecastSign.Health && value < 0 ? ForecastSign.Loss : _usual;
            if (width == Width && sign == _sign) return;
            (Width, _sign) = (width, sign);
            _face.Show(size => new ForecastFace(size, _sign));
            // The results of a card are only seen when it is dragged.
            _face.Prepare();
        }

        List<TooltipData> Explain(string turn)
        {
            TooltipData meaning = new(GameConfig.GENERAL_LOCALIZE_TABLE, "", $"{turn}_{_sign}".ToLowerInvariant());
            // Only an enemy's turn foretells Block.
            return _sign == ForecastSign.Block ? [meaning, TooltipData.EnemyBlock] : [meaning];
        }
    }
}

enum ForecastSign { Attack, Pierce, Health, Loss, Block }

sealed record ForecastFace(Vector2 Size, ForecastSign Sign) : Ornament(Size)
{
    (MaterialIconKind Icon, SKColor Dye) Look => Sign switch
    {
        ForecastSign.Attack => (MaterialIconKind.SwordCross, new(0xFFE8443C)),
        ForecastSign.Pierce => (MaterialIconKind.WaterAlert, new(0xFFA23BC4)),
        ForecastSign.Health => (MaterialIconKind.HeartPlus, new(0xFF35B866)),
        ForecastSign.Loss => (MaterialIconKind.HeartBroken, new(0xFF8C1F45)),
        _ => (MaterialIconKind.Shield, new(0xFF3A86EC)),
    };

    public override void Paint(SKCanvas canvas)
    {
        var (icon, dye) = Look;
        using var plate = Plate();
        canvas.DrawShadow(plate, 12, 5, .7f);
        canvas.FillPath(plate, Brush.Down(Box, dye.Hot.Mix(dye, .55f), dye, dye.Deep));
        canvas.DrawLinen(plate, .25f);
        canvas.DrawMetal(plate, Metals.Gold, 2.6f);
        using var sign = Icons.Outline(icon, 26, Middle.Y, 36);
        PaintSign(canvas, sign, Colour.Text, 2);
    }

    SKPath Plate() => Sign switch
    {
        ForecastSign.Attack => Outlines.Smooth(
            [new(-12, Middle.Y), new(8, 0), new(Size.X - 8, 0), new(Size.X + 12, Middle.Y), new(Size.X - 8, Size.Y), new(8, Size.Y)],
            [true, true, true, true, true, true]),
        ForecastSign.Block => Outlines.Plate(Box, 10),
        _ => Outlines.Rounded(Box, 24),
    };
}
