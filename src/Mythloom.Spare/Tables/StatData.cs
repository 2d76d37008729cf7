using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>A monster's strength in one colour of souls; no table of the game has such a cell.</summary>
public sealed record StatData(ComboType SoulType, SimpleFormularData data)
{
    public float StatBase => data.Init;

    public List<float> StatFactor => data.Factor;

    /// <summary>Reads "soul~base~f1,f2".</summary>
    public static StatData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((ComboType)parts.Member(0, typeof(ComboType)), new(parts.Whole(1), parts.Decimals(2)));
    }
}

/// <summary>Reads one entry for each colour and ignores what follows.</summary>
public sealed class JsonConvertMonsterStatFactorData : CellConverter
{
    const int Colours = 4;

    protected override object Read(string text, Type type, Action<string> report) => text.Split(';').Take(Colours).Select(StatData.FromString).ToList();
}
