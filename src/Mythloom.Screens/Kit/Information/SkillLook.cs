using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>Icon, cost and similar data of a skill as screens show them.</summary>
static class SkillLook
{
    extension(ConfigAdditionalSkillRecord skill)
    {
        public string Name => Texts.Adventure(skill.localizeKeyName);

        public string Description => LocalizeUtility.GetSkillLocalizeDescription(skill);

        /// <summary>During a run with the numbers that the shares come to for its hero.</summary>
        public string DescriptionForHero => skill.Tooltip.ContentText;

        string WrittenRules => Texts.Written(GameConfig.ADVENTURE_LOCALIZE_TABLE, skill.localizeKeyDes) ?? "";

        /// <summary>In a battle the shares are numbers, as on cards, and entries of their own say where these come from.</summary>
        public List<TooltipData> TooltipFor(IUnit unit)
        {
            var (rules, sources) = CardNumbers.Fill(skill.WrittenRules, skill, unit);
            return [TooltipData.Plain(skill.Name, LocalizeUtility.GetSkillLocalizeDescription(skill, rules)), .. sources];
        }

        /// <summary>Name and <see cref="DescriptionForHero"/>.</summary>
        public TooltipData Tooltip
        {
            get
            {
                var (rules, sources) = CardNumbers.FillForHero(skill.localizeKeyDes, skill);
                return new("", skill.Name, LocalizeUtility.GetSkillLocalizeDescription(skill, rules), TooltipData.TooltipType.NonLocalze) { Sources = sources };
            }
        }

        public Artwork? Picture => skill.isGodUniqueSkill
            ? ResourceLoader.instance.GetIconUniqueAdditionalSkill(skill.idIcon)
            : ResourceLoader.instance.GetIconAdditionalSkill(skill.idIcon);

        /// <summary>A negative cost uses up everything that is available.</summary>
        public string CostText =>
            skill.cost < 0 ? "X"
            : skill is { cost: > 0, costType: CardCostType.HP or CardCostType.Block } ? Texts.Compose($"{skill.cost / 100f:0%}")
            : skill.cost.ToString(CultureInfo.InvariantCulture);
    }

    public static ConfigAdditionalSkillRecord Record(int id) => ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(id)!;

    public static void ShowWithCost(this SkillMedal medal, ConfigAdditionalSkillRecord skill)
    {
        medal.Show(skill.Picture);
        medal.ShowCost(skill.CostText, skill.costType);
    }
}
