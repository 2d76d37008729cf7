namespace Mythloom.Engine;

/// <summary>A row of a recycling list. It is reused for different entries, and switched off while it shows none.</summary>
public abstract class CellView : Node
{
    /// <summary>The key under which the list keeps unused rows of this kind.</summary>
    internal object Template = null!;

    /// <summary>The entry that it shows.</summary>
    public int DataIndex { get; internal set; }

    /// <summary>The data of the entry changed: shows it again.</summary>
    public virtual void RefreshCellView() { }
}

/// <summary>Supplies the entries of a recycling list.</summary>
public interface IRecyclingListOwner
{
    int GetNumberOfCells(RecyclingList scroller);

    /// <summary>Height of a row, or width where the list runs to the right.</summary>
    float GetCellViewSize(RecyclingList scroller, int dataIndex);

    /// <summary>Takes a row from the list with <see cref="RecyclingList.Take{T}"/> and fills it.</summary>
    CellView GetCellView(RecyclingList scroller, int dataIndex, int cellIndex);
}
