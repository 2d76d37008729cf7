namespace Mythloom.Game.Config;

public sealed class ConfigStageEventSourceRecord
{
    public int id;
    public List<StageEventSourceData> data = [];
}
