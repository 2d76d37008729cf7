namespace Mythloom.Engine;

/// <summary>Records what was not painted yet when something was drawn.</summary>
sealed class MissingArtworks
{
    readonly List<Task> _paintings = [];

    /// <summary>Whether the frame does not wait for missing artworks. They are still painted first.</summary>
    public bool MayComeLate { get; set; }

    /// <summary>
    /// Pixels per canvas unit of a cached picture that stays as it is; 0 while it moves. What it contains unscaled is then painted for exactly this size,
    /// because it is copied only once.
    /// </summary>
    public float RestingScale { get; set; }

    /// <summary>Whether larger images were scaled down, because the picture moved.</summary>
    public bool IsRough { get; set; }

    /// <summary>Whether something was left out because there was not even an image of another size.</summary>
    public bool HasHole { get; private set; }

    /// <summary>Whether something was missing that is now completely painted.</summary>
    public bool IsPainted => _paintings.Count > 0 && _paintings.TrueForAll(static painting => painting.IsCompleted);

    /// <summary>Whether something was missing, so that the picture should be painted again.</summary>
    public bool IsWaiting => _paintings.Count > 0;

    public void Add(Task painting, bool isHole)
    {
        _paintings.Add(painting);
        HasHole |= isHole;
    }

    /// <summary>
    /// Sleeps until everything is painted. It does not call <see cref="Task.Wait()"/>, which first yields the core again and again: Linux then lets the
    /// painters go first for longer than a frame.
    /// </summary>
    public void Await(TimeSpan atMost)
    {
        IAsyncResult all = Task.WhenAll(_paintings);
        if (all.IsCompleted) return;
        SpareCores.LendCore(atMost);
        all.AsyncWaitHandle.WaitOne(atMost);
        SpareCores.LendCore(TimeSpan.Zero);
    }

    public void Clear()
    {
        _paintings.Clear();
        IsRough = HasHole = false;
    }
}
