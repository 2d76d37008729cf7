using System.Diagnostics.CodeAnalysis;

namespace Mythloom.Game.Config;

/// <summary>The events that are inserted into the choices of a campaign map.</summary>
public sealed class ConfigInsertedStageEventRecord
{
    public int id;

    /// <summary>One entry for each stage that has any.</summary>
    public List<InsertedStageEventData> data = [];

    public bool TryGetDataByStage(int stage, [NotNullWhen(true)] out InsertedStageEventData? data) =>
        (data = this.data.Find(entry => entry.stage == stage)) is not null;
}
