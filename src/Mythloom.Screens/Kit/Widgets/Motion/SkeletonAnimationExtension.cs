using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>Puts heroes, monsters and speakers on the stage by the id of their skin.</summary>
public static class SkeletonAnimationExtension
{
    /// <summary>False, and the figure stays as it was, when the skin has none.</summary>
    public static bool SetupGraphic(this Figure skeleton, int idCharacter) => skeleton.SetupGraphic(ResourceLoader.GetSkeletonData(idCharacter));

    public static bool SetupGraphic(this Figure skeleton, AnimationData animData) =>
        skeleton.Show(animData.skin ?? "", animData.idle ?? "", animData.assetData);

    public static bool SetupGraphic(this Figure skeleton, string skinName, string initAnimation, Puppet? animData) =>
        skeleton.Show(skinName, initAnimation, animData);

    /// <summary>The callback runs only when there was something to show.</summary>
    public static void SetupGraphicAsync(this Figure skeleton, int idCharacter, Action? callback = null)
    {
        if (skeleton.SetupGraphic(idCharacter)) callback?.Invoke();
    }

    /// <summary>For whoever must wait for the figure: it is there at once, and a cancelled request changes nothing.</summary>
    public static Task<bool> SetupGraphicUniAsync(this Figure skeleton, int idCharacter, CancellationToken cancellationToken) =>
        Task.FromResult(!cancellationToken.IsCancellationRequested && skeleton.SetupGraphic(idCharacter));
}
