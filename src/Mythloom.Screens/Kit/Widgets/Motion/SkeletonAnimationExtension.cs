using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>Loads the figures of heroes, monsters and speakers by the id of their skin.</summary>
public static class SkeletonAnimationExtension
{
    /// <summary>Returns false and leaves the figure unchanged if the skin has none.</summary>
    public static bool SetupGraphic(this Figure skeleton, int idCharacter) => skeleton.SetupGraphic(ResourceLoader.GetSkeletonData(idCharacter));

    public static bool SetupGraphic(this Figure skeleton, AnimationData animData) =>
        skeleton.Show(animData.skin ?? "", animData.idle ?? "", animData.assetData);

    public static bool SetupGraphic(this Figure skeleton, string skinName, string initAnimation, Puppet? animData) =>
        skeleton.Show(skinName, initAnimation, animData);

    /// <summary>The callback runs only if a figure was found.</summary>
    [UnusedByGame]
    public static void SetupGraphicAsync(this Figure skeleton, int idCharacter, Action? callback = null)
    {
        if (skeleton.SetupGraphic(idCharacter)) callback?.Invoke();
    }

    /// <summary>For callers that wait for the figure: it is shown at once, and a cancelled request changes nothing.</summary>
    [UnusedByGame]
    public static Task<bool> SetupGraphicUniAsync(this Figure skeleton, int idCharacter, CancellationToken cancellationToken) =>
        Task.FromResult(!cancellationToken.IsCancellationRequested && skeleton.SetupGraphic(idCharacter));
}
