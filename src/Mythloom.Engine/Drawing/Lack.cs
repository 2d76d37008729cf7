namespace Mythloom.Engine;

/// <summary>What was not painted yet when something was drawn.</summary>
sealed class Lack
{
    readonly List<Task> _paintings = [];

    /// <summary>What is lacking is painted first, but the frame does not wait for it.</summary>
    public bool MayComeLate { get; set; }

    /// <summary>Something was left out, where otherwise an image of another size stood in.</summary>
    public bool HasHole { get; private set; }

    /// <summary>Something was lacking, and by now all of it is there.</summary>
    public bool IsMadeUp => _paintings.Count > 0 && _paintings.TrueForAll(static painting => painting.IsCompleted);

    /// <summary>Something is better painted anew when what is lacking is there.</summary>
    public bool IsWaiting => _paintings.Count > 0;

    public void Add(Task painting, bool isHole)
    {
        _paintings.Add(painting);
        HasHole |= isHole;
    }

    public void Await(TimeSpan atMost) => Task.WaitAll([.. _paintings], atMost);

    public void Clear()
    {
        _paintings.Clear();
        HasHole = false;
    }
}
