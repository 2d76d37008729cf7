using Mythloom.Game.Config;

namespace Mythloom.Game.Collection;

/// <summary>The four criteria of the card filter. A card must pass them all.</summary>
public sealed class FilterGroup
{
    /// <summary>What <see cref="ClassOf"/> answers for a colourless card.</summary>
    public const int Colourless = 0;

    public FilterContainer Classes { get; } = new(static (card, _) => [ClassOf(card)]);

    public FilterContainer Types { get; } = new(static (card, _) => card.cardType.Select(static type => (int)type));

    public FilterContainer Rarities { get; } = new(static (card, _) => [(int)card.rarity]);

    public FilterContainer Gems { get; } = new(static (_, gem) => [gem]);

    public bool IsDirty => All.Exists(static filter => filter.IsDirty);

    public bool HasApplyFilters => All.Exists(static filter => filter.HasApplyFilters);

    List<FilterContainer> All => field ??= [Classes, Types, Rarities, Gems];

    /// <summary>For a card without a class, its colour is used.</summary>
    public static int ClassOf(ConfigCardDataRecord card) => card.classId != 0 ? card.classId : ConfigCardData.ColourOf(card.id);

    public void Apply() => All.ForEach(static filter => filter.Apply());

    public void Cancel() => All.ForEach(static filter => filter.Cancel());

    public void Clear() => All.ForEach(static filter => filter.DeselectAll());

    public List<CardCollectionData> DoFilter(List<CardCollectionData> stacks) => stacks.FindAll(stack =>
        ConfigController.ConfigCardData.GetRecordByKeySearch(stack.id) is { } card && All.TrueForAll(filter => filter.Passes(card, stack.gemId)));
}
