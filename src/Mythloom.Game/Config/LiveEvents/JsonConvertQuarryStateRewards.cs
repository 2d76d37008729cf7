namespace Mythloom.Game.Config;

/// <summary>"state~count" joined by ";": every state as often as its count says.</summary>
public class JsonConvertQuarryStateRewards : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';').Select(piece => piece.Split('~')).Where(parts => parts.Length > 1)
            .SelectMany(parts => Enumerable.Repeat((QuarryState)int.Parse(parts[0]), int.Parse(parts[1]))).ToList();
}
