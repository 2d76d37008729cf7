namespace Mythloom.Game.Config;

/// <summary>Something authored that must know where it lies.</summary>
public interface INamedContent
{
    /// <param name="path">Its folders and name, joined by "/".</param>
    void TakeName(string path);
}
