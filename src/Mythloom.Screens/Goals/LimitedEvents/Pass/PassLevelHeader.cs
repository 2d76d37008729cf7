using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The level of a pass with the experience towards the next one. A gain fills the bar once per level.</summary>
sealed class PassLevelHeader : Panel
{
    const float TextLeft = 196, TextWidth = 404, Middle = 108;

    readonly Label txtCurrentLevel = new(Theme.Type.Number(64, Colour.Lamp)) { Anchor = Anchor.Centre, Wraps = false };
    readonly Node _medal = new() { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(Middle, 0), Size = new(136) };
    readonly Label _title = new(Theme.Type.Carved(34)) { Anchor = Anchor.TopLeft, Place = new(TextLeft, -36), Size = new(TextWidth, 46), Align = Anchor.Left };
    readonly Label _next = new(Theme.Type.Body with { Colour = Colour.Muted }) { Anchor = Anchor.TopLeft, Place = new(TextLeft, -100), Wraps = false };
    readonly Bar _bar = new(Colour.Flame) { Anchor = Anchor.BottomLeft, Place = new(TextLeft, 42), Size = new(TextWidth, 36) };
    EventPassTable? _table;
    int _shown, _goal, _level;

    public PassLevelHeader()
    {
        Size = new(640, 220);
        _title.AutoSize = (Theme.Type.Smallest, 34);
        _title.Wraps = false;
        Add(_medal.With(new Surface(static size => new MedallionFace(size, Colour.Button, ControlState.Normal, Metals.Gold)), txtCurrentLevel));
        Add(_title, _next, _bar);
    }

    public void OnSetup(string title, BattlePassHandler pass)
    {
        Tweens.Kill(this);
        _table = pass.Table;
        _title.Text = title;
        _next.Text = Texts.General("next_level");
        _level = pass.PassLevel;
        Write(_goal = pass.Exp);
    }

    /// <summary>Animates from the displayed value.</summary>
    public void UpdateEXP(int currentExp)
    {
        if (currentExp == _goal) return;
        Tweens.Kill(this);
        int levels = Math.Min(_table!.LevelAt(_goal = currentExp) - _level, 3);
        Tweens.Number(_shown, currentExp, Timing.RiseNumber.Seconds * (1 + Math.Max(0, levels)), exp => Write((int)MathF.Round(exp))).For(this).OnRealTime();
    }

    void Write(int exp)
    {
        int level = _table!.LevelAt(_shown = exp);
        var (current, required) = _table.GetEXPProgress(exp, level);
        txtCurrentLevel.Text = $"{level}";
        _bar.Value = required > 0 ? (float)current / required : 1;
        _bar.Text = required > 0 ? $"{current}/{required}" : "";
        if (level > _level)
        {
            _medal.Pop();
            Sounds.Play("level_up");
        }
        _level = level;
    }
}
