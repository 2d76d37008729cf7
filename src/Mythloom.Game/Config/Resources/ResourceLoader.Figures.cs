namespace Mythloom.Game.Config;

public sealed partial class ResourceLoader
{
    static readonly Dictionary<int, AnimationData> characterSkeletonData = [], lifetimeSkeletonData = [];

    /// <summary>The figure of a skin.</summary>
    public static AnimationData GetSkeletonData(int skinId)
    {
        if (lifetimeSkeletonData.TryGetValue(skinId, out var data) || characterSkeletonData.TryGetValue(skinId, out data)) return data;
        return characterSkeletonData[skinId] = ReadSkeletonData(skinId);
    }

    /// <summary>Calls back immediately; the leather of the figure may appear a moment later.</summary>
    [UnusedByGame]
    public static void GetSkeletonDataAsync(int skinId, Action<AnimationData>? callback) => callback?.Invoke(GetSkeletonData(skinId));

    /// <summary>An empty figure when the request was cancelled.</summary>
    [UnusedByGame]
    public static Task<AnimationData> GetUniSkeletonDataAsync(int skinId, CancellationToken cancellationToken) =>
        Task.FromResult(cancellationToken.IsCancellationRequested ? default : GetSkeletonData(skinId));

    /// <summary>Keeps figures in memory for good, and paints them before the first frame that shows them.</summary>
    public static void PreloadSkeletonData(params ReadOnlySpan<int> skinIds)
    {
        foreach (int skin in skinIds)
        {
            lifetimeSkeletonData[skin] = ReadSkeletonData(skin);
            lifetimeSkeletonData[skin].assetData?.Prepare().Forget();
        }
    }

    /// <summary>Reads the files of places and figures on a worker, so that the frame which first shows them does not have to.</summary>
    public static Task ReadAhead(IEnumerable<string> places, IEnumerable<int> skinIds)
    {
        if (Artworks.OnDemand) return Task.CompletedTask;
        string[] figures = [.. skinIds.Select(skin => ConfigController.ConfigCharacterSkin.GetRecordByKeySearch(skin)?.animAssetPath).OfType<string>()];
        return Jobs.Run(() =>
        {
            foreach (string place in places) Backdrops.Find(place);
            foreach (string figure in figures) Puppets.Find(figure);
        });
    }

    /// <summary>Releases the figure of a character that has left the map, unless it is kept for good.</summary>
    public static void UnloadCharacterSkin(int skinId) => characterSkeletonData.Remove(skinId);

    static AnimationData ReadSkeletonData(int skinId)
    {
        if (ConfigController.ConfigCharacterSkin.TryGetRecordByKeySearch(skinId, out var skin))
            return new(skin.idleAnim, skin.skinPath, Puppets.Find(skin.animAssetPath));
        Log.Error($"No skin {skinId}.");
        return default;
    }
}
