using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Information;

/// <summary>One stat in a row: icon, name, value and bonus. Hovering or clicking shows what the stat means.</summary>
public class HeroStatInfomation : Node, IClickHandler, IHoverHandler
{
    /// <summary>The usual upper limit of a resistance; some effects raise it.</summary>
    const float UsualCap = .75f;

    const float SignSize = 34, NameLeft = SignSize + 2 * Space.Small + 2, Slide = 30;

    readonly Node content;
    readonly Picture iconStat, _light;
    readonly EqualLabel _name;
    readonly Label txtStat, txtStatBonus;
    readonly LinkKeywordTooltipTrigger localizer;
    TooltipData? _meaning;
    Func<bool>? _isUsed;

    public HeroStatInfomation(float width = 300, float height = 50)
    {
        Size = new(width, height);
        Add(_light = new Picture(Colour.Lamp.Fade(.08f)) { Fill = true, On = false });
        Add(content = new Node { Fill = true });
        content.Add(iconStat = new Picture { Anchor = Anchor.Left, Place = new(Space.Small, 0), Size = new(SignSize), Mode = PictureMode.Whole });
        // Too low for two lines, so that a name breaks only if its smallest letters don't fit on one.
        content.Add(_name = new EqualLabel(Theme.Type.Body)
        {
            Neighbours = () => this.Row().Select(static line => line._name), Anchor = Anchor.Left, Place = new(NameLeft, 0), Height = SignSize,
        });
        var values = content.Add(new Row { Anchor = Anchor.Right, Place = new(-Space.Small, 0), Align = Anchor.Right, Spacing = Space.Small });
        values.Add(txtStat = new Label(Theme.Type.Body with { Size = 27, Weight = FontWeight.ExtraBold }) { Wraps = false });
        values.Add(txtStatBonus = new Label(Theme.Type.Strong with { Size = 19 }) { Wraps = false, On = false });
        Add(localizer = new() { seeksQuietPlace = true, Ask = Explain });
        SizeChanged += FitName;
    }

    /// <summary>The value and the bonus as shown on screen.</summary>
    public string Reading => $"{txtStat.Text} {txtStatBonus.Text}".TrimEnd();

    /// <summary>Whether the value shown on screen is zero.</summary>
    public bool IsZero => Reading is "0" or "0%";

    /// <summary>Highlighted because the value is well above the usual.</summary>
    public bool IsLit { get; private set; }

    public void InitStat(int animatingOrder, StatType statType, float stat, bool isOn)
    {
        InitInCombat(statType, stat, stat, isOn);
        OnShow(animatingOrder);
    }

    /// <summary>Says in the tooltip that the stat is a strength of the hero, and whether his cards make use of it.</summary>
    /// <param name="isUsed">Called whenever the tooltip opens, since the hero's classes may have changed.</param>
    public void ExplainStrength(Func<bool> isUsed) => _isUsed = isUsed;

    public void InitResistance(int animatingOrder, DamageElemental type, float value)
    {
        InitResistanceInCombat(type, value, UsualCap);
        OnShow(animatingOrder);
    }

    public void InitInCombat(StatType statType, float baseStat, float stat, bool isOn)
    {
        if (statType is StatType.PhysicalResistance or StatType.MagicalResistance)
        {
            InitResistanceStat(statType, baseStat, stat, UsualCap, isOn);
            return;
        }
        ShowKind(statType, isOn);
        // As the bar in a battle.
        if (statType == StatType.MaxHP) (baseStat, stat) = (ShownPoints.Of(baseStat), ShownPoints.Of(stat));
        Write(txtStat, Texts.Compose($"{stat:0.##}"), isOn ? Colour.Flame : Colour.Text);
        float bonus = MathF.Round(stat - baseStat, 2);
        Write(txtStatBonus, bonus > 0 ? Texts.Compose($"(+{bonus:0.##})") : "", isOn ? Colour.Flame : Colour.Good);
        FitName();
    }

    public void InitResistanceStat(StatType statType, float baseStat, float stat, float cap, bool isOn)
    {
        ShowKind(statType, isOn);
        WriteShare(stat, cap, Math.Min(stat, cap) - baseStat);
    }

    public void InitResistanceInCombat(DamageElemental type, float value, float cap)
    {
        IsLit = false;
        ShowKind(LocalizeConfig.GetResistanceLocalizer(type) + "res", ResourceLoader.instance.GetElementalResistanceStatSprite(type));
        WriteShare(value, cap, 0);
    }

    public void OnClick(PointerTouch touch) => localizer.SetImmediately(Explain());

    public void OnPointerEnter(PointerTouch touch) => _light.On = true;

    public void OnPointerExit(PointerTouch touch) => _light.On = false;

    protected override void OnDisabled() => Tweens.Complete(content);

    protected override void OnLanguageChanged() => FitName();

    static void Write(Label label, string text, SKColor colour)
    {
        label.Text = text;
        label.Colour = colour;
        label.On = text.Length > 0;
    }

    void ShowKind(StatType statType, bool isOn)
    {
        IsLit = isOn;
        ShowKind(LocalizeConfig.GetStatLocalizer(statType), ResourceLoader.instance.GetElementalStatSprite(statType, isOn));
    }

    void ShowKind(string keyword, Artwork? sign)
    {
        (_meaning, _isUsed) = (KeywordTooltipDataExtension.OfLink(keyword), null);
        (_name.Text, iconStat.Art) = (_meaning.HeaderText, sign);
    }

    List<TooltipData> Explain()
    {
        if (_meaning is null) return [];
        if (_isUsed is null) return [_meaning];
        string strength = Tinted.Text(Texts.General("stat_well_above"), Colour.Flame), unused = _isUsed() ? "" : Texts.Compose($" {Texts.General("stat_unused")}");
        return [TooltipData.Plain(_meaning.HeaderText, Texts.Compose($"{_meaning.ContentText}\n{strength}{unused}"))];
    }

    void WriteShare(float share, float cap, float bonus)
    {
        Write(txtStat, Texts.Compose($"{share:0%}"), share > cap || share < 0 ? Colour.Bad : share > 0 ? Colour.Good : Colour.Muted);
        if (share > cap) Write(txtStatBonus, Texts.Compose($"({Texts.General("capped", Texts.Compose($"{cap:0%}"))})"), Colour.Good);
        else Write(txtStatBonus, Math.Abs(bonus) < .005f ? "" : Texts.Compose($"({bonus:+0%;-0%})"), bonus < 0 ? Colour.Muted : Colour.Good);
        FitName();
    }

    /// <summary>The name ends before the value.</summary>
    void FitName()
    {
        float values = txtStat.TextSize.X + (txtStatBonus.On ? Space.Small + txtStatBonus.TextSize.X : 0);
        _name.Width = Width - NameLeft - values - 2 * Space.Small;
    }

    void OnShow(int order) => content.SlideIn(new(Slide, 0), delay: order * Timing.CardInterval);
}
