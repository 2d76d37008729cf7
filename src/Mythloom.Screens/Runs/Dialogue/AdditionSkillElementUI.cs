using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>A skill on offer. A click expands it and shows the button that chooses it.</summary>
public sealed class AdditionSkillElementUI : Button
{
    public const float Step = 212;

    const float Sunk = 40, TextLeft = 196, TextWidth = 590;
    const double Opening = .15, DELAY_PER_SKILL = .1;

    static readonly Vector2 NORMAL = new(815, 194), HOVER_SIZE = new(1012, 194);

    readonly Node _body = new() { Size = NORMAL };
    readonly Surface _board = new(static size => new PanelFace(size)) { Anchor = Anchor.Left, Size = NORMAL };
    readonly SkillMedal skillIcon = new(62) { Anchor = Anchor.Left, Place = new(36, 0), Blocks = false };
    readonly Label txtName = new(Theme.Type.Heading)
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -Space.Wide), Size = new(TextWidth, 44), Align = Anchor.Left, Wraps = false,
    };

    readonly Label txtLevel = new(Theme.Type.Note with { Size = 22 })
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -Space.Wide), Size = new(TextWidth, 44), Align = Anchor.Right,
    };

    readonly Label txtDes = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -76), Size = new(TextWidth, 96), Align = Anchor.TopLeft, AutoSize = (Theme.Type.Smallest, 26),
    };

    readonly TextButton btnSelect = new("", isCall: true)
    {
        Name = "Take skill", Anchor = Anchor.Left, Place = new(NORMAL.X - Space.Large, 0), Size = new(184, 76), On = false,
    };

    /// <summary>Say where the numbers in the description come from.</summary>
    IReadOnlyList<TooltipData> _sources = [];

    /// <param name="opened">Called when the player expands this skill.</param>
    /// <param name="chosen">Called when the player chooses it.</param>
    public AdditionSkillElementUI(Action<AdditionSkillElementUI> opened, Action chosen)
    {
        Size = NORMAL;
        ClickSound = "tab";
        HoverSound = "hover";
        // A tooltip that opens before the click must not lie where the button will appear.
        Node expanded = Add(new Node { Anchor = Anchor.Centre, Size = HOVER_SIZE });
        LinkKeywordTooltipTrigger keywords = new()
        {
            seeksQuietPlace = true, keepsFree = expanded, Ask = () => _sources.Concat(txtDes.GetTooltipData()).WithoutRepetition(),
        };
        Add(_body).Add(_board, skillIcon, txtName, txtLevel, txtDes, keywords, btnSelect);
        Motion = new AdvanceButtonMotion(_body) { scaleAmount = 1.02f };
        Clicked = () => opened(this);
        btnSelect.Clicked = chosen;
    }

    public bool isPreviewed
    {
        get => btnSelect.On;
        set
        {
            if (value == isPreviewed) return;
            _board.Size = value ? HOVER_SIZE : NORMAL;
            _board.Show(size => new PanelFace(size) { Edge = value ? Colour.Lamp : null, Tint = value ? Colour.Dusk : Colour.Plum });
            _body.TweenPlaceX(value ? (NORMAL.X - HOVER_SIZE.X) / 2 : 0, Opening);
            btnSelect.On = value;
            btnSelect.Alpha = 0;
            btnSelect.Blocks = false;
            btnSelect.TweenAlpha(1, Opening).OnCompleted(() => btnSelect.Blocks = true);
        }
    }

    /// <param name="skill">The skill at the offered level.</param>
    /// <param name="action">Key of a general text for the button.</param>
    /// <param name="index">Elements with a higher index appear later.</param>
    /// <param name="canAct">If false, the button is disabled, and its text takes the place of the level.</param>
    public void Show(ConfigAdditionalSkillRecord skill, string action, int index, bool canAct = true)
    {
        (Name, isPreviewed) = ($"Skill {index + 1}", false);
        skillIcon.ShowWithCost(skill);
        var rules = skill.Tooltip;
        (txtName.Text, txtDes.Text, _sources) = (rules.HeaderText, rules.ContentText, rules.Sources);
        string kind = Texts.General(skill.skillType == SkillType.Active ? "active_skill" : "passive_skill");
        txtLevel.Text = Texts.Compose($"{kind} · {(canAct ? Texts.General("skill_level_of", skill.level) : Texts.General(action))}");
        (btnSelect.Caption.Text, btnSelect.Interactable) = (Texts.General(action), canAct);
        Tweens.Kill(_body);
        _body.Place = new(0, -Sunk);
        _body.Alpha = 0;
        Interactable = false;
        _body.TweenAlpha(1, Timing.Panel.Seconds).Delay(index * DELAY_PER_SKILL);
        _body.TweenPlaceY(0, 2 * Opening).Delay(index * DELAY_PER_SKILL).OnCompleted(() => Interactable = true);
    }
}
