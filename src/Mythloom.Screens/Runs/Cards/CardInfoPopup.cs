using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>A card above its possible gems. A click on a gem also shows the card with that gem.</summary>
public sealed class CardInfoPopup : PanelPopup
{
    const int GemsPerRow = 5;
    const float CardScale = 1.1f, CardTop = -64, Aside = 220, GemStep = 114, GemsTop = 610;
    const double Sliding = .15, Bobbing = .5;

    readonly CardPreview cardContainerUI = Card("Plain card"), cardAttachedContainerUI = Card("Card with gem");
    readonly Icon rectArrow = new(MaterialIconKind.ArrowRightBold, 64, Colour.Lamp) { Anchor = Anchor.Top, Pivot = Anchor.Centre };
    readonly Label _hint = new(Theme.Type.Strong with { Size = 24 }) { Anchor = Anchor.Top, Place = new(0, 50 - GemsTop), Wraps = false };
    readonly ScrollGrid<ModifyGemElement> gemContainer;
    IReadOnlyList<int> _gems = [];
    Int2 _currentID;
    int _currentGem;

    public CardInfoPopup() : base(new(900, 900), "card_info_title", closesBeside: true)
    {
        gemContainer = new(new(98), () => new(), FillGem) { Anchor = Anchor.Top, Place = new(14, -GemsTop), Width = 680, MaxColumns = GemsPerRow };
        Panel.Add(cardAttachedContainerUI, cardContainerUI, rectArrow, _hint, gemContainer);
    }

    public override void OnSetup(IPopupParam? param)
    {
        var card = ((CardInfoPopupParam)param!).Data;
        _currentID = card.id;
        _currentGem = 0;
        _gems = ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)?.listAvailableGem ?? [];
        Tweens.Kill(rectArrow);
        Tweens.Kill(cardContainerUI);
        cardContainerUI.Place = new(0, CardTop);
        cardAttachedContainerUI.On = false;
        rectArrow.On = false;
        cardContainerUI.SetData(card);
        _hint.Text = Texts.General(_gems.Count > 0 ? "card_info_gems" : "card_takes_no_gem");

        // With more than two rows, half of the third is visible to indicate that the list scrolls.
        (gemContainer.On, gemContainer.Height) = (_gems.Count > 0, Math.Min(2.5f, MathF.Ceiling((float)_gems.Count / GemsPerRow)) * GemStep + 2 * Space.Large);
        Panel.Height = GemsTop + (gemContainer.On ? gemContainer.Height : 0) + Space.Wide;
        gemContainer.Show(_gems.Count);
    }

    public void OnSelectGem(ModifyGemElement gem)
    {
        if (_currentGem == 0)
        {
            (rectArrow.On, rectArrow.Place) = (true, new(-5, CardTop - cardContainerUI.Height / 2));
            rectArrow.TweenPlaceX(5, Bobbing).Loops(-1, Loop.ThereAndBack).OnRealTime();
            cardContainerUI.TweenPlaceX(-Aside, Sliding).OnRealTime();
        }
        _currentGem = gem.ID;
        cardAttachedContainerUI.SetData(new(_currentID) { gems = [gem.ID] });
        gemContainer.Refresh();
    }

    static CardPreview Card(string name) => new(CardScale) { Name = name, Anchor = Anchor.Top, Place = new(Aside, CardTop), ClickSound = null };

    void FillGem(ModifyGemElement cell, int index)
    {
        cell.Init(_gems[index], int.MaxValue, isShowGemValue: true);
        cell.IsLit = cell.ID == _currentGem;
        cell.ClickSound = "press";
        cell.Clicked = () => OnSelectGem(cell);
    }
}
