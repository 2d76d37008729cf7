namespace Mythloom.Screens.Growth;

/// <summary>Whoever opens a hero's page or his quests, and decides where the way back from them leads.</summary>
public interface IViewBackCallback
{
    void OnBackFromHeroEnhance();
}
