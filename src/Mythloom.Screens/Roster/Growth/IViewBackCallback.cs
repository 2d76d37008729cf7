namespace Mythloom.Screens.Growth;

/// <summary>Implemented by views that open a hero's page or quests, and called when the player goes back from there.</summary>
public interface IViewBackCallback
{
    void OnBackFromHeroEnhance();
}
