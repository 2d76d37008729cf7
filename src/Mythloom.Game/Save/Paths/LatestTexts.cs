using System.Runtime.CompilerServices;

namespace Mythloom.Game.Save;

/// <summary>
/// Remembers what belongs to the texts that were asked for last, by the text object itself. A battle uses the same few paths again and again, and finding them
/// by their letters takes longer than what is done at their places.
/// </summary>
/// <param name="find">Finds it for a text that is not remembered.</param>
sealed class LatestTexts<T>(Func<string, T> find) where T : class
{
    /// <summary>A power of two, several times as many as there are paths in a battle.</summary>
    const int Places = 512;

    readonly (string? Text, T? Found)[] _latest = new (string?, T?)[Places];

    public T this[string text]
    {
        get
        {
            ref var latest = ref _latest[RuntimeHelpers.GetHashCode(text) & Places - 1];
            if (!ReferenceEquals(latest.Text, text)) latest = (text, find(text));
            return latest.Found!;
        }
    }

    public void Clear() => Array.Clear(_latest);
}
