using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;

namespace Mythloom.Game.Gacha;

/// <summary>A banner from <see cref="ConfigGachaBanner"/>: one pool, and a featured hero who is guaranteed at the pity count.</summary>
public abstract class FeaturedBanner : SummonBanner
{
    /// <param name="slot">The name of its event is part of the pity counter's name.</param>
    protected FeaturedBanner(int idConfig, EventType slot)
    {
        (Slot, Record) = (slot, ConfigController.ConfigGachaBanner.GetRecordByKeySearch(idConfig) ?? new());
        GachaManager.Init(new SpecialBannerGachaResultWeight(Record), GetSpecialBannerPity(idConfig, EventId), Record.x1Cost, Record.x10Cost);
    }

    public EventType Slot { get; }

    public int EventId => LimitedEventAPI.CURRENT_EVENT[Slot];

    /// <summary>An empty one if the table has none.</summary>
    public ConfigGachaBannerRecord Record { get; }

    public override bool IsOpen => GachaManager.CanRoll;

    public abstract ProbabilityPopupParam Rates { get; }

    public static GachaPityManager? GetSpecialBannerPity(int id, int idEvent) =>
        ConfigController.ConfigGachaBanner.GetRecordByKeySearch(id) is { } record
            ? new($"special_banner_{id}_{idEvent}", GachaPityManager.NoLimit, record.pityCount)
            : null;

    protected ProbabilityPopupParam WithPityNote(ProbabilityPopupParam rates)
    {
        if (Record.pityCount > 0)
            rates.Note = Texts.General("probability_pity_note", Record.pityCount, CharacterNameLocalizer.GetCharacterNameLocalized(Record.pityItem.id));
        return rates;
    }
}
