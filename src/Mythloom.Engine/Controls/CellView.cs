namespace Mythloom.Engine;

/// <summary>A row of a recycling list. It shows now this entry, now that one; while it shows none it is switched off.</summary>
public abstract class CellView : Node
{
    /// <summary>What its list keeps it by while it waits.</summary>
    internal object Template = null!;

    /// <summary>The entry that it shows.</summary>
    public int DataIndex { get; internal set; }

    /// <summary>The data behind the row changed; it shows the same entry anew.</summary>
    public virtual void RefreshCellView()
    {
    }
}

/// <summary>Knows the entries of a recycling list.</summary>
public interface IRecyclingListOwner
{
    int GetNumberOfCells(RecyclingList scroller);

    /// <summary>Height of a row, or width where the list runs to the right.</summary>
    float GetCellViewSize(RecyclingList scroller, int dataIndex);

    /// <summary>Takes a row from the list with <see cref="RecyclingList.Take{T}"/> and fills it.</summary>
    CellView GetCellView(RecyclingList scroller, int dataIndex, int cellIndex);
}
