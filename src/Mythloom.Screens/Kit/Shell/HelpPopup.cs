using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Shell;

/// <summary>A help text in a panel as high as the text; a long one scrolls.</summary>
public sealed class HelpPopup : PanelPopup
{
    const float PanelWidth = 980, TextWidth = 820, Edges = 180, ShortText = 200, ShortPanel = 380, LongestText = 775;

    readonly Label _txtDes;
    readonly ScrollArea _scroll;
    HelpPopupParam? _param;

    public HelpPopup() : base(new(PanelWidth, ShortPanel), "help", closesBeside: true)
    {
        _txtDes = new Label(Theme.Type.Body with { Size = 25 }) { Width = TextWidth };
        Panel.Add(_scroll = new ScrollArea(_txtDes)
        {
            AnchorMin = Anchor.Bottom, AnchorMax = Anchor.Top, Place = new(0, -6), SizeOffset = new(TextWidth, -Edges + 30),
        });
    }

    /// <summary>The panel, so that a tutorial can point at it.</summary>
    public Node Board => Panel;

    public override void OnSetup(IPopupParam? param)
    {
        if (param is not HelpPopupParam help) return;
        _param = help;
        WriteTexts();
        _scroll.NormalizedPosition = new(0, 1);
    }

    protected override void WriteTexts()
    {
        if (_param is not { } help) return;
        Panel.Title = Texts.General(help.titleLocalizeKey);
        _txtDes.Text = LocalizeUtility.GetLocalizeString(help.localizeTable, help.desLocalizeKey, help.datas);
        float height = _txtDes.MeasureText(TextWidth).Y;
        Panel.Height = height < ShortText ? ShortPanel : Math.Min(height, LongestText) + Edges;
    }
}
