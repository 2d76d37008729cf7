using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>
/// Threads that paint artworks in the order of the requests. They are separate from the thread pool, so that a frame never has to wait behind a picture.
/// </summary>
sealed class Painters
{
    readonly BlockingCollection<ArtworkImage> _waiting = [];

    /// <param name="niceness">How low their priority is: without a graphics card, the frames need all cores.</param>
    Painters(int count, int niceness)
    {
        for (int i = 0; i < Math.Max(1, count); i++) new Thread(() => Work(niceness)) { Name = "Painter", IsBackground = true }.Start();
    }

    /// <summary>For what the current frame needs. With a low priority they would leave the screen incomplete on a busy machine.</summary>
    public static Painters Hurried { get; } = new(Environment.ProcessorCount / 2, niceness: 0);

    /// <summary>For what will be visible soon, or may come late.</summary>
    public static Painters Ahead { get; } = new(Environment.ProcessorCount - 1, niceness: 5);

    /// <summary>For pictures that have a substitute until they are ready.</summary>
    public static Painters LowPriority { get; } = new(Environment.ProcessorCount / 4, niceness: 10);

    public void Add(ArtworkImage image) => _waiting.Add(image);

    void Work(int niceness)
    {
        if (niceness > 0) SystemLibraries.LowerPriority(niceness);
        foreach (var image in _waiting.GetConsumingEnumerable()) image.Paint();
    }
}
