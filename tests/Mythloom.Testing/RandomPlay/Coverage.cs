using Mythloom.Game.App;
using Mythloom.Screens.Shell;

namespace Mythloom.Tests.RandomPlay;

/// <summary>Which views and popups have been on the screen, over any number of sessions.</summary>
public sealed class Coverage
{
    readonly HashSet<Type> _reached = [];

    public int Reached => _reached.Count;

    /// <summary>The classes of views and popups that were never shown, neither themselves nor through a derived class.</summary>
    public IEnumerable<string> Missed => typeof(InnerPopup).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && (type.IsAssignableTo(typeof(BaseView)) || type.IsAssignableTo(typeof(BasePopup))))
        .Where(type => !_reached.Any(type.IsAssignableFrom)).Select(static type => type.Name).Order();

    public void Note(Node screen) => _reached.Add(screen.GetType());
}
