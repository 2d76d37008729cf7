using System.Numerics;

namespace Mythloom.Game.Config;

/// <summary>How a cell is read when its field names no converter: the type says it. Only where one type has two forms must the field choose.</summary>
static class UsualConverter
{
    static readonly Dictionary<Type, Type> Known = new()
    {
        [typeof(Item)] = typeof(JsonConverterItem),
        [typeof(List<Item>)] = typeof(JsonConverterItems),
        [typeof(List<ListCollect<Item>>)] = typeof(JsonConverterNestedListItem),
        [typeof(List<ItemWeight>)] = typeof(JsonConverterItemWeight),
        [typeof(List<Vector2Int>)] = typeof(JsonConvertListVector2Int),
        [typeof(Vector2Int[])] = typeof(JsonConvertListVector2Int),
        [typeof(Vector2Int)] = typeof(JsonConverterVector2Int),
        [typeof(Vector2)] = typeof(JsonConvertVector2),
        [typeof(List<WeightElement>)] = typeof(JsonConverterWeightElement),
        [typeof(List<CardCollectionData>)] = typeof(JsonConverterListCardCollection),
        [typeof(List<ExecuterTargetData>)] = typeof(JsonConvertExecuterTargetData),
        [typeof(List<PassiveActiveEffectData>)] = typeof(JsonConvertActiveEffectData),
        [typeof(List<SpecialEventConditionData>)] = typeof(JsonConvertSpecialEventConditionData),
        [typeof(LocalizeParameter[])] = typeof(LocalizeParameter.LocalizeParamaterConverter),
        [typeof(List<CardRarityRewardWeightData>)] = typeof(JsonConvertCardRewardWeight),
        [typeof(List<CharacterStatData>)] = typeof(JsonConvertCharacterStatData),
        [typeof(List<CharacterResistanceData>)] = typeof(JsonConvertCharacterResistanceData),
        [typeof(List<CharacterPassiveData>)] = typeof(JsonConvertCharacterPassive),
        [typeof(List<CampaignQuestReward>)] = typeof(JsonConverterCampaignQuestReward),
        [typeof(List<CustomCampaignBG>)] = typeof(JsonConverterCustomCampaignBG),
        [typeof(SingleGotoViewData)] = typeof(JsonConverterSingleGotoViewData),
        [typeof(DataEventKeyPath)] = typeof(JsonConverterDataEventKeyPath),
        [typeof(List<QuarryState>)] = typeof(JsonConvertQuarryStateRewards),
    };

    public static Type? Of(Type type)
    {
        if (Known.TryGetValue(type, out var known)) return known;
        var element = type.IsArray ? type.GetElementType() : Argument(type, typeof(List<>));
        if (element is null) return null;
        if (Argument(element, typeof(ListCollect<>)) is { } inner) return typeof(JsonConverterNestedList<>).MakeGenericType(inner);
        if (element.IsEnum) return typeof(JsonConvertListEnum<>).MakeGenericType(element);
        return element == typeof(string) || element.IsPrimitive ? typeof(JsonConverterList<>).MakeGenericType(element) : null;
    }

    static Type? Argument(Type type, Type generic) => type.IsGenericType && type.GetGenericTypeDefinition() == generic ? type.GenericTypeArguments[0] : null;
}
