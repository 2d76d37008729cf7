using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Information;

/// <summary>A slot for a class: its icon on a badge with the name below, a plus when empty, or a lock. A tooltip explains the class.</summary>
public class ClassUIElement : Button
{
    /// <summary>Size of an empty slot relative to a filled one.</summary>
    const float HollowSize = .84f;

    readonly Node _body;
    readonly Surface _badge;
    readonly Picture iconClass;
    readonly Icon _sign, bannedLayer;
    readonly Label txtClass;
    readonly Node _upgradeArrow;
    readonly StarRow _level;
    readonly LinkKeywordTooltipTrigger _tooltip = new();
    int _shown;

    public ClassUIElement(float radius = 50)
    {
        Size = new(radius * 2);
        Add(_body = new Node { Fill = true });
        Motion = new AdvanceButtonMotion(_body);
        _body.Add(_badge = new Surface(static size => new ClassBadgeFace(size, null)));
        _body.Add(iconClass = new Picture { Size = new(radius * 1.2f), Mode = PictureMode.Whole });
        _body.Add(_sign = new Icon(MaterialIconKind.Lock, radius * HollowSize, Colour.Lamp));
        _body.Add(bannedLayer = new Icon(MaterialIconKind.Cancel, radius * 2, Colour.Bad) { On = false });
        _body.Add(_upgradeArrow = new RoundButton(MaterialIconKind.ArrowUpBold, radius * .36f, Colour.Good)
        {
            Name = "CanBeRaised", Place = new(radius * .9f, radius * -.4f), Blocks = false, On = false,
        });
        _body.Add(_level = new StarRow(radius * .2f) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 3), On = false });
        Add(txtClass = new Label(Theme.Type.Carved(28))
        {
            Anchor = Anchor.Bottom, Pivot = Anchor.Top, Place = new(0, -10), Size = new(radius * 4, 40), Align = Anchor.Centre, Wraps = false,
            AutoSize = (Theme.Type.Smallest, 28),
        });
        Add(_tooltip);
    }

    /// <param name="id">The class id at any level; below 1 for an empty slot.</param>
    /// <param name="index">0 for the main class.</param>
    public void Init(int id, int index, bool isLocked, bool isBanned)
    {
        Name = $"ClassSlot {index}";
        ClickSound = isLocked ? "locked" : "press";
        HoverSound = "hover";
        int before = _shown;
        InitWithoutText(id, isLocked);
        if (_shown != before && Active) _badge.PunchScale(new(.12f), Timing.Panel.Seconds * 2, swings: 2).OnRealTime();
        bannedLayer.On = isBanned && !isLocked;
        var record = isLocked || id < 1 ? null : ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id);
        _upgradeArrow.On = record != null && !isBanned && record.CanPay(isLocked: false);
        _level.On = record != null;
        if (record != null) _level.Show(record.Level, GameConfig.MAX_CLASS_LEVEL);
        txtClass.Style = record == null ? Theme.Type.Carved(28, Colour.Muted) : Theme.Type.Carved(28);
        txtClass.Text = isLocked ? "" : record == null ? Texts.General("empty_class") : record.Name;
        _tooltip.InitData(record != null ? Explain(record, isMain: index == 0) : ExplainPlace(index, isLocked));
    }

    /// <summary>Shows a class that can no longer be changed.</summary>
    public void InitToLookAt(int id, bool isMain)
    {
        InitWithoutText(id, isLocked: false);
        _tooltip.InitData(Explain(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id)!, isMain));
    }

    public void InitWithoutText(int id, bool isLocked)
    {
        Tweens.Complete(_badge);
        _shown = isLocked ? 0 : Math.Max(id, 0);
        var soul = _shown > 0 ? Soul.OfClass(id) : null;
        _badge.Show(size => new ClassBadgeFace(size, soul));
        _level.On = false;
        (iconClass.Art, iconClass.On) = (soul == null ? null : ResourceLoader.instance.GetNewIconClass(id), soul != null);
        (_sign.Kind, _sign.On) = (isLocked ? MaterialIconKind.Lock : MaterialIconKind.Plus, soul == null);
    }

    static TooltipData Explain(ConfigInitCardDeckRecord record, bool isMain)
    {
        string rule = ClassPassiveHandle.GetSingleDescriptionPassive(record.RootId, isMain: false, record.Level);
        // The main class also gives what it gives as a sub class.
        if (isMain) rule = Texts.Compose($"{ClassPassiveHandle.GetSingleDescriptionPassive(record.RootId, isMain: true, record.Level)}\n{rule}");
        return TooltipData.Plain(record.Name, Texts.Compose($"{record.Idea}\n<b>{RoleOf(isMain)}</b>\n{rule}"));
    }

    static TooltipData ExplainPlace(int index, bool isLocked) => TooltipData.Plain(RoleOf(index == 0),
        isLocked ? Texts.General("unlock_sub_class_condition", PlayerHeroData.LEVEL_TO_UNLOCK_CLASS[index - 1] - 1) : Texts.General("empty_class_des"));

    static string RoleOf(bool isMain) => Texts.General(isMain ? "main_class_passive" : "class_passive");

    sealed record ClassBadgeFace(Vector2 Size, Soul? Soul) : Ornament(Size)
    {
        protected override float Reach => 38;

        public override void Paint(SKCanvas canvas)
        {
            float radius = Size.X / 2;
            canvas.Translate(Middle.X, Middle.Y);
            using var badge = Soul?.Badge(radius) ?? Outlines.Circle(0, 0, radius * HollowSize);
            if (Soul is not { Key: var dye })
            {
                canvas.FillPath(badge, Brush.Ball(0, 0, radius, Colour.Dusk, Colour.Night));
                canvas.DrawMetal(badge, Metals.Iron, 3);
                return;
            }
            canvas.DrawShadow(badge, 12, 4);
            canvas.DrawGlow(badge, dye, 20, .6f);
            canvas.FillPath(badge, Brush.Ball(0, radius * -.28f, radius * 1.5f, dye.Hot, dye, dye.Deep));
            canvas.DrawMetal(badge, Metals.Gold, 3.4f);
        }
    }
}
