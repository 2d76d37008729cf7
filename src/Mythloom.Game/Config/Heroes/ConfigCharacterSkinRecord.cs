namespace Mythloom.Game.Config;

/// <summary>A skin of a character.</summary>
public sealed class ConfigCharacterSkinRecord
{
    public int id;

    /// <summary>The folder of the figure.</summary>
    [Picture(ResourcesPath.CHARACTER_SKELETON_DATA + "{0}/{0}_SkeletonData")] public string animAssetPath = "";

    /// <summary>The name of the skin within the figure.</summary>
    public string skinPath = "";
    public string idleAnim = "";
}
