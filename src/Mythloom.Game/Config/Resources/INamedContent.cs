namespace Mythloom.Game.Config;

/// <summary>Authored content that must know its own path.</summary>
public interface INamedContent
{
    /// <param name="path">Its folders and name, joined by "/".</param>
    void SetPath(string path);
}
