namespace Mythloom.Engine;

public partial class Node
{
    /// <summary>Something changed on which a layout above may depend.</summary>
    void LayoutChanged()
    {
    }
}
