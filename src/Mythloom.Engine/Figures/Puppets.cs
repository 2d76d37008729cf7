namespace Mythloom.Engine;

/// <summary>The puppets of "content/figures", read when first asked for.</summary>
public static class Puppets
{
    const string Folder = "figures/";

    static readonly Dictionary<string, Puppet?> Known = [];

    public static IReadOnlyList<string> Names => ContentFiles.Names(Folder, ".json");

    /// <summary>One object per name. None, and logged once, when there is no such puppet or its file is wrong.</summary>
    public static Puppet? Find(string id)
    {
        if (Known.TryGetValue(id, out var puppet)) return puppet;
        try
        {
            puppet = Read(id);
        }
        catch (Exception failure) when (failure is FormatException or IOException)
        {
            Log.Exception(failure, $"The puppet {id} cannot be shown");
        }
        return Known[id] = puppet;
    }

    /// <summary>Throws what is wrong with the file, naming the file and the field.</summary>
    public static Puppet Read(string id)
    {
        string path = $"{Folder}{id}.json";
        var file = ContentFiles.ReadJson<PuppetFile>(path);
        var kit = file.Kit == null ? null : ContentFiles.ReadJson<PuppetFile>($"{Folder}kits/{file.Kit}.json");
        try
        {
            return new(id, file, kit);
        }
        catch (FormatException failure)
        {
            throw new FormatException($"{path}, {failure.Message}", failure);
        }
    }
}
