using Mythloom.Game.App;
using Mythloom.Screens.Endless;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Run;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Tasks;
using Mythloom.Screens.TradeHall;

namespace Mythloom.Tests.RandomPlay;

/// <summary>Records which views and popups were shown, over any number of sessions.</summary>
public sealed class Coverage
{
    /// <summary>Screens that can't be reached in the game, with the reason.</summary>
    public static readonly Dictionary<Type, string> NeverOpened = new()
    {
        [typeof(MysteriousShopView)] = "Only the older home leads there; the library is a shop of the trade hall.",
        [typeof(DailyQuestPopup)] = "The quests have a view.",
        [typeof(EventDailyLoginPopup)] = "The gifts for logging in are switched off.",
        [typeof(EnhanceMonsterPassiveView)] = "No event of the endless mode strengthens monsters.",
        [typeof(UniqueRelicCraftingView)] = "Relics are crafted in a popup.",
    };

    readonly HashSet<Type> _reached = [];

    public int Reached => _reached.Count;

    /// <summary>
    /// The classes of views and popups that were never shown, neither themselves nor through a derived class, except for <see cref="NeverOpened"/>.
    /// </summary>
    public IEnumerable<string> Missed => typeof(InnerPopup).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && (type.IsAssignableTo(typeof(BaseView)) || type.IsAssignableTo(typeof(BasePopup))))
        .Where(type => !NeverOpened.ContainsKey(type) && !_reached.Any(type.IsAssignableFrom)).Select(static type => type.Name).Order();

    public void Note(Node screen) => _reached.Add(screen.GetType());
}
