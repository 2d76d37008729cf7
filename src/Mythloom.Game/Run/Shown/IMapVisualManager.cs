namespace Mythloom.Game.Run;

/// <summary>The background of a run.</summary>
public interface IMapVisualManager
{
    static readonly IMapVisualManager Unseen = new UnseenMapVisualManager();

    static IMapVisualManager Current { get; set; } = Unseen;

    void InitMap(string mapName, int animationIndex, string skinName, string idBGM);

    void SetBG(string mapName);
}
