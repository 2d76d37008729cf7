using Mythloom.Game.App;

namespace Mythloom.Screens.Information;

/// <summary>Opens the curse list outside a run, with curses whose ids say their level.</summary>
public sealed record CurseListParam(IReadOnlyList<int> Curses) : IPopupParam;
