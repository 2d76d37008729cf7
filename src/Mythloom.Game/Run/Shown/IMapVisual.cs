using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>The place behind everything in a run. As it stands here only its music can be heard.</summary>
public interface IMapVisual
{
    static readonly IMapVisual Unseen = new Nothing();

    static IMapVisual Current { get; set; } = Unseen;

    void InitMap(string mapName, int animationIndex, string skinName, string idBGM)
    {
        AudioController.instance.PlayMusicTrack(idBGM);
        SetBG(mapName);
    }

    void SetBG(string mapName)
    {
    }

    sealed class Nothing : IMapVisual;
}
