using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Widgets;

/// <summary>A card as a small picture with gem and amount. Hovering shows the full card.</summary>
public class CircleCard : Button
{
    readonly Surface _face;
    readonly Picture cardGem;
    readonly Label textNumberOfCard;
    CardCollectionData? _cardCollectionData;

    public CircleCard(float side = 98)
    {
        Size = new(side);
        Add(_face = new Surface(static size => new CardBack()) { On = false });
        Add(cardGem = new Picture { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Size = new(side * .34f), Mode = PictureMode.Whole });
        Add(textNumberOfCard = new Label(Theme.Type.Number(side * .26f))
        {
            Anchor = Anchor.BottomRight, Place = new(-side * .04f, side * -.04f), Wraps = false,
        });
    }

    /// <param name="data">An amount of 0 is not shown.</param>
    public void Init(CardCollectionData data)
    {
        var record = ConfigController.ConfigCardData.GetRecordByKeySearch(data.id);
        _face.On = record != null;
        if (record != null) _face.Show(size => new CardIconFace(size, CardContainerUI.LookOf(record)));
        cardGem.Art = data.gemId == 0 || record?.cardVisualType == CardVisualType.GodUnique ? null : ResourceLoader.instance.GetAttachmentGemSprite(data.gemId);
        cardGem.On = cardGem.Art != null;
        UpdateAmount(data.amount);
        _cardCollectionData = record == null ? null : data;
        CardInfoTooltipContainer.HideOpen(this);
    }

    public void UpdateAmount(int amount) => textNumberOfCard.Text = amount > 0 ? $"x{amount}" : "";

    public void ShowTooltip()
    {
        if (_cardCollectionData != null) CardInfoTooltipContainer.instance.ShowImmediately(_cardCollectionData, this);
    }

    public override void OnPointerEnter(PointerTouch touch)
    {
        base.OnPointerEnter(touch);
        if (_cardCollectionData != null) CardInfoTooltipContainer.instance.Show(_cardCollectionData, this);
    }

    public override void OnPointerExit(PointerTouch touch)
    {
        base.OnPointerExit(touch);
        CardInfoTooltipContainer.HideOpen(this);
    }

    protected override void OnClicked() => ShowTooltip();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CardInfoTooltipContainer.HideOpen(this);
    }
}
