namespace Mythloom.Game.Combat;

/// <summary>Shows a forecast.</summary>
public interface IPredictListerner
{
    /// <summary>Asks for the own forecast now.</summary>
    void StartPredict();

    bool IsNeededToPredict();
}
