using System.Numerics;
using SkiaSharp;

namespace Mythloom.Game.Config;

/// <summary>Chooses the converter for fields that name none, by their type. Only a type with two text forms needs the field to choose.</summary>
static class UsualConverter
{
    static readonly Dictionary<Type, Type> Known = new()
    {
        [typeof(Item)] = typeof(JsonConverterItem),
        [typeof(List<Item>)] = typeof(JsonConverterItems),
        [typeof(List<ListCollect<Item>>)] = typeof(JsonConverterNestedListItem),
        [typeof(List<ItemWeight>)] = typeof(JsonConverterItemWeight),
        [typeof(List<Int2>)] = typeof(JsonConvertListVector2Int),
        [typeof(Int2[])] = typeof(JsonConvertListVector2Int),
        [typeof(Int2)] = typeof(JsonConverterVector2Int),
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
        [typeof(SimpleFormularData)] = typeof(JsonConverSimpleFormularData),
        [typeof(CurrencyRewardData)] = typeof(JsonConverterCurrencyRewardData),
        [typeof(List<CurrencyRewardData>)] = typeof(JsonConverterListCurrencyRewardData),
        [typeof(List<GemRarityRewardWeightData>)] = typeof(JsonConvertAttachmentGemRewardWeight),
        [typeof(List<FixEventData>)] = typeof(FixEventDataConverter),
        [typeof(List<InsertedStageEventData>)] = typeof(InsertedStageEventDataConverter),
        [typeof(List<StageEventPool>)] = typeof(JsonConverterStageEventPool),
        [typeof(List<StageEventSourceData>)] = typeof(JsonConvertStageEventSourceData),
        [typeof(List<ConsumableItemMerchantShop>)] = typeof(ConsumableItemMerchantShopSerializer),
        [typeof(List<LocalizeParam>)] = typeof(ConvertLocalizeParam),
        [typeof(List<UnlockCondition>)] = typeof(JsonConvertUnlockConditions),
        [typeof(List<ListMonsterActionCollection>)] = typeof(JsonConverterListCollection),
        [typeof(List<ConfigMonsterWeight>)] = typeof(ConfigMonsterWeightJsonConverter),
        [typeof(BattleGoal)] = typeof(JsonConverterGoal),
        [typeof(List<MirageModeRatingReward>)] = typeof(JsonConverterMirageRatingRewards),
        [typeof(DungeonLayout)] = typeof(DungeonLayout.JsonConverter),
        [typeof(List<ConfigDungeonMonster>)] = typeof(DungeonMonsterJsonConverter),
        [typeof(List<CursePoolIdByTierRange>)] = typeof(JsonConverterListCursePoolIdByTierRange),
        [typeof(SKColor)] = typeof(JsonConvertColor),
        [typeof(DateTime)] = typeof(CustomDateTimeConverter),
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
