using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Campaign;

/// <summary>Name, habit, resistances and passives of a monster.</summary>
public sealed class MonsterInfomationContainer : AutoUIElement
{
    const float TextWidth = 340, Sign = 56, Gap = 20;

    readonly Column _lines = new() { Align = Anchor.TopLeft, Spacing = Space.Large, Padding = new(Space.Wide) };
    readonly TooltipTrigger tooltipTrigger = new();

    public MonsterInfomationContainer()
    {
        (Blocks, Kept) = (false, true);
        Add(new Surface(static size => new PanelFace(size, CornerRadius.Card, Inlaid: false) { Edge = Colour.Brass }), _lines, tooltipTrigger);
        _lines.SizeChanged += () => Size = _lines.Size;
    }

    /// <param name="id">Of a monster, or else of a character.</param>
    /// <param name="head">The portrait below which the panel is placed.</param>
    public void Show(int id, Node head)
    {
        var (character, monster) = (CharacterInfoUIElement.CharacterOf(id), ConfigController.ConfigMonsterData.GetRecordByKeySearch(id));
        _lines.DestroyChildren();
        AddName(character);
        if (CharacterNameLocalizer.HabitOf(character.id, id) is { Length: > 0 } habit)
            _lines.Add(new Label(Theme.Type.Body, habit) { PreferredWidth = Sign + Space.Large + TextWidth });
        foreach (var resistance in character.lsResistanceData)
            AddLine(ResourceLoader.instance.GetElementalResistanceStackSprite(resistance.elemental), ResistanceText(resistance), true);
        if (monster?.ActsFirst == true) AddLine(new Icon(MaterialIconKind.RunFast, Sign, Colour.Lamp), Texts.General("strikes_first"), true);
        List<Label> passives =
        [
            .. character.lsPassiveData.Select(passive => AddPassive(passive.id, passive.unlockLevel < (monster?.levelEnhance ?? 0))),
            .. (monster?.passives ?? []).Select(passive => AddPassive(passive, true)),
        ];
        On = true;
        _lines.Rebuild();
        Show(head.ToScreen(new(0, -head.Height / 2 - Gap)), Anchor.Top, head.Size, TooltipFixedData.Below);
        tooltipTrigger.Set([.. passives.SelectMany(text => text.GetTooltipData())]);
    }

    static string ResistanceText(CharacterResistanceData data)
    {
        string element = data.elemental == DamageElemental.General ? "magical" : $"{data.elemental}".ToLowerInvariant();
        return Texts.Compose($"{Texts.Keyword($"{element}_res_kt")} {data.stack:+0;-0}");
    }

    void AddName(ConfigCharacterRecord character)
    {
        var stars = new StarRow(12);
        stars.Show((int)character.tier);
        var name = new Label(Theme.Type.Heading, CharacterNameLocalizer.GetCharacterNameLocalized(character.id)) { Wraps = false };
        _lines.Add(new Row { Align = Anchor.Left, Spacing = Space.Large }.With(
            new Portrait(42, ResourceLoader.instance.GetIconCharacter(character.id)),
            new Column { Align = Anchor.Left, Spacing = Space.Hair }.With(name, stars)));
    }

    Label AddPassive(int id, bool isUnlocked) =>
        AddLine(ResourceLoader.instance.GetPassiveIconCharacter(id), Texts.Character($"character_passive_{id}"), isUnlocked);

    Label AddLine(Artwork? sign, string text, bool isLit) =>
        AddLine(new Picture(sign) { Size = new(Sign), Mode = PictureMode.Whole, Colour = isLit ? SKColors.White : Colour.Haze }, text, isLit);

    Label AddLine(Node sign, string text, bool isLit)
    {
        var words = new Label(Theme.Type.Body, text) { PreferredWidth = TextWidth, Colour = isLit ? Colour.Text : Colour.Haze };
        _lines.Add(new Row { Align = Anchor.Left, Spacing = Space.Large }.With(sign, words));
        return words;
    }
}
