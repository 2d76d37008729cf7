using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>Threads that paint artworks, in the order in which they are asked. Not those of the pool: a frame must never queue behind a picture.</summary>
sealed class Painters
{
    readonly BlockingCollection<ArtworkImage> _waiting = [];

    /// <param name="modesty">How far they stand back behind the frames, which need all cores where there is no graphics card.</param>
    Painters(int count, int modesty)
    {
        for (int i = 0; i < Math.Max(1, count); i++) new Thread(() => Work(modesty)) { Name = "Painter", IsBackground = true }.Start();
    }

    /// <summary>For what a frame lacks now. While that waits, they have the cores to themselves; then it needs them to go on.</summary>
    public static Painters Hurried { get; } = new(Environment.ProcessorCount / 2, modesty: 4);

    /// <summary>For what will be seen soon, or may come late.</summary>
    public static Painters Ahead { get; } = new(Environment.ProcessorCount - 1, modesty: 5);

    /// <summary>For what has a stand-in.</summary>
    public static Painters Calm { get; } = new(Environment.ProcessorCount / 4, modesty: 10);

    public void Add(ArtworkImage image) => _waiting.Add(image);

    void Work(int modesty)
    {
        if (modesty > 0) SystemLibraries.StandBack(modesty);
        foreach (var image in _waiting.GetConsumingEnumerable()) image.Paint();
    }
}
