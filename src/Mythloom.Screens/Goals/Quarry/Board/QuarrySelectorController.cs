/*
 * Shows where the player stands on the board. OnShow puts the marker on a block at once and adapts
 * it to the block size, while Move lets it walk there and returns the tween so that the caller can
 * wait for it. Arrows and bell are set separately by the board whenever it refreshes its frames.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Quarry;

/// <summary>The player's marker: the portrait of the home screen's hero, with an arrow for each open direction and the bell while it is active.</summary>
sealed class QuarrySelectorController : Node
{
    const float Side = 128;
    const double WalkSeconds = .25;

    /// <summary>
    /// The order must match the array passed to ShowArrowIndicator, which is read by position. A
    /// positive y points up.
    /// </summary>
    static readonly (MaterialIconKind Sign, Vector2 Way)[] Ways =
    [
        (MaterialIconKind.MenuLeft, new(-1, 0)), (MaterialIconKind.MenuRight, new(1, 0)), (MaterialIconKind.MenuUp, new(0, 1)),
        (MaterialIconKind.MenuDown, new(0, -1)),
    ];

    readonly CharacterIconView heroIcon = new(44);
    readonly Picture notiDetect = new() { Anchor = Anchor.Centre, Place = new(36, 38), Size = new(52), Mode = PictureMode.Whole, On = false };
    readonly Icon[] arrows;

    public QuarrySelectorController()
    {
        Anchor = Anchor.Centre;
        Size = new(Side);
        Blocks = false;
        arrows = [.. Ways.Select(way => Add(new Icon(way.Sign, 56, Colour.Ember) { Anchor = Anchor.Centre, Place = way.Way * 57 }))];
        Add(heroIcon, notiDetect);
    }

    public void OnShow(Vector2 position, float blockSide)
    {
        // A walk that is still running would overwrite the new place.
        Tweens.Kill(this);
        Place = position;
        // The marker is laid out for a block of 128 and scaled as a whole; a block of 196 gives a
        // factor of about 1.53.
        Scale = new(blockSide / Side);
        notiDetect.Art = ResourceLoader.instance.GetQuarryToolIcon(QuarryTool.DiscoverChest);
        // A saved number of zero or less counts as no selection and is replaced by the first hero.
        heroIcon.Init(DataAPIController.GetData<int>(DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER) is > 0 and int hero ? hero : OwnedHeroes.FirstHero);
        heroIcon.Pop(1.6f);
    }

    public Tween Move(Vector2 position)
    {
        Tweens.Kill(this);
        return this.TweenPlace(position, WalkSeconds).Ease(Eases.InOutSine);
    }

    /// <param name="isShow">In the order left, right, up, down.</param>
    public void ShowArrowIndicator(bool[] isShow)
    {
        foreach (var (i, arrow) in arrows.Index()) arrow.On = isShow[i];
    }

    public void ShowBell(bool isRinging)
    {
        // Must precede the assignment below, so that the bell swings only when it appears and not
        // at each refresh.
        if (isRinging && !notiDetect.On) notiDetect.PunchAngle(35, .9, 8);
        notiDetect.On = isRinging;
    }
}
