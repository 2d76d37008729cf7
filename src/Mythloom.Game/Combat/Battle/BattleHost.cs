namespace Mythloom.Game.Combat;

/// <summary>What a battle needs to know about the current mode and run. The higher rooms set both; until then, a plain battle is possible.</summary>
public static class BattleHost
{
    /// <summary>The mode used outside a run.</summary>
    public static IBattleMode NoMode { get; } = new PlainMode();

    public static IBattleRun NoRun { get; } = new PlainRun();

    public static IBattleMode Mode { get; set; } = NoMode;

    public static IBattleRun Run { get; set; } = NoRun;
}
