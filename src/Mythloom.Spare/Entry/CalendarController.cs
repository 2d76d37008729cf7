using Material.Icons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>A date picker with six weeks beginning on Sunday. It writes the clicked day into a field as year/month/day.</summary>
public sealed class CalendarController : Panel
{
    public const int TOTAL_DATE_NUM = 42;

    readonly Label _title = new(Screens.Theme.Type.Heading) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -60), Wraps = false };
    readonly List<TextButton> _dateItems = [];
    DateTime _dateTime = TimerUtility.GetNow().ToLocalTime();
    TextField? _target;

    public CalendarController()
    {
        (Size, On) = (new(600, 510), false);
        Add(_title);
        AddArrow(nameof(YearPrev), MaterialIconKind.ChevronDoubleLeft, -230, YearPrev);
        AddArrow(nameof(MonthPrev), MaterialIconKind.ChevronLeft, -165, MonthPrev);
        AddArrow(nameof(MonthNext), MaterialIconKind.ChevronRight, 165, MonthNext);
        AddArrow(nameof(YearNext), MaterialIconKind.ChevronDoubleRight, 230, YearNext);
        for (int i = 0; i < TOTAL_DATE_NUM; i++)
        {
            var item = Add(new TextButton("") { Name = $"Item{i + 1}", Anchor = Anchor.Top, Size = new(70, 52) });
            item.Place = new((i % 7 - 3) * 78, -110 - i / 7 * 62);
            item.Clicked = () => OnDateItemClick(item.Caption.Text);
            _dateItems.Add(item);
        }
        Turn(0);
    }

    public void ShowCalendar(TextField target) => (_target, On) = (target, true);

    public void YearPrev() => Turn(-12);

    public void YearNext() => Turn(12);

    public void MonthPrev() => Turn(-1);

    public void MonthNext() => Turn(1);

    public void OnDateItemClick(string day)
    {
        _target?.Text = $"{_title.Text}/{day}";
        On = false;
    }

    void AddArrow(string name, MaterialIconKind icon, float x, Action clicked) =>
        Add(new RoundButton(icon, 26) { Name = name, Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(x, -60), Clicked = clicked });

    void Turn(int months)
    {
        _dateTime = new DateTime(_dateTime.Year, _dateTime.Month, 1).AddMonths(months);
        _title.Text = $"{_dateTime.Year}/{_dateTime.Month}";
        foreach (var (i, item) in _dateItems.Index())
        {
            var date = _dateTime.AddDays(i - (int)_dateTime.DayOfWeek);
            (item.On, item.Caption.Text) = (date.Month == _dateTime.Month, $"{date.Day}");
        }
    }
}
