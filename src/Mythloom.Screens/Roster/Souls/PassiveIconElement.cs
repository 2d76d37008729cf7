/*
 * Shows a passive's medal with its stack, a timer and a tooltip, and keeps them current. SetData
 * stores the passive and loads its charges through InitStack. OnUpdate then compares the seconds
 * left with those last shown, redraws when they differ, and reloads when the time is up. Each
 * redraw ends with ChargesChanged, from which PassiveCard and ChoosePassiveElement update
 * themselves.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Souls;

/// <summary>A borrowed passive with its charges. While it is shown, it restores charges when their time has come.</summary>
sealed class PassiveIconElement : SkillMedal
{
    readonly LinkKeywordTooltipTrigger _tooltip = new();
    readonly Label stackValueTxt;
    readonly Tag timerObj = new(size: 16);
    DateTime _due;
    /// <summary>
    /// The seconds at the last redraw. TimeLeft is made from them, so owners show the same time as
    /// the medal.
    /// </summary>
    int _shownSeconds;

    public PassiveIconElement(float radius) : base(radius)
    {
        timerObj.Place = new(0, -radius - Space.Hair);
        Add(stackValueTxt = new(Theme.Type.Number(radius * .62f)) { Place = new(radius * .8f, -radius * .6f), Wraps = false }, timerObj, _tooltip);
    }

    /// <summary>Also raised every second during the countdown.</summary>
    public event Action? ChargesChanged;

    /// <summary>False if the owner displays the charges itself.</summary>
    public bool ShowsCharges { get; init; } = true;

    /// <summary>Below 1 for none.</summary>
    public int PassiveID { get; private set; }

    public int Stack { get; private set; }

    public bool IsRecharging => PassiveID > 0 && Stack < SoulLook.MaxStack;

    public string TimeLeft => TimerUtility.FloatToTimeString(_shownSeconds, displayHours: true);

    /// <summary>
    /// Rounds up, so 0 appears only once the due time is reached: .4 seconds left still count as 1.
    /// Overdue times are held at 0.
    /// </summary>
    int SecondsLeft => IsRecharging ? (int)Math.Max(0, Math.Ceiling((_due - TimerUtility.GetNow()).TotalSeconds)) : 0;

    /// <param name="isOpen">An empty slot shows a plus if it is unlocked, otherwise a lock.</param>
    public void SetData(int passiveID, bool isOpen = true)
    {
        // A locked slot drops its passive, so none of its charges or tooltips are shown.
        PassiveID = isOpen ? passiveID : -1;
        if (PassiveID > 0) Show(ResourceLoader.instance.GetPassiveIconCharacter(PassiveID));
        else ShowEmpty(canAdd: isOpen);
        IsLocked = !isOpen;
        InitStack();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsRecharging) return;
        // A reload may bring a new due time if charges are still missing, and the countdown then
        // goes on from there.
        if (SecondsLeft == 0) InitStack();
        else if (SecondsLeft != _shownSeconds) ShowCharges();
    }

    void InitStack()
    {
        // Restoring comes first, so that the stack and due time read next include the charges that
        // have grown back.
        DataAdditionalPassiveAPI.Regrow(PassiveID);
        (Stack, _due) = (DataAdditionalPassiveAPI.GetStack(PassiveID), DataAdditionalPassiveAPI.GetTimer(PassiveID));
        ShowCharges();
    }

    void ShowCharges()
    {
        // Must come before the texts, since TimeLeft reads this field.
        _shownSeconds = SecondsLeft;
        stackValueTxt.On = ShowsCharges && PassiveID > 0 && Stack > 0;
        stackValueTxt.Text = $"{Stack}";
        stackValueTxt.Colour = Colour.Lamp;
        IsDark = Stack < 1;
        timerObj.On = ShowsCharges && Stack < 1;
        timerObj.Text = TimeLeft;
        string charges = Texts.General(IsRecharging ? "additional_passive_countdown_des" : "additional_passive_full_des", Stack, SoulLook.MaxStack, TimeLeft);
        _tooltip.InitData(PassiveID > 0 ? [HeroSkillInfomation.Explain(PassiveID), TooltipData.Plain("", charges)] : []);
        // A tooltip that is already open would keep the old time, so it is given the new data
        // directly.
        if (_tooltip.isActived) _tooltip.SetImmediately(_tooltip.Data);
        // Raised last, when Stack and TimeLeft are up to date for the listeners.
        ChargesChanged?.Invoke();
    }
}
