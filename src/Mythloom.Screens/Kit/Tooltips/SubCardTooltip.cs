using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tooltips;

/// <summary>A row next to a tooltip with the cards that its text mentions. Keywords on these cards are explained as well.</summary>
public class SubCardTooltip : Singleton<SubCardTooltip>
{
    const int Slots = 3;

    const float CardScale = .74f, Gap = 12;

    readonly AutoUIElement autoUI = new() { Name = "CardTooltip", Blocks = false };
    readonly CardSlot[] elemets = [.. Enumerable.Range(0, Slots).Select(static _ => new CardSlot())];
    readonly Row layoutGroup = new() { Spacing = Gap };
    Int2[] _shown = [];

    public bool IsActive => autoUI.IsActive;

    /// <summary>The row itself.</summary>
    public Node Row => autoUI;

    /// <param name="ids">In the order of the text. Cards beyond the last slot are left out.</param>
    /// <param name="position">In pixels.</param>
    /// <param name="swapOffset">Extra distance when the row is moved to the opposite side, in addition to its own size.</param>
    /// <param name="anchor">The corner of the row that is placed at the position.</param>
    /// <param name="isFlip">Reverses the order, because the tooltip is on the right of the row.</param>
    public void Show(IReadOnlyList<Int2> ids, Vector2 position, Vector2 swapOffset, Anchor anchor, bool isFlip)
    {
        bool isNew = !IsActive || !_shown.SequenceEqual(ids);
        if (isNew) ShowCards(ids);
        Vector2 gap = new((anchor.X < .5f ? 1 : -1) * TooltipStack.Gap * Layers.CanvasScale, 0);
        autoUI.Show(position + gap, anchor, swapOffset, TooltipFixedData.Beside, isJumped => layoutGroup.Reversed = isFlip != isJumped);
        if (isNew) ExplainCards();
    }

    /// <summary>The lower left corner of the row beside a tooltip, in canvas units.</summary>
    /// <param name="corner">That of the tooltip.</param>
    public Vector2 CornerBeside(Vector2 corner, Vector2 size, bool isRight) => new(
        isRight ? corner.X + size.X + TooltipStack.Gap : corner.X - TooltipStack.Gap - autoUI.Width,
        Math.Max(AutoUIElement.padding, corner.Y + size.Y - autoUI.Height));

    public void Hide()
    {
        _shown = [];
        autoUI.Hide();
    }

    protected override void OnAwake()
    {
        autoUI.Init();
        autoUI.Add(layoutGroup);
        layoutGroup.SizeChanged += () => autoUI.Size = layoutGroup.Size;
        foreach (var slot in elemets) layoutGroup.Add(slot);
    }

    protected override void OnDestroyed() => autoUI.Destroy();

    void ShowCards(IReadOnlyList<Int2> ids)
    {
        _shown = [.. ids];
        for (int i = 0; i < elemets.Length; i++)
        {
            elemets[i].On = i < ids.Count;
            if (i < ids.Count) elemets[i].Card.Init(new CardInHandData(ids[i]), false);
        }
        foreach (var id in ids.Skip(elemets.Length)) Log.Error($"Missing elemnt for: {id}");
    }

    void ExplainCards()
    {
        List<TooltipData> named = [.. elemets.Where(static slot => slot.On).SelectMany(static slot => slot.Card.GetDescriptionKeywordData())];
        if (named.Count > 0) TooltipSystem.instance.AddData(named);
    }

    /// <summary>A layout slot with the size of the scaled-down card.</summary>
    sealed class CardSlot : Node
    {
        public CardSlot()
        {
            Size = CardFace.FullSize * CardScale;
            Add(Card = new CardContainerUI { Scale = new(CardScale) });
        }

        public CardContainerUI Card { get; }
    }
}
