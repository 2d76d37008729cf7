namespace Mythloom.Tests.Look;

/// <summary>A temporary content folder with a few files of its own, until it is disposed.</summary>
sealed class OtherContent : IDisposable
{
    readonly string _former = ContentFiles.Root;

    public OtherContent(params (string Path, string Text)[] files)
    {
        ContentFiles.Root = Directory.CreateTempSubdirectory().FullName;
        foreach (var (path, text) in files)
        {
            string file = Path.Combine(ContentFiles.Root, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
    }

    public void Dispose()
    {
        Directory.Delete(ContentFiles.Root, true);
        ContentFiles.Root = _former;
    }
}
