using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>All runes in a row, scaled down if there are many.</summary>
/// <param name="pick">Called with the clicked rune.</param>
sealed class LimitedEventRuneContainer(RuneStyle style, Action<int> pick) : Node
{
    const float Step = 216, Lift = 8;

    readonly List<LimitedEventRuneSelection> _runeSelections = [];

    public void Show(NorseEventAPI running, int picked)
    {
        int count = running.Runes.RuneCount;
        var (quests, stacks) = (running.GetUnClaimRuneQuest(), running.GetUnClaimStackReward());
        Scale = new(Math.Min(1, Width / (count * Step)));
        foreach (var (rune, tablet) in _runeSelections.Use(count, () => Add(new LimitedEventRuneSelection { Anchor = Anchor.Centre })))
        {
            var stack = running.Runes.GetStack(rune);
            bool isOpen = running.IsRuneQuestUnlock(rune);
            (tablet.Name, tablet.Clicked) = ($"Tablet {rune}", () => pick(rune));
            tablet.Place = new((rune - (count - 1) / 2f) * Step, rune == picked ? Lift : 0);
            LimitedEventRuneSelection.Look look = new(style.Dye, style.Glyphs[rune % style.Glyphs.Length], stack.questClaimed.Count(static flag => flag),
                stack.questClaimed.Length, isOpen, stack.state == EventGodQuestStackData.State.FINISHED, rune == picked);
            tablet.Show(style.NameOf(rune), look, isOpen && (quests[rune] || stacks[rune]));
        }
    }
}
