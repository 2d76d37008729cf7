namespace Mythloom.Game.Config;

/// <summary>Turns the ids of the game into what can be seen and heard.</summary>
public sealed partial class ResourceLoader
{
    /// <summary>The figure of a skin. Puppets are read once and kept by the engine.</summary>
    public static AnimationData GetSkeletonData(int skinId)
    {
        if (ConfigController.ConfigCharacterSkin.TryGetRecordByKeySearch(skinId, out var skin))
            return new(skin.idleAnim, skin.skinPath, Puppets.Find(skin.animAssetPath));
        Log.Error($"No skin {skinId}.");
        return default;
    }

    /// <summary>Reads figures before the first frame that shows them.</summary>
    public static void PreloadSkeletonData(params ReadOnlySpan<int> skinIds)
    {
        foreach (int skin in skinIds) GetSkeletonData(skin);
    }
}
