using System.Diagnostics.CodeAnalysis;

namespace Mythloom.Game.Config;

/// <summary>The events that are inserted into the choices of a campaign map.</summary>
public sealed class ConfigInsertedStageEventRecord
{
    public int id;

    /// <summary>By stage. Several entries for a stage are alternatives, of which each run draws one.</summary>
    public List<InsertedStageEventData> data = [];

    [UnusedByGame]
    public bool TryGetDataByStage(int stage, [NotNullWhen(true)] out InsertedStageEventData? data) =>
        (data = this.data.Find(entry => entry.stage == stage)) is not null;
}
