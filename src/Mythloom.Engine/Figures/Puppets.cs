namespace Mythloom.Engine;

/// <summary>The puppets of "content/figures", read when first asked for.</summary>
public static class Puppets
{
    const string Folder = "figures/", PathSuffix = "_SkeletonData";

    static readonly ContentShelf<Puppet> Shelf = new(Folder, "puppet", Read);

    [UnusedByGame]
    public static IReadOnlyList<string> Names => Shelf.Names;

    /// <summary>Whether there is a puppet for a name or a path.</summary>
    public static bool Has(string id) => ContentFiles.Has($"{Folder}{Name(id)}.json");

    /// <summary>
    /// Always returns the same object for a name, which may also be the last part of a path such as "Animation/Character/isis/isis_SkeletonData". Null, and
    /// logged once, if there is no such puppet or its file is wrong.
    /// </summary>
    public static Puppet? Find(string id) => Shelf.Find(Name(id));

    public static void ReleaseUnused() => Shelf.ReleaseUnused();

    /// <summary>Throws an exception that names the file and the field if something is wrong with it.</summary>
    public static Puppet Read(string id)
    {
        string path = $"{Folder}{id}.json";
        var own = ContentFiles.ReadJson<PuppetFile>(path);
        var file = own.Base == null ? own : ContentFiles.Naming(path, () => ReadVariant(own));
        return ContentFiles.Naming(path, () => new Puppet(id, file));
    }

    static PuppetFile ReadVariant(PuppetFile variant)
    {
        if (!Has(variant.Base!)) throw new FormatException($"base: there is no puppet {variant.Base}");
        var file = ContentFiles.ReadJson<PuppetFile>($"{Folder}{variant.Base}.json");
        file.Apply(variant);
        return file;
    }

    static string Name(string path)
    {
        string name = path[(path.LastIndexOf('/') + 1)..];
        return name.EndsWith(PathSuffix, StringComparison.Ordinal) ? name[..^PathSuffix.Length] : name;
    }
}
