using System.Numerics;

namespace Mythloom.Game.Config;

/// <summary>
/// The places that the screens of a run and of a battle share, so that cards, trails and icons know where to fly, and the measures of
/// the hand. The screens set their nodes here; without screens everything lies in the middle.
/// </summary>
public sealed class UIGameConfig : Singleton<UIGameConfig>
{
    /// <summary>Half the room of a card in the hand, in units of the canvas; the hover ends this far above its middle.</summary>
    public const float cardHalfWidth = 128.8f, cardHalfHeight = 202;

    /// <summary>How a card under the pointer swells and rises.</summary>
    public const float cardScaleFactor = 1.6f, yInspectorPos = 150;

    /// <summary>How far the neighbours of the raised card move aside: the next, the second, and all beyond.</summary>
    public readonly float[] cardFleetFactor = [.05f, .04f, .03f];

    /// <summary>The glow of cards that leave the hand.</summary>
    public Curve flickeringEffectCurve = new(new(0, .35f), new(1, 1));

    /// <summary>Where drawn cards come from and discarded ones go. The battle's screen sets them.</summary>
    public Node? spawmCardPos, discardPilePos;

    /// <summary>In the header of a run: the deck, the enemy's passives, the bag.</summary>
    public Node? cardDeckPosAdvenure, enemyPassivePosAdvenure, inventoryIconTrans;

    /// <summary>Under this node fly the trails of cards.</summary>
    public Node? mainCanvasSafeZone;

    public Node? playerPosition, enemyPosition;

    /// <summary>A card that is let go at this height or above is played.</summary>
    public Node? yLimit;

    /// <summary>Whether a battle is going on. The room of the game modes answers.</summary>
    [Joint]
    public static Func<bool> IsInCombat { get; set; } = null!;

    /// <summary>In pixels.</summary>
    public static float yLimitScreenPoint { get; private set; }

    public static Vector2 INVENTORY_POS { get; private set; }

    /// <summary>Alpha of everything that glows in the same beat.</summary>
    public static float cardFlickeringValue { get; private set; }

    /// <inheritdoc cref="cardFlickeringValue"/>
    public static float earthEssenceFlickeringValue { get; private set; }

    public Vector2 PlayerPos => WorldPlace(playerPosition);

    public Vector2 EnemyPos => WorldPlace(enemyPosition);

    public Vector2 CardDeckPosAdventureWorldspace => WorldPlace(cardDeckPosAdvenure);

    /// <summary>Called by each mode when its screens stand.</summary>
    public void Init()
    {
        INVENTORY_POS = WorldPlace(inventoryIconTrans);
        yLimitScreenPoint = yLimit?.ScreenPlace.Y ?? 0;
    }

    public void UpdateFlickeringValue()
    {
        if (!IsInCombat()) return;
        float time = (float)Clock.Time;
        cardFlickeringValue = flickeringEffectCurve.At((MathF.Sin(2 * time) + 1) / 2);
        earthEssenceFlickeringValue = MathF.Min(MathF.Sin(3 * time) + .8f, 1);
    }

    protected override void OnFixedStep() => UpdateFlickeringValue();

    static Vector2 WorldPlace(Node? node) => node is null ? Vector2.Zero : Layers.PixelsToWorld(node.ScreenPlace);
}
