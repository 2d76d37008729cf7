using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>The possible gems of a card, of which one can be selected, with a description below.</summary>
public sealed class GemTray : Node
{
    const int Columns = 4;

    readonly Grid _grid = new(new(98)) { Anchor = Anchor.Top, Columns = Columns, Spacing = new(Space.Medium, Space.Large) };
    readonly List<ModifyGemElement> _gems = [];
    readonly Label _words = new(Theme.Type.Body with { Size = 26 }) { Anchor = Anchor.Bottom, Size = new(430, 160), Align = Anchor.Bottom, AutoSize = (18, 26) };

    public GemTray()
    {
        Size = new(440, 510);
        Add(_grid, _words);
    }

    /// <summary>Id of the selected gem; 0 for none.</summary>
    public int Picked { get; private set; }

    public Action? Changed { get; set; }

    /// <summary>A copy of the card with the selected gem.</summary>
    public CardInHandData Preview(CardInHandData card) => Picked < 1 ? card : new(card.id) { gems = [Picked] };

    /// <param name="hint">Key of a general text, shown until a gem is selected.</param>
    public void Show(IReadOnlyList<(int Id, int Stack)> gems, bool isShowGemValue, string hint)
    {
        (Picked, _words.Text) = (0, Texts.General(hint));
        foreach (var (i, gem) in _gems.Use(gems.Count, AddGem))
        {
            gem.Init(gems[i].Id, gems[i].Stack, isShowGemValue);
            gem.Clicked = () => Pick(gem);
        }
    }

    /// <summary>Its tooltip leaves the other gems free.</summary>
    ModifyGemElement AddGem() => _grid.Add(new ModifyGemElement(new() { seeksQuietPlace = true, mayLeaveTarget = true, keepsFree = _grid }));

    void Pick(ModifyGemElement picked)
    {
        AudioController.SPlayAudioCue(picked.IsOwned ? "gem_selected" : "refuse");
        if (!picked.IsOwned)
        {
            FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "out_of_gem");
            return;
        }
        foreach (var gem in _gems) gem.IsLit = gem == picked;
        (Picked, _words.Text) = (picked.ID, LocalizedTooltipElement.GetLocalizedDes(TooltipData.GemTooltipData(picked.ID)));
        Changed?.Invoke();
    }
}
