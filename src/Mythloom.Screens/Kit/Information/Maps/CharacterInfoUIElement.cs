using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using MapNode = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Screens.Information;

/// <summary>The portrait of an enemy with its resistances. A click opens its character sheet.</summary>
public sealed class CharacterInfoUIElement : Button
{
    const float ELITE_MONSTER_SCALE = .82f, NORMAL_MONSTER_SCALE = .68f;

    readonly Portrait iconCharacter;
    readonly UnitResistanceRespresent resistanceRespresent;
    readonly LinkKeywordTooltipTrigger _name = LinkKeywordTooltipTrigger.OpeningBelow();
    int _monster;
    EnemyTier _tier;
    MapNode? _region;

    public CharacterInfoUIElement(float side = 112)
    {
        Size = new(side);
        ClickSound = "press";
        HoverSound = "hover";
        Clicked = OnClickInfo;
        var body = Add(new Node { Fill = true, Blocks = false });
        Motion = new AdvanceButtonMotion(body);
        body.Add(iconCharacter = new(side / 2 - 3), resistanceRespresent = new(side * .24f) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre });
        Add(_name);
    }

    public bool scaleIconByEnemyTier { get; init; } = true;

    public int idCharacter { get; private set; }

    /// <summary>An id that is not found among the monsters is used as a character id.</summary>
    public static ConfigCharacterRecord CharacterOf(int monster) =>
        ConfigController.ConfigCharacter.GetRecordByKeySearch(ConfigController.ConfigMonsterData.GetRecordByKeySearch(monster)?.idCharacter ?? monster)!;

    /// <summary>Name of the figure that represents a monster.</summary>
    public static string? FigureOf(int monster) => ConfigController.ConfigCharacterSkin.GetRecordByKeySearch(CharacterOf(monster).skinIds[0])?.animAssetPath;

    /// <param name="id">Id of a monster or else of a character. Below 1 hides the element.</param>
    /// <param name="region">The region of the island where the player can meet it. Its sheet shows how strong it is there.</param>
    public void Init(int id, EnemyTier tier, MapNode? region = null)
    {
        On = id >= 1;
        if (!On) return;
        var character = CharacterOf(id);
        float scale = !scaleIconByEnemyTier || tier == EnemyTier.Boss ? 1 : tier == EnemyTier.EliteMonster ? ELITE_MONSTER_SCALE : NORMAL_MONSTER_SCALE;
        (idCharacter, _monster, _tier, _region, Name) = (character.id, id, tier, region, $"Foe {id}");
        (iconCharacter.Size, iconCharacter.Picture) = (new((Width - 6) * scale), ResourceLoader.instance.GetIconCharacter(character.id));
        resistanceRespresent.Place = new(0, (Height - iconCharacter.Height) / 2 + 2);
        resistanceRespresent.Init(character.lsResistanceData);
        string rank = Texts.General(tier switch { EnemyTier.Boss => "foe_rank_boss", EnemyTier.EliteMonster => "foe_rank_elite", _ => "foe_rank_normal" });
        _name.InitData(TooltipData.Plain(CharacterNameLocalizer.GetCharacterNameLocalized(character.id), rank));
    }

    public void OnClickInfo()
    {
        _name.Hide();
        if (_region is { } region) PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfMonster(_monster, _tier, region));
        else PlayerInfomationPopup.ShowCharacterInfo(idCharacter);
    }
}
