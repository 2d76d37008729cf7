namespace Mythloom.Game.Config;

/// <summary>"state~count" joined by ";": every state as often as its count says.</summary>
public class JsonConvertQuarryStateRewards : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';').Select(piece => new Pieces(piece, '~')).Where(parts => parts.Count > 1)
            .SelectMany(parts => Enumerable.Repeat((QuarryState)parts.Member(0, typeof(QuarryState)), parts.Whole(1))).ToList();
}
