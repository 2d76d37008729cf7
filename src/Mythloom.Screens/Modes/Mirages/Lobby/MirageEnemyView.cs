/*
 * Arranges the enemy's figure, its name and stars, and the curses around one point, the feet. The
 * constructor creates the nodes and Init fills them from a table row, which it also stores. A
 * click on the figure or on the magnifier opens the sheet for that stored row, so Init has to run
 * before the first click.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The enemy on the water, with the curses of the battle below. A click opens its character sheet.</summary>
sealed class MirageEnemyView : Node, IMirageView
{
    const float CurseSide = 64;

    readonly StandingFigure _figure;
    readonly CharacterTierView _tier;
    /// <summary>
    /// Wide enough for three curses, each with its gap.
    /// </summary>
    readonly CurseList _curses = new(3 * (CurseSide + Space.Small), CurseSide);
    readonly Vector2 _feet;
    ConfigMirageModeRecord _config = null!;

    public MirageEnemyView(StillWater water, Vector2 feet, Vector2 room)
    {
        (Fill, _feet) = (true, feet);
        water.Reflect(Add(_figure = new StandingFigure(room, looksLeft: true) { Place = feet }));
        // Covers the same room as the figure and stands on the same point, so that the figure
        // itself can be clicked.
        Add(new Button { Name = "Enemy", Size = room, Pivot = Anchor.Bottom, Place = feet, ClickSound = "press", Clicked = OnMonsterImageClicked });
        Add(_tier = new CharacterTierView { Place = feet }, _curses);
        Add(new RoundButton(MaterialIconKind.Magnify, 26) { Name = "Enemy sheet", Place = feet + new Vector2(170, -40), Clicked = OnMonsterImageClicked });
    }

    public void Init(ConfigMirageModeRecord config)
    {
        _config = config;
        // The row names a monster, not a character: the monster's record leads to the character
        // ID, and that to the name, tier and skin. If either record is missing, the access to its
        // members throws.
        int id = ConfigController.ConfigMonsterData.GetRecordByKeySearch(config.monsterCharacterID)!.idCharacter;
        var character = ConfigController.ConfigCharacter.GetRecordByKeySearch(id)!;
        _figure.Show(character.skinIds[0]);
        _tier.Init(character);
        // A row of n icons takes n sides and n - 1 gaps. Half of the width left over becomes the
        // shift to the right below, and Math.Max keeps a longer list from being moved to the left.
        _curses.Init(config.mapCurseIDs);
        // The list is filled from the left, so a short one has to be centred.
        _curses.Place = _feet + new Vector2(Math.Max(_curses.Width - config.mapCurseIDs.Count * (CurseSide + Space.Small) + Space.Small, 0) / 2, -136);
    }

    public void OnMonsterImageClicked() => PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfMirageEnemy(_config));
}
