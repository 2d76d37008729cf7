using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>The log of an expedition: an entry for the camp and for each region reached, and one for the result.</summary>
public sealed class ExpeditionLog : Node
{
    public const int Legs = 6, LinesOfALeg = 4;

    const string ParagraphBreak = "\n<size=30%> \n</size>";

    readonly Label _text = new(Theme.Type.OnPaper)
    {
        Name = "Log", Fill = true, SizeOffset = new(-64, -48), Align = Anchor.TopLeft,
    };
    AutoModeRun? _run;
    int _written;

    public ExpeditionLog() => Add(new Surface(static size => new ToastFace(size)), _text);

    int Reached => _run is { state: not AutoRunState.INQUEUE } ? Math.Min((int)(AutoModeExplorererElement.ProgressOf(_run.state) * Legs) + 1, Legs) : 0;

    public void Show(AutoModeRun run)
    {
        _run = run;
        Write(run);
    }

    protected override void OnUpdate()
    {
        if (_run != null && Reached != _written) Write(_run);
    }

    /// <summary>The texts are chosen by hero and difficulty, so that they do not change between two visits.</summary>
    void Write(AutoModeRun run)
    {
        _written = Reached;
        SeededRandom random = new(run.idCharacter * 100 + run.diffLevel);
        var lines = Enumerable.Range(1, _written).Select(leg => Texts.General($"expedition_log_{leg}_{random.Next(0, LinesOfALeg) + 1}"));
        if (run.IsFinished) lines = lines.Append(Texts.General(run.state == AutoRunState.SUCCESS ? "expedition_log_success" : "expedition_log_failure"));
        _text.AutoSize = (Theme.Type.Smallest, run.IsFinished ? 30 : 22);
        _text.Text = Texts.Join(ParagraphBreak, lines
            .DefaultIfEmpty(Texts.General("expedition_log_waiting")).Prepend(Texts.Compose($"<b>{Texts.General("expedition_log")}</b>")));
    }
}
