namespace Mythloom.Game.Combat;

/// <summary>What a battle asks of the game around it. The rooms above fill the places when they start; until then a plain fight is possible.</summary>
public static class BattleHost
{
    /// <summary>The mode when no run is being played.</summary>
    public static IBattleMode NoMode { get; } = new PlainMode();

    public static IBattleRun NoRun { get; } = new PlainRun();

    public static IBattleMode Mode { get; set; } = NoMode;

    public static IBattleRun Run { get; set; } = NoRun;
}
