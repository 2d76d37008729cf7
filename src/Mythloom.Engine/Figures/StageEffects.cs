namespace Mythloom.Engine;

/// <summary>The effects of "content/effects", read when first asked for.</summary>
public static class StageEffects
{
    const string Folder = "effects/";

    static readonly ContentShelf<StageEffect> Shelf = new(Folder, "effect", Read);

    public static IReadOnlyList<string> Names => Shelf.Names;

    /// <summary>Always returns the same object for a name. Null, and logged once, if there is no such effect or its file is wrong.</summary>
    public static StageEffect? Find(string id) => Shelf.Find(id);

    /// <summary>Throws an exception that names the file and the field if something is wrong with it.</summary>
    public static StageEffect Read(string id)
    {
        string path = $"{Folder}{id}.json";
        var layers = ContentFiles.ReadJson<EffectLayer[]>(path);
        return ContentFiles.Naming(path, () => new StageEffect(layers));
    }
}
