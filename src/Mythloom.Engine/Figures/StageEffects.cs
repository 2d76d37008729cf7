namespace Mythloom.Engine;

/// <summary>The effects of "content/effects", read when first asked for.</summary>
public static class StageEffects
{
    const string Folder = "effects/";

    static readonly ContentShelf<StageEffect> Shelf = new(Folder, "effect", Read);

    public static IReadOnlyList<string> Names => Shelf.Names;

    /// <summary>One object per name. None, and logged once, when there is no such effect or its file is wrong.</summary>
    public static StageEffect? Find(string id) => Shelf.Find(id);

    /// <summary>Throws what is wrong with the file, naming the file and the field.</summary>
    public static StageEffect Read(string id)
    {
        string path = $"{Folder}{id}.json";
        var layers = ContentFiles.ReadJson<EffectLayer[]>(path);
        return ContentFiles.Naming(path, () => new StageEffect(id, layers));
    }
}
