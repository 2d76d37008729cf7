using System.Globalization;
using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.Tooltips;

/// <summary>
/// The main tooltip. It shows the given entries and those of all keywords in their texts, each only once, and pictures of the cards among them
/// next to it.
/// </summary>
public class TooltipSystem : Singleton<TooltipSystem>
{
    public const float padding = 16;

    /// <summary>How much hidden area a tooltip that may be anywhere accepts to stay one unit closer to its element.</summary>
    const float Nearness = 24;

    /// <summary>How much it accepts so that the window doesn't cut off the cards beside it.</summary>
    const float CutOff = 1e7f;

    static bool _isOpen;

    readonly TooltipStack tooltipRect = new() { On = false, Blocks = false, Name = "Tooltip" };
    readonly List<LocalizedTooltipElement> tooltipElements = [];

    /// <summary>Entries for keywords in the displayed texts that are not shown yet.</summary>
    readonly List<TooltipData> _named = [];

    Vector2 originalPosition, swapOffset, baseOffset;
    TooltipFixedData customData = TooltipFixedData.Beside;
    Anchor anchor;
    Int2 parentID;

    /// <summary>Height up to which entries stand below each other.</summary>
    float _columnRoom;

    /// <summary>The trigger whose tooltip is open.</summary>
    public static TooltipTrigger? Trigger { get; internal set; }

    /// <summary>The entries to show.</summary>
    public List<TooltipData> listData { get; private set; } = [];

    public List<Int2> listCardData { get; private set; } = [];

    public bool isOVerflowedX { get; private set; }

    public bool IsActive => tooltipRect.On;

    /// <summary>Closes the tooltip if it is open. Does not create it.</summary>
    public static void HideOpen()
    {
        if (_isOpen) instance.Hide();
    }

    /// <param name="position">In pixels.</param>
    /// <param name="pivot">The corner of the tooltip that is placed there.</param>
    /// <param name="swapPosition">Extra distance when the tooltip moves to the opposite side, in addition to its own size.</param>
    /// <param name="customData">How the tooltip is positioned.</param>
    /// <param name="parentID">The card to which the tooltip belongs; no picture of it is added.</param>
    /// <param name="baseOffset">Distance from the pointer, if the tooltip follows it.</param>
    public virtual void Show(
        IReadOnlyList<TooltipData>? listInputData, Vector2 position, Anchor pivot, Vector2 swapPosition,
        TooltipFixedData customData, Int2 parentID, Vector2 baseOffset)
    {
        anchor = pivot;
        this.baseOffset = baseOffset;
        this.parentID = parentID;
        this.customData = customData;
        swapOffset = swapPosition;
        listData = [];
        listCardData = [];
        Trigger = null;
        if (listInputData == null) return;
        SetPos(position);
        tooltipRect.Anchor = Anchor.BottomLeft;
        tooltipRect.Pivot = pivot;
        foreach (var element in tooltipElements) element.On = false;
        (tooltipRect.On, _isOpen) = (true, true);
        // One that stands above its element would otherwise be pushed down over it.
        bool isAbove = pivot.Y == 0 && customData.yOverflowedFixer == FixOverflowedType.Clamp;
        _columnRoom = Stage.CanvasSize.Y - padding - (isAbove ? Math.Max(originalPosition.Y, padding) : padding);
        foreach (var data in listInputData) AddEntry(data, isNewOnly: false);
        ArrangeAll();
    }

    /// <summary>Adds entries to an open tooltip, except those it already has.</summary>
    public virtual void AddData(IReadOnlyList<TooltipData> listInputData)
    {
        if (tooltipRect.Active) ForceAddData(listInputData);
    }

    public void ForceAddData(IReadOnlyList<TooltipData> listInputData)
    {
        foreach (var data in listInputData) AddEntry(data, isNewOnly: true);
        ArrangeAll();
    }

    public void Hide()
    {
        (Trigger, _isOpen) = (null, false);
        if (!IsActive) return;
        tooltipRect.On = false;
        SubCardTooltip.instance.Hide();
    }

    /// <summary>Whether the open tooltip lies over a part of the node.</summary>
    public bool Covers(Node node)
    {
        var (low, _, high, _) = tooltipRect.ScreenCorners;
        var (from, _, to, _) = node.ScreenCorners;
        return low.X < to.X && from.X < high.X && low.Y < to.Y && from.Y < high.Y;
    }

    /// <summary>Moves the open tooltip to where it hides the fewest texts and buttons.</summary>
    /// <param name="low">The explained element's lower left corner, in canvas units.</param>
    /// <param name="high">Its upper right corner.</param>
    /// <param name="mayLeave">Whether it can be anywhere around the element, and not only on its left and right.</param>
    public void MoveToQuietPlace(Vector2 low, Vector2 high, float gap, bool mayLeave)
    {
        var place = mayLeave ? FindPlaceAround(low, high, gap) : FindPlaceBeside(low, high, gap);
        if (place is not { } found) return;
        bool isRight = found.X > low.X;
        customData = isRight ? TooltipFixedData.StayingRight : TooltipFixedData.StayingLeft;
        tooltipRect.Pivot = anchor = isRight ? Anchor.TopLeft : Anchor.TopRight;
        originalPosition = found + tooltipRect.Pivot * tooltipRect.Size;
        SetupPosition();
        SetupCardTooltip();
    }

    Vector2? FindPlaceBeside(Vector2 low, Vector2 high, float gap)
    {
        const float step = 20;
        var (size, room) = (tooltipRect.Size, Layers.Canvas(LayerOrder.Tooltips).Size);
        List<Vector2> corners = [];
        foreach (float x in (ReadOnlySpan<float>)[high.X + gap, low.X - gap - size.X])
            for (float y = high.Y - size.Y; x >= padding && x + size.X <= room.X - padding && y <= room.Y - padding - size.Y; y += step) corners.Add(new(x, y));
        return corners.Count == 0 ? null : QuietPlace.Find(tooltipRect, size, corners, Cards(low));
    }

    /// <summary>Also arranges the entries in more columns if these find room where a tall tooltip finds none.</summary>
    Vector2? FindPlaceAround(Vector2 low, Vector2 high, float gap)
    {
        var cards = Cards(low);
        (low, high) = (low - new Vector2(gap), high + new Vector2(gap));
        float tall = tooltipRect.Height, window = Layers.Canvas(LayerOrder.Tooltips).Width;
        float[] rooms = [_columnRoom, tall * .62f, tall * .4f];
        List<(Vector2 Size, IReadOnlyList<Vector2> Corners)> shapes = [];
        foreach (float room in rooms)
        {
            tooltipRect.Arrange(room);
            shapes.Add((tooltipRect.Size, PlacesAround(low, high)));
        }
        bool hasPlace = shapes.Exists(static shape => shape.Corners.Count > 0);
        var (chosen, place) = hasPlace ? QuietPlace.Find(tooltipRect, shapes, Cost, cards) : default;
        _columnRoom = rooms[chosen];
        tooltipRect.Arrange(_columnRoom);
        return hasPlace ? place : null;

        float Cost(Vector2 corner, Vector2 size)
        {
            var distance = Vector2.Max(Vector2.Max(low - corner - size, corner - high), Vector2.Zero);
            bool isCut = cards is var (row, cornerOf) && cornerOf(corner, size).X is var x && (x < padding || x + row.Width > window - padding);
            return Nearness * (distance.X + distance.Y) + (isCut ? CutOff : 0);
        }
    }

    /// <summary>The cards that the tooltip shows, if any, and their place. They lie on the side away from the explained element.</summary>
    /// <param name="low">The element's lower left corner.</param>
    static (Node Row, Func<Vector2, Vector2, Vector2> Corner)? Cards(Vector2 low)
    {
        var cards = SubCardTooltip.instance;
        return cards.IsActive ? (cards.Row, (corner, size) => cards.CornerBeside(corner, size, isRight: corner.X > low.X)) : null;
    }

    /// <summary>All places in the window that leave the element free.</summary>
    List<Vector2> PlacesAround(Vector2 low, Vector2 high)
    {
        const float step = 40;
        var size = tooltipRect.Size;
        var last = Layers.Canvas(LayerOrder.Tooltips).Size - size - new Vector2(padding);
        List<Vector2> corners = [];
        // Close to the element, then on a grid.
        foreach (float x in Along(low.X - size.X, high.X, last.X))
            foreach (float y in Along(low.Y - size.Y, high.Y, last.Y))
                if (x >= high.X || x + size.X <= low.X || y >= high.Y || y + size.Y <= low.Y) corners.Add(new(x, y));
        return corners;

        static IEnumerable<float> Along(float before, float behind, float last)
        {
            if (behind <= last) yield return behind;
            if (before >= padding) yield return before;
            for (float place = padding; place <= last; place += step) yield return place;
        }
    }

    /// <param name="position">In pixels.</param>
    public void SetPos(Vector2 position) => originalPosition = Layers.PixelsToCanvas(position);

    /// <summary>The anchor of the card row when it is on the other side of the tooltip.</summary>
    public Anchor GetCardTooltipAnchor() => anchor with { X = 1 - anchor.X };

    protected override void OnAwake()
    {
        (Trigger, _isOpen) = (null, false);
        Layers.Canvas(LayerOrder.Tooltips).Add(tooltipRect);
    }

    protected override void OnLateUpdate()
    {
        if (IsActive) SetupPosition();
    }

    protected override void OnDestroyed()
    {
        (Trigger, _isOpen) = (null, false);
        tooltipRect.Destroy();
    }

    void AddEntry(TooltipData data, bool isNewOnly)
    {
        if (data.type == TooltipData.TooltipType.Card)
        {
            int[] parts = [.. data.content.Split(',').Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
            Int2 card = new(parts[0], parts.Length > 1 ? parts[1] : 0);
            if (card != parentID && !listCardData.Contains(card)) listCardData.Add(card);
            return;
        }
        if (isNewOnly && listData.Exists(said => said.HeaderText == data.HeaderText)) return;
        listData.Add(data);
        var element = ElementAt(listData.Count - 1);
        element.On = true;
        // A card has many words, and what lies beside it or a gem must stay in sight.
        element.HasNotes = parentID != default || listData[0].Sources.Count > 0;
        element.Init(data);
        foreach (var source in data.Sources) AddEntry(source, isNewOnly: true);
    }

    LocalizedTooltipElement ElementAt(int index)
    {
        while (tooltipElements.Count <= index)
            // Handled only after all requested entries have been added.
            tooltipElements.Add(tooltipRect.Add(new LocalizedTooltipElement { Found = _named.AddRange }));
        return tooltipElements[index];
    }

    void ArrangeAll()
    {
        while (_named.Count > 0)
        {
            TooltipData[] named = [.. _named];
            _named.Clear();
            foreach (var data in named) AddEntry(data, isNewOnly: true);
        }
        tooltipRect.Arrange(_columnRoom);
        SetupPosition();
        SetupCardTooltip();
    }

    void SetupPosition()
    {
        var place = new TooltipPlace(tooltipRect.Size, tooltipRect.Pivot, Layers.Canvas(LayerOrder.Tooltips).Size, padding);
        (tooltipRect.Place, isOVerflowedX) = place.Find(customData, originalPosition, Layers.PixelsToCanvas(Pointer.Place) + baseOffset, swapOffset);
    }

    /// <summary>Places the cards next to the tooltip, on the side away from the explained element.</summary>
    void SetupCardTooltip()
    {
        var cards = SubCardTooltip.instance;
        if (listCardData.Count == 0) cards.Hide();
        else if (listData.Count == 0) cards.Show(listCardData, Layers.CanvasToPixels(originalPosition), new(swapOffset.X, 0), anchor, false);
        else
        {
            bool isRight = (customData.borderToCheckForX == TooltipOverflowChecker.Right) != isOVerflowedX;
            var (bottomLeft, _, _, bottomRight) = tooltipRect.ScreenCorners;
            Vector2 edge = new(isRight ? bottomRight.X : bottomLeft.X, Layers.CanvasToPixels(originalPosition).Y);
            cards.Show(listCardData, edge, isOVerflowedX ? Vector2.Zero : new(swapOffset.X + tooltipRect.Width, 0),
                isOVerflowedX ? GetCardTooltipAnchor() : anchor, isOVerflowedX);
        }
    }
}
