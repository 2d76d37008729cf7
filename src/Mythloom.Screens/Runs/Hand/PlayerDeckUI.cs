using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Hand;

/// <summary>The places of the cards in the present hand, and the pool that they come from.</summary>
public sealed class PlayerDeckUI(PlayerDeckControllerNew parent)
{
    public const string CARD_POOL_NAME = "playerCardContainer";

    /// <summary>How small a card lies in its pile.</summary>
    public const float PileScale = .2f;

    public readonly HandBender handBender = new();

    List<Vector2> _places = [], _ups = [];

    /// <summary>Half the way to the next card: there the hover passes on.</summary>
    public float distanceBetween2Card { get; private set; } = UIGameConfig.cardHalfWidth;

    static UIGameConfig Marks => UIGameConfig.instance;

    /// <summary>Lays out the hand anew. Cards that read the old places meanwhile still see all of one layout.</summary>
    public void CalculatePos()
    {
        int count = parent.listCard.Count;
        _places = handBender.CalculatePos(count);
        _ups = _places.ConvertAll(GetUpByPoint);
        distanceBetween2Card = count >= 3 ? (_places[1].X - handBender.GetPointByFactor(0, -1).X) / 2 : UIGameConfig.cardHalfWidth;
    }

    public Vector2 PosInHand(int id) => Read(_places, id);

    /// <summary>How far aside of its place a card is raised, to keep clear of the mana and the end of the turn. It never leaves the pointer.</summary>
    public float AsideWhenRaised(int id)
    {
        const float manaRoom = 168, endOfTurnRoom = 297;
        float half = CardFace.FullSize.X * CardContainer.FaceScale / 2, halfRaised = half * UIGameConfig.cardScaleFactor;
        float edge = Stage.PixelSize.X / Layers.CanvasScale / 2 - halfRaised, place = PosInHand(id).X, most = halfRaised - half;
        return Math.Clamp(MathF.Min(MathF.Max(0, manaRoom - edge - place), most) + MathF.Min(0, edge - endOfTurnRoom - place), -most, most);
    }

    public Vector2 UpDirectorInHand(int id) => Read(_ups, id);

    /// <summary>Where a card lies while another is raised; -1 for none.</summary>
    public Vector2 PosBeside(int id, int raised) => raised < 0 ? PosInHand(id) : handBender.GetPointBeside(id, raised);

    public Vector2 GetUpByPoint(Vector2 point) => handBender.GetRotation(point.X);

    /// <summary>A card from the draw pile.</summary>
    public CardContainer OnGenCard() => OnGenCardFromPile(DeckIndex.InDrawPipe);

    public CardContainer OnGenCardFromPile(DeckIndex deckIndex) => Generate(PileInWorld(deckIndex), PileScale);

    /// <param name="startPos">In the world's units.</param>
    public CardContainer OnGenCard(Vector2 startPos, float startScale) => Generate(startPos, startScale);

    /// <summary>Where a pile lies, in the world's units. Where no screen shows it, cards go to the lower corners.</summary>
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
