using System.Numerics;

namespace Mythloom.Game.Config;

/// <summary>
/// The places that the screens of a run and of a battle share, as targets for cards, trails and icons, and the measures of the hand. The screens set their
/// nodes here; without screens, every place is the centre.
/// </summary>
public sealed class UIGameConfig : Singleton<UIGameConfig>
{
    /// <summary>Half the room of a card in the hand, in units of the canvas; the hover ends this far above its middle.</summary>
    public const float cardHalfWidth = 128.8f, cardHalfHeight = 202;

    /// <summary>The scale of a card under the pointer, and how far it rises.</summary>
    public const float cardScaleFactor = 1.6f, yInspectorPos = 150;

    /// <summary>How far the neighbours of the raised card move aside: the next, the second, and all beyond.</summary>
    public readonly float[] cardFleetFactor = [.05f, .04f, .03f];

    /// <summary>The glow of cards that leave the hand.</summary>
    public Curve flickeringEffectCurve = new(new(0, .35f), new(1, 1));

    /// <summary>Where drawn cards start and discarded ones end. Set by the battle's screen.</summary>
    public Node? spawmCardPos, discardPilePos;

    /// <summary>In the header of a run: the deck, the enemy's passives, the bag.</summary>
    public Node? cardDeckPosAdvenure, enemyPassivePosAdvenure, inventoryIconTrans;

    /// <summary>The parent of the trails that follow flying cards.</summary>
    public Node? mainCanvasSafeZone;

    /// <summary>The parent of played cards on their way to a pile, behind the units. Null for that of all others.</summary>
    public Node? behindUnits;

    public Node? playerPosition, enemyPosition;

    /// <summary>A card that is let go at this height or above is played.</summary>
    public Node? yLimit;

    /// <summary>Whether a battle is in progress. Set by the room of the game modes.</summary>
    [Joint]
    public static Func<bool> IsInCombat { get; set; } = null!;

    /// <summary>In pixels.</summary>
    public static float yLimitScreenPoint { get; private set; }

    public static Vector2 INVENTORY_POS { get; private set; }

    /// <summary>The alpha of everything that pulses in step.</summary>
    public static float cardFlickeringValue { get; private set; }

    /// <inheritdoc cref="cardFlickeringValue"/>
    public static float earthEssenceFlickeringValue { get; private set; }

    [UnusedByGame]
    public Vector2 PlayerPos => WorldPlace(playerPosition);

    [UnusedByGame]
    public Vector2 EnemyPos => WorldPlace(enemyPosition);

    [UnusedByGame]
    public Vector2 CardDeckPosAdventureWorldspace => WorldPlace(cardDeckPosAdvenure);

    /// <summary>Remembers places as they are now. The screens ask the nodes instead, because the window can change its size.</summary>
    [UnusedByGame]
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
