using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.Summon;

/// <summary>Shows the probabilities of a banner or a summon item, or the item itself with a button for them.</summary>
public sealed class ProbabilityPopup : PanelPopup
{
    static readonly Vector2 TableSize = new(1480, 920), InfoSize = new(700, 440);

    readonly GeneralRateTable generalRateTable;
    readonly ItemInfoTable itemInfoTable;
    readonly GodShardTable godShardTable = new();
    ProbabilityPopupParam? Param;

    public ProbabilityPopup() : base(TableSize, "", closesBeside: true)
    {
        Panel.Add(generalRateTable = new(OnClickRateShard), itemInfoTable = new(OnClickShowProbabilityItem));
        Add(godShardTable);
    }

    public override void OnSetup(IPopupParam? param)
    {
        if (param is not ProbabilityPopupParam rates) return;
        bool isInfo = rates.Type == ShowType.ItemInfoTable;
        (Param, Panel.Size) = (rates, isInfo ? InfoSize : TableSize);
        godShardTable.Close();
        (generalRateTable.On, itemInfoTable.On) = (!isInfo, isInfo && rates.ItemShower != default);
        if (itemInfoTable.On) itemInfoTable.ShowItem(rates.ItemShower);
        if (generalRateTable.On) Panel.Height = generalRateTable.SetData(rates, TableSize.Y);
        WriteTexts();
    }

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        // Delayed, because the popup controller registers the popup as open only after this call.
        if (Param is null) Tweens.Call(0, Hide).OnRealTime();
    }

    protected override void WriteTexts() => Panel.Title = Param is null ? "" : itemInfoTable.On ? Item.GetPlainName(Param.ItemShower) : Param.TitleTable;

    void OnClickRateShard(ProbabilityData row) => godShardTable.OnShow(row.item, ProbabilityAPI.GetRateShardOnRange(row.rate, row.range), row.range);

    void OnClickShowProbabilityItem() => OnSetup(ProbabilityPopupParam.ItemTable(Param!.ItemShower));
}
