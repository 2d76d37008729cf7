using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>A link made of several targets, with a description.</summary>
public sealed record GotoViewData(string description, List<SingleGotoViewData> paths);

/// <summary>Reads targets with ";" between them, each with its type as a number.</summary>
public class JsonConverterGotoViewData() : EntriesConverter<SingleGotoViewData>(ReadTarget, allowsGaps: false)
{
    static SingleGotoViewData ReadTarget(string text) => new((SingleGotoViewType)new Pieces(text, '=').Whole(0), SingleGotoViewData.FromString(text).listParam);
}
