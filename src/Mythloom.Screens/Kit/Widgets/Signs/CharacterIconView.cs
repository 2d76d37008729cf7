/*
 * Looks up the equipped skin when Init is called, so a later change of skin needs another call.
 * Show and Hide only change the scale.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Widgets;

/// <summary>The portrait of a hero in his equipped skin.</summary>
public sealed class CharacterIconView(float radius = 48) : Portrait(radius)
{
    const double Growing = .15;

    public void Init(int characterID) => Picture = ResourceLoader.instance.GetIconCharacter(DataAPIController.GetEquippedSkinId(characterID));

    [UnusedByGame]
    public void Show() => this.TweenScale(1, Growing).OnRealTime();

    [UnusedByGame]
    public void Hide()
    {
        // A tween still running from Show would enlarge the portrait again.
        Tweens.Kill(this);
        Scale = Vector2.Zero;
    }
}
