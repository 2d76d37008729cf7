namespace Mythloom.Game.Combat;

/// <summary>Displays a forecast.</summary>
public interface IPredictListerner
{
    /// <summary>Called to request the forecast.</summary>
    void StartPredict();

    bool IsNeededToPredict();
}
