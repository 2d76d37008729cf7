using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Scenery;

namespace Mythloom.Screens.Growth;

/// <summary>A hero in front of the scenery of his homeland. The right half is left free for a panel.</summary>
sealed class HeroStage : Node
{
    /// <summary>Horizontal position of the hero, relative to the middle of the window.</summary>
    public const float HeroX = -460;

    readonly MapScenery _place = new(HeroX);
    readonly HeroPreview _preview;
    readonly CharacterStatTrailEnhancement _light = new() { Size = new(1100, 700), Angle = 90, Place = new(0, 330) };
    readonly Sparks _sparks = new(30) { Size = new(900), Place = new(0, 300) };
    ConfigCharacterRecord _record = null!;

    public HeroStage()
    {
        Fill = true;
        _preview = new(SetFavorite) { AnchorMin = Anchor.Bottom, AnchorMax = Anchor.Top, SizeOffset = default, Place = new(HeroX, 0) };
        Add(_place, OnFloor(_light), _preview, OnFloor(_sparks));

        static Node OnFloor(Node effect) => new Node { Anchor = Anchor.Bottom, Place = new(HeroX, HeroPreview.FloorHeight), Size = default }.With(effect);
    }

    /// <summary>Whether the player has marked or unmarked a favourite here.</summary>
    public bool HasChangedFavorite { get; set; }

    /// <param name="isEndless">Shows the level at which the hero would play an endless run.</param>
    public void Show(ConfigCharacterRecord record, bool isEndless = false)
    {
        _record = record;
        var hero = OwnedHeroes.Find(record.id);
        _place.Show(SceneryOf(record.regionalId));
        _preview.Show(record, ConfigCharacter.IsAllowToPlay(record.id) ? hero : null, HeroTemporaryEnhanceHandler.GetLevel(record.id, isEndless));
    }

    /// <summary>Plays the hero's animation after an upgrade.</summary>
    public void PlayUpgrade()
    {
        _preview.PlayUpgrade(OwnedHeroes.Find(_record.id)!.level);
        _light.Show();
        _sparks.Burst();
    }

    public static string SceneryOf(CharacterRegional region) => region switch
    {
        CharacterRegional.Greek => "coast_dawn",
        CharacterRegional.Mesopotamian => "cedar_hush",
        CharacterRegional.Egypt => "sands",
        CharacterRegional.Norse => "fjord",
        CharacterRegional.China or CharacterRegional.Japan => "jade",
        _ => "jungle",
    };

    void SetFavorite(bool isFavorite)
    {
        OwnedHeroes.SetFavorite(_record.id, isFavorite);
        _preview.ShowFavorite(isFavorite);
        HasChangedFavorite = true;
    }
}
