namespace Mythloom.Game.Config;

public sealed class ConfigMonsterStatDataRecord
{
    public int id;
    public List<CharacterStatData> statData = [];
}
