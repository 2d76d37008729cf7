namespace Mythloom.Game.Combat;

/// <summary>Whoever shows what is going to happen.</summary>
public interface IPredictListerner
{
    /// <summary>Asks for the own forecast now.</summary>
    void StartPredict();

    bool IsNeededToPredict();
}
