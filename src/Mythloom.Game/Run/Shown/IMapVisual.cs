namespace Mythloom.Game.Run;

/// <summary>The background of a run.</summary>
public interface IMapVisual
{
    static readonly IMapVisual Unseen = new UnseenMapVisual();

    static IMapVisual Current { get; set; } = Unseen;

    void InitMap(string mapName, int animationIndex, string skinName, string idBGM);

    void SetBG(string mapName);
}
