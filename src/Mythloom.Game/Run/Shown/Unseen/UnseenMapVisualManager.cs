using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>Replaces the background when there is no screen. Only plays its music.</summary>
public class UnseenMapVisualManager : IMapVisualManager
{
    public virtual void InitMap(string mapName, int animationIndex, string skinName, string idBGM)
    {
        AudioController.instance.PlayMusicTrack(idBGM);
        SetBG(mapName);
    }

    public virtual void SetBG(string mapName) { }
}
