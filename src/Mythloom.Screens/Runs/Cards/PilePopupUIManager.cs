using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Battle;

namespace Mythloom.Screens.Cards;

/// <summary>Lists the draw pile or the discard pile. It is updated while the battle continues and closes when the battle ends.</summary>
public sealed class PilePopupUIManager(CombatView battle) : CardListPanel(columns: 5)
{
    IReadOnlyList<CardBehaviorData>? _shown;
    DeckIndex _pile;

    public void OnShow(DeckIndex pile)
    {
        Open();
        _pile = pile;
        List.PassTapsTo(PreviewInfoCard.instance);
        ShowPile(keepPlace: false);
    }

    protected override void OnBack() => Close();

    protected override void OnUpdate()
    {
        if (!battle.Active) Close();
        else if (battle.Pile(_pile).Cards != _shown) ShowPile(keepPlace: true);
    }

    void ShowPile(bool keepPlace)
    {
        _shown = battle.Pile(_pile).Cards;
        List.Setup([.. _shown.Select(card => card.ToData())], Texts.General("pile_empty"), keepPlace);
        Hint.Text = Texts.General(_pile == DeckIndex.InDrawPipe ? "draw_pile_hint" : "discard_pile_hint", _shown.Count);
    }
}
