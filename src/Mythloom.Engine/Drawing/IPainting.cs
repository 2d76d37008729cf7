namespace Mythloom.Engine;

/// <summary>A piece of work for <see cref="Painters"/>.</summary>
interface IPainting
{
    void Paint();
}
