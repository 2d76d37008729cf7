using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Pictures that screens request by the id of a row, in addition to those named in cells.</summary>
sealed class AskedPictures
{
    readonly List<string> _asked = [];
    readonly ResourceLoader _loader;

    public AskedPictures() => _loader = new(name =>
    {
        _asked.Add(name);
        return null;
    });

    /// <summary>Each name is returned with the first row that requests it.</summary>
    public List<string> Of(object record)
    {
        _asked.Clear();
        Ask(record);
        return [.. _asked];
    }

    /// <summary>Names that do not come from a table: one for each kind of item.</summary>
    public List<string> OfKinds()
    {
        _asked.Clear();
        foreach (var currency in Enum.GetValues<CurrencyType>()) _loader.GetCurrencySprite(currency);
        foreach (var element in Enum.GetValues<DamageElemental>().Where(element => element >= DamageElemental.Physical))
        {
            _loader.GetIconResistanceElementRepresent(element);
            _loader.GetBackgroundResistanceElementRepresent(element);
            _loader.GetElementalResistanceStackSprite(element);
            _loader.GetElementalResistanceStatSprite(element);
        }
        foreach (var stat in Enum.GetValues<StatType>())
            foreach (bool isHighlight in new[] { true, false }) _loader.GetElementalStatSprite(stat, isHighlight);
        foreach (var soul in GameConfig.COMBO_KEY.Keys) _loader.GetSoulBackgroundSprite(soul);
        foreach (var colour in Enum.GetValues<CardVisualType>())
        {
            _loader.GetCardTypeBG(colour);
            _loader.GetDefaultAttachmentGemSprite(colour);
        }
        foreach (var rarity in Enum.GetValues<CardRarity>()) _loader.GetCardRarity(rarity);
        foreach (var rarity in Enum.GetValues<ItemRarity>().Where(rarity => rarity >= ItemRarity.Common))
        {
            _loader.GetConsumableItemRarity(rarity);
            _loader.GetTreasureRewardBackground(rarity);
        }
        foreach (var tier in Enum.GetValues<CharacterTier>()) _loader.GetGodTierStarSprite(tier);
        foreach (var region in Enum.GetValues<CharacterRegional>().Where(region => region > CharacterRegional.None)) _loader.GetGodRegionIcon(region);
        _loader.GetIconAutoModeSlot();
        _ = _loader.placeHolderDungeonKey;
        return [.. _asked];
    }

    void Ask(object record)
    {
        switch (record)
        {
            case ConfigCardDataRecord card:
                _loader.GetBattleSprite(StringUtility.ToCardKey(card.id));
                break;
            case ConfigCardModifierGemRecord gem:
                _loader.GetAttachmentGemSprite(gem.id);
                _loader.GetAttachmentGemWithoutOutlineSprite(gem.id);
                break;
            case ConfigCharacterRecord hero:
                _loader.GetIconCharacter(hero.id);
                _loader.GetIconCharacterCard(hero.id);
                if (!hero.isNPC) hero.skinIds.ForEach(AskSkin);
                break;
            case ConfigCharacterPassiveRecord passive:
                _loader.GetPassiveIconCharacter(passive.id);
                break;
            case ConfigAdditionalSkillRecord { isGodUniqueSkill: true } skill:
                _loader.GetIconUniqueAdditionalSkill(skill.idIcon);
                break;
            case ConfigAdditionalSkillRecord skill:
                _loader.GetIconAdditionalSkill(skill.idIcon);
                break;
            case ConfigInitCardDeckRecord type:
                AskClass(type.id);
                break;
            case ConfigBuffDataRecord { isShowIcon: true } buff:
                _loader.GetEffectIconSprite(buff.overrideIcon is "" ? buff.keyLocalize : buff.overrideIcon);
                break;
            case ConfigPassiveDataRecord { isShowIcon: true } passive:
                _loader.GetEffectIconSprite(passive.overrideIcon is "" ? passive.keyLocalize : passive.overrideIcon);
                break;
            case ActorConfigRecord { dialogueType: DialogueType.Narrator } narrator:
                _loader.GetEventIcon(narrator.keyLocalize);
                _loader.GetEventIconAvatar(narrator.keyLocalize);
                break;
            case ConfigCampaignMapRecord map:
                _loader.GetCampaignMapBG(map.idMap);
                break;
            case ConfigMapRecord map:
                _loader.GetWorldMapIcon(map.idMapIcon);
                break;
            case ConfigMapPassiveRecord curse:
                _loader.GetMapCurseSprite(curse.id);
                break;
            case ConfigMonsterEnhancePassivePoolRecord passive:
                _loader.GetIconEnemyPassiveEnhance(passive.id);
                break;
            case ConfigChallangeModeRecord challenge:
                _loader.GetChallengeBackground(challenge.idBG);
                break;
            case ConfigEndlessDifficultyLevelRecord difficulty:
                _loader.GetIconEndlessDifficult(difficulty.idDiffGroup);
                break;
            case ConfigConsumableItemRecord item:
                _loader.GetConsumableItemSprite(item.id);
                break;
            case ConfigAutomodeItemRecord item:
                _loader.GetIconAutoModeItem(item.id);
                break;
            case ConfigCardPackDataRecord pack:
                _loader.GetCardPack(pack.id);
                _loader.GetOpenCardPack(pack.id);
                _loader.GetCardPackThread(pack.id);
                _loader.GetCardPackCurrencyIcon(pack.id);
                break;
        }
    }

    void AskSkin(int id)
    {
        _loader.GetSkinIcon(id);
        _loader.GetSkinCard(id);
        _loader.GetSkinCardStatic(id);
    }

    void AskClass(int id)
    {
        _loader.GetIconClass(id);
        _loader.GetClassCurrencySprite(id);
        _loader.GetClassMiniIcon(id);
        _loader.GetClassBaseIconNonSquare(id);
        _loader.GetNewIconClass(id);
        _loader.GetNewIconClassUnlock(id);
        _loader.GetFilterIconClass(id);
        _loader.GetNewFrameClass(id, isLocked: false, isEquipped: true);
        _loader.GetNewFrameClass(id, isLocked: false, isEquipped: false);
        _loader.GetNewHeaderClass(id, isLocked: false, isEquipped: true, isMainClass: true);
        _loader.GetNewHeaderClass(id, isLocked: false, isEquipped: true, isMainClass: false);
        _loader.GetCustomDeckBackground(id);
        _loader.GetCustomDeckSubSlotBackground(id);
    }
}
