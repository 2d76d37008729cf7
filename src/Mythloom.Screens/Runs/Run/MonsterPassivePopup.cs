using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Run;

/// <summary>The curses that lie on a run: those of its difficulty first, then those of its map.</summary>
public sealed class MonsterPassivePopup : PanelPopup
{
    const float PanelWidth = 860, Margin = 64, LineHeight = 72;

    readonly Column _lines = new() { Anchor = Anchor.Centre, Place = new(0, -16), Spacing = Space.Small };
    readonly LocalLabel emptyObject = new(Theme.Type.Body with { Size = 28 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "no_curses"))
    {
        Anchor = Anchor.Centre, Place = new(0, -12), Size = new(PanelWidth - 2 * Margin, 120), Align = Anchor.Centre,
    };

    public MonsterPassivePopup() : base(new(PanelWidth, 0), "curses", closesBeside: true) => Panel.Add(_lines, emptyObject);

    public override void OnSetup(IPopupParam? param)
    {
        if (param is not ShowingCurseParam shown) return;
        var table = ConfigController.ConfigMapCurse;
        _lines.DestroyChildren();
        foreach (int id in shown.diffCurseIndices) AddLine(table.GetRecordByKeySearch(id)!, 0);
        foreach (var curse in shown.mapCurseIndices.Select(id => table.GetRecordByKeySearch(id)!).Where(curse => curse.loopToApply <= shown.loop))
            AddLine(curse, shown.loop);
        emptyObject.On = _lines.Children.Count == 0;
        Panel.Height = 2 * Margin + Math.Max(2, _lines.Children.Count) * (LineHeight + _lines.Spacing);
    }

    void AddLine(ConfigMapPassiveRecord curse, int loop)
    {
        var (name, rule) = EffectLocalizeCollection.GetMapPassiveLocalize(ConfigController.ConfigMapCurse.GetRecordByKeySearch(curse.GetPassiveID(loop))!);
        _lines.Add(new Node { Size = new(PanelWidth - 2 * Margin, LineHeight) }.With(
            new Picture(ResourceLoader.instance.GetMapCurseSprite(curse.id)) { Anchor = Anchor.Left, Size = new(LineHeight), Mode = PictureMode.Whole },
            new Label(Theme.Type.Body, $"<b>{name}</b>\n{rule}")
            {
                Anchor = Anchor.Right, Size = new(PanelWidth - 2 * Margin - LineHeight - Space.Large, LineHeight), Align = Anchor.Left,
                AutoSize = (Theme.Type.Smallest, Theme.Type.Body.Size),
            }));
    }

    public readonly record struct ShowingCurseParam(IReadOnlyList<int> diffCurseIndices, IReadOnlyList<int> mapCurseIndices, int loop) : IPopupParam;
}
