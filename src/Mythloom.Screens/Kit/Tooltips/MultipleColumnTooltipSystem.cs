using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.Tooltips;

/// <summary>A tooltip for long lists, such as all effects on a unit, with four entries per column.</summary>
public class MultipleColumnTooltipSystem : Singleton<MultipleColumnTooltipSystem>
{
    public const int ELEMENT_PER_ROW = 4;

    const int Columns = 5;

    readonly AutoUIElement tooltipRect = new() { Name = "ColumnTooltip", Blocks = false };
    readonly Row horizontalLayout = new() { Spacing = TooltipStack.Gap };
    readonly TooltipColumnRow[] rows = [.. Enumerable.Range(0, Columns).Select(static _ => new TooltipColumnRow())];

    [UnusedByGame]
    public bool IsActive => tooltipRect.IsActive;

    /// <inheritdoc cref="TooltipSystem.Show"/>
    public void Show(IReadOnlyList<TooltipData>? listInputData, Vector2 position, Anchor pivot, Vector2 swapPosition, TooltipFixedData customData)
    {
        // Keeps the first column next to the explained element.
        horizontalLayout.Reversed = pivot.X == 1;
        if (listInputData == null) return;
        for (int i = 0; i < rows.Length; i++)
        {
            rows[i].On = i * ELEMENT_PER_ROW < listInputData.Count;
            if (rows[i].On) rows[i].Init(listInputData, i * ELEMENT_PER_ROW);
        }
        tooltipRect.Show(position, pivot, swapPosition, customData);
    }

    public void Hide() => tooltipRect.Hide();

    protected override void OnAwake()
    {
        tooltipRect.Init();
        tooltipRect.Add(horizontalLayout);
        horizontalLayout.SizeChanged += () => tooltipRect.Size = horizontalLayout.Size;
        foreach (var row in rows) horizontalLayout.Add(row);
    }

    protected override void OnDestroyed() => tooltipRect.Destroy();
}

/// <summary>One column of a long tooltip.</summary>
public class TooltipColumnRow : Node
{
    readonly TooltipElement[] elements =
        [.. Enumerable.Range(0, MultipleColumnTooltipSystem.ELEMENT_PER_ROW).Select(static _ => new LocalizedTooltipElement())];
    readonly TooltipStack _stack = new() { Anchor = Anchor.TopLeft };

    public TooltipColumnRow()
    {
        Add(_stack);
        foreach (var element in elements) _stack.Add(element);
    }

    public void Init(IReadOnlyList<TooltipData> data, int startingIndex)
    {
        for (int i = 0; i < elements.Length; i++)
        {
            elements[i].On = startingIndex + i < data.Count;
            if (elements[i].On) elements[i].Init(data[startingIndex + i]);
        }
        _stack.Arrange(float.PositiveInfinity);
        Size = _stack.Size;
    }
}
