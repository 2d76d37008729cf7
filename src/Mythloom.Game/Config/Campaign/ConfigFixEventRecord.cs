using System.Diagnostics.CodeAnalysis;

namespace Mythloom.Game.Config;

/// <summary>The events that are fixed for stages of a campaign map.</summary>
public sealed class ConfigFixEventRecord
{
    public int id;

    /// <summary>By stage.</summary>
    public List<FixEventData> data = [];

    public bool TryGetDataByStage(int stage, [NotNullWhen(true)] out FixEventData? data) => (data = this.data.Find(entry => entry.stage == stage)) is not null;
}
