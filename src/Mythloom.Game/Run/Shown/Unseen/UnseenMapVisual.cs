using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>A place of which only the music is heard.</summary>
public class UnseenMapVisual : IMapVisual
{
    public virtual void InitMap(string mapName, int animationIndex, string skinName, string idBGM)
    {
        AudioController.instance.PlayMusicTrack(idBGM);
        SetBG(mapName);
    }

    public virtual void SetBG(string mapName)
    {
    }
}
