using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Hand;

/// <summary>The positions of the cards in the hand, and the pool of card objects.</summary>
public sealed class PlayerDeckUI(PlayerDeckControllerNew parent)
{
    public const string CARD_POOL_NAME = "playerCardContainer";

    /// <summary>Scale of a card in its pile.</summary>
    public const float PileScale = .2f;

    /// <summary>Where the rules end on a whole card, and the visible parts of a card in hands of eight, of ten and of twelve.</summary>
    const float RulesEnd = 278, WidestPart = 246, WiderPart = 191, NarrowPart = 156;

    public readonly HandBender handBender = new();

    List<Vector2> _places = [], _ups = [];

    /// <summary>Half the distance between two cards, at which the next card is raised on hover.</summary>
    public float distanceBetween2Card { get; private set; } = UIGameConfig.cardHalfWidth;

    static UIGameConfig Marks => UIGameConfig.instance;

    /// <summary>Recalculates all positions. Code that still uses the previous ones keeps a complete layout.</summary>
    public void CalculatePos()
    {
        int count = parent.listCard.Count;
        handBender.HalfWindow = Stage.PixelSize.X / Layers.CanvasScale / 2;
        _places = handBender.CalculatePos(count);
        _ups = _places.ConvertAll(GetUpByPoint);
        distanceBetween2Card = count >= 3 ? (_places[1].X - handBender.GetPointByFactor(0, -1).X) / 2 : UIGameConfig.cardHalfWidth;
    }

    public Vector2 PosInHand(int id) => Read(_places, id);

    /// <summary>How far a raised card moves sideways to avoid mana display and end turn button. The pointer always stays over it.</summary>
    public float AsideWhenRaised(int id)
    {
        const float manaRoom = 168, endOfTurnRoom = 297;
        float half = CardFace.FullSize.X * CardContainer.FaceScale / 2, halfRaised = half * UIGameConfig.cardScaleFactor;
        float edge = Stage.PixelSize.X / Layers.CanvasScale / 2 - halfRaised, place = PosInHand(id).X, most = halfRaised - half;
        return Math.Clamp(MathF.Min(MathF.Max(0, manaRoom - edge - place), most) + MathF.Min(0, edge - endOfTurnRoom - place), -most, most);
    }

    /// <summary>
    /// How much is seen of a card below the next one, in the units of its face. Only few widths are used, because each is painted separately.
    /// </summary>
    public float ShownWidth(int id)
    {
        if (id + 1 >= _places.Count) return CardFace.FullSize.X;
        float seen = (_places[id + 1].X - _places[id].X) / CardContainer.FaceScale;
        return seen >= RulesEnd ? CardFace.FullSize.X : seen >= WidestPart ? WidestPart : seen >= WiderPart ? WiderPart : NarrowPart;
    }

    public Vector2 UpDirectorInHand(int id) => Read(_ups, id);

    /// <summary>The position of a card while another one is raised; -1 if none is.</summary>
    public Vector2 PosBeside(int id, int raised) => raised < 0 ? PosInHand(id) : handBender.GetPointBeside(id, raised, parent.listCard[raised].RaisedAside);

    public Vector2 GetUpByPoint(Vector2 point) => handBender.GetRotation(point.X);

    /// <summary>Creates a card at the draw pile.</summary>
    public CardContainer OnGenCard() => OnGenCardFromPile(DeckIndex.InDrawPipe);

    public CardContainer OnGenCardFromPile(DeckIndex deckIndex) => Generate(PileInWorld(deckIndex), PileScale);

    /// <param name="startPos">In world units.</param>
    public CardContainer OnGenCard(Vector2 startPos, float startScale) => Generate(startPos, startScale);

    /// <summary>Position of a pile in world units. If no view displays the piles, the lower corners are used.</summary>
    public static Vector2 PileInWorld(DeckIndex deckIndex)
    {
        bool isDrawPile = deckIndex == DeckIndex.InDrawPipe;
        var mark = isDrawPile ? Marks.spawmCardPos : Marks.discardPilePos;
        return Layers.PixelsToWorld(mark?.ScreenPlace ?? new(isDrawPile ? 0 : Stage.PixelSize.X, 0));
    }

    static Vector2 Read(List<Vector2> list, int id)
    {
        if (id >= 0 && id < list.Count) return list[id];
        Log.Error("Out of hand id");
        return Vector2.Zero;
    }

    CardContainer Generate(Vector2 place, float scale)
    {
        var card = PoolManager.GetPool<CardContainer>(CARD_POOL_NAME, parent.Fan)!;
        card.Appear(place, scale);
        return card;
    }
}
