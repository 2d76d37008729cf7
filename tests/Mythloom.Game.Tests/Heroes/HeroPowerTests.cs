using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Heroes;

/// <summary>Compares every passive and skill of a hero in battle with its text. <see cref="CardScript"/> explains the scripts.</summary>
public sealed class HeroPowerTests
{
    public static readonly TheoryData<int, string, string> Passives = new()
    {
        { 141, "mana=9 1,4,2 1*5", "damage 25" },
        { 141, "1*3 end restart 1*3", "damage 35" },
        { 142, "1,4,1", "damage 0" },
        { 142, "1,4,2", "damage 2.1" },
        { 171, "1", "damage 7" },
        { 172, "end", "health 74" },
        { 181, "1", "damage 5.5" },
        { 182, "", "block 8" },
        { 191, "", "mana 4" },
        { 221, "", "block 0.5" },
        { 222, "health=40 skill", "block 8, health 40.6" },
        { 241, "5801 1*4 end*2", "damage 24.2, hand 8" },
        { 241, "5801 1*4 end 1*4 end*2 5801", "damage 48.4" },
        { 242, "end", "gems 1" },
        { 251, "1 end 1 +2 2", "damage 11.3, block 11.4" },
        { 251, "end restart end 1", "damage 6.3" },
        { 252, "health=40 end", "B29 1, hand 10" },
        { 252, "weak=37", "B29 1, hand 6" },
        { 252, "weak=37 end", "B29 0, hand 10" },
        { 252, "weak=38", "B29 0, hand 4" },
        { 252, "borrowed B32=1 1,3001,99", "B29 1, hand 6" }, // he rises with half of his Health
        { 261, "1,71,3", "B11 0" },
        { 261, "1,71,2 1,71,2", "B11 1" },
        { 262, "health=40 1,104,0 1,4,1", "B11 1, health 41.8" },
        { 271, "end", "damage 0, block 0" },
        { 271, "health=40 theirhealth=100 end", "damage 4.2, block 4" },
        { 272, "health=40 theirhealth=1 1", "won 1, health 43" },
        { 272, "health=40 theirhealth=1 2,120,10", "won 1, health 43" },
        { 281, "end*2", "block 1.9" },
        { 282, "health=3 end 1,3001,9", "health 1, B41 1, mana 4" },
        { 282, "health=3 end end", "won 0, health 0" },
        { 282, "health=37 1,3001,36.9999", "health 1, B41 1" }, // deadly but for a rounding error
        { 282, "P1501=15 health=11 end", "health 1, B41 1" }, // the Burn lands before Invincible begins
        { 282, "P700622=1 health=18 1,3001,30", "health 14.8, P700282 1" }, // a hit that another passive stops is not deadly
        { 282, "P700622=1 health=18 1,3001,30 end 1,3001,30", "health 1, B8 1" }, // and takes no Lamplight
        { 291, "skill", "damage 2" },
        { 292, "mana=99 skill 1,4,1 1*4 refused 1 skill", "block 12.8" },
        { 301, "end*2 1", "B700303 3, damage 5.6" },
        { 302, "end*3", "mana 3" },
        { 302, "end*4", "mana 4" },
        { 312, "end", "damage 1" },
        { 321, "5803", "damage 2, block 1.2" },
        { 322, "health=40 +2*3", "health 41.8" },
        { 331, "end", "damage 12, health 67" },
        { 331, "health=10 end", "damage 0, health 5" },
        { 332, "1,3001,1", "block 2" },
        { 341, "", "hand 5, health 72" },
        { 341, "weak=6", "hand 5, health 4" },
        { 341, "weak=5", "hand 5, health 5" },
        { 342, "end*2", "mana 4" },
        { 342, "end", "mana 3" },
        { 351, "theirB31=5 end*5", "health 54" },
        { 352, "1 1,104,0 1,4,2 1", "damage 11" },
        { 361, "end", "hand 9, mana 3" },
        { 361, "1*4 end*2", "hand 9, mana 4" },
        { 362, "end*4", "health 59" },
        { 371, "1 end 1", "damage 12.5" },
        { 372, "end*2", "health 68" },
        { 372, "theirB13=10 end", "damage 7" },
        { 601, "end 1,7,1501~3", "health 74, P1501 2" },
        { 601, "end 2,8,24~1", "B100001 2" },
        { 602, "end*2", "damage 0" },
        { 602, "end*3", "damage 4.2" },
        { 621, "1*4", "damage 20.9, B700623 4" },
        { 621, "mana=99 1,4,8 1*12", "damage 98.5, B700623 0" },
        { 622, "health=16 1,3001,30", "health 14.8, block 12" },
        { 622, "health=16 1,3001,30 1,3001,5", "health 9.8" },
        { 622, "weak=10 1,3001,5", "health 14.8, block 12" },
        { 651, "5807 end 1,127,1~1 5807", "damage 28" },
        { 661, "1,3001,17", "B11 2" },
        { 662, "end", "health 70.2" },
        { 671, "", "B32 1" },
        { 671, "borrowed health=3 end", "health 37, B32 0" },
        { 672, "swap", "hand 6" },
        { 672, "borrowed B32=1 1,3001,99 end", "health 32, B700673 3" }, // a deadly blow doesn't use it up
        { 672, "health=40 end*3", "health 28" },
        { 672, "health=40 end restart end end end", "health 23" },
        { 672, "weak=37", "B700673 0" }, // exactly half
        { 672, "weak=36 end*3", "health 24" },
        { 711, "1*3", "damage 22.7" },
        { 712, "1,25,0 +8 theirP20104=1 2,1,0.1~0*3 8", "damage 39" },
        { 781, "1*4 5808", "damage 23" },
        { 821, "mana=20 1,4,2 1*6", "damage 33, mana 11" },
        { 822, "theirblock=50 1", "damage 0.5" },
        { 1001, "health=40 end*2", "damage 5.6, health 31.2" },
        { 1002, "end", "health 71.2" },
        { 1711, "health=40 B30=5 end", "B30 2, health 35.6" },
        { 1712, "health=40 1,22,1", "block 6" },
        { 1712, "P40110=1 health=73 1,22,1", "block 6" },
        { 5002, "1 end 1 end 1", "damage 17.5" },
        { 5011, "health=37 1", "damage 6.5" },
        { 5012, "end*2", "health 62.2" },
        { 5021, "1*2", "their P1 2" },
        { 5022, "1,2,5", "block 14.8" },
        { 5041, "end", "damage 5" },
        { 5042, "end", "health 67.8" },
        { 5051, "1,7,1501~3", "P1501 0" },
        { 5052, "+5 5", "block 4.8" },
        { 5061, "health=40 end", "health 37.4" },
        { 5062, "1,1,1~3", "health 69.8" },
        { 5071, "", "hand 6" },
        { 5072, "", "their block 2.5" },
        { 5081, "1,2,2 end", "block 11" },
        { 5082, "", "hand 3" },

        // One chance in five, with the arena's fixed seed: three of twelve cards, and two of ten rounds.
        { 652, "mana=99 1,4,8 1*12", "damage 90" },
        { 992, "end*10", "health 35" },
    };

    public static readonly TheoryData<int, string, string> Skills = new()
    {
        { 101, "skill", "hand 4" },
        { 102, "skill", "hand 5" },
        { 103, "skill end skill", "hand 10" },
        { 111, "skill", "damage 8, mana 2" },
        { 112, "skill", "damage 12" },
        { 121, "skill", "block 6.4" },
        { 122, "skill", "block 9.6" },
        { 131, "skill end*3 refused", "mana 3" },
        { 132, "skill end*3 skill", "mana 4" },
        { 141, "health=40 skill", "health 43" },
        { 142, "health=40 skill", "health 44.8" },
        { 151, "skill 1 end 1", "damage 11.3" },
        { 152, "skill 1 end 1", "damage 12.5" },
        { 161, "skill", "their P1501 4, mana 2" },
        { 162, "skill", "their P1501 6" },
        { 163, "theirP1501=15 skill", "their P1501 20" },
        { 164, "skill 1", "their P701640 5, their P1501 0, mana 3" },
        { 165, "skill", "their P701640 0, their P1501 5, damage 2.1" },
        { 171, "P1501=8 skill", "P1501 5" },
        { 172, "P1501=8 skill", "P1501 2" },
        { 173, "P1501=8 skill 1,7,1501~3", "P1501 2" },
        { 173, "B705051=1 skill end 1,7,1501~3", "P1501 0" },
        { 174, "P1501=8 theirB5=3 skill", "P1501 5, their B5 1" },
        { 175, "P1501=8 theirB5=3 skill", "P1501 4, their P1501 4, their B5 1" },
        { 181, "refused +6 6 skill 6", "mana 6" },
        { 182, "+6 6 skill 6", "mana 7" },
        { 183, "+6 6 skill 6", "mana 7" },
        { 184, "+6 6 skill 6", "mana 6, block 6.4" },
        { 185, "+6 6 skill 6", "mana 6, block 8" },
        { 191, "skill", "hand 5" },
        { 192, "skill", "hand 6" },
        { 193, "skill 1", "hand 5, damage 7" },
        { 194, "1,21,2~0~1 skill 2", "hand 5" },
        { 195, "breath 1,21,2~0~1 skill 2 end*3 breath", "mana 4" },
        { 201, "skill end", "damage 5, health 73" },
        { 202, "skill end", "damage 10" },
        { 203, "skill", "mana 3, P20104 2" },
        { 204, "skill", "block 8, P20104 1" },
        { 205, "skill end", "block 4.6, damage 5" },
        { 211, "skill", "damage 27, mana 0" },
        { 212, "skill", "damage 36" },
        { 213, "skill", "damage 48" },
        { 214, "skill", "damage 18, block 14.4" },
        { 215, "skill", "damage 24, block 19.2" },
        { 221, "skill 1*2", "block 3.2" },
        { 221, "skill end 1", "block 0" },
        { 222, "skill 1*2", "block 4.8" },
        { 223, "skill 1 1,4,2", "block 7.2" },
        { 224, "skill +1009 1009", "block 9.6" },
        { 224, "skill P705081=1 P20104=1 end", "block 0" }, // not for answers in the enemy's turn
        { 225, "skill +8 8", "damage 21, block 4.8" },
        { 231, "skill P705081=1 end", "block 3.2" },
        { 231, "skill end P705081=1 end", "block 0" },
        { 231, "skill 1,1,0.1~0", "block 0" },
        { 232, "skill P705081=1 end", "block 4.8" },
        { 233, "skill 1,7,1501~3", "damage 7" },
        { 233, "skill +3015 3015", "damage 7" }, // Ice, and no hidden effect
        { 234, "skill end", "damage 2.5" },
        { 235, "skill P705081=1 end", "damage 2.5, block 3.2" },
        { 241, "skill", "hand 3, block 3.2" },
        { 242, "skill", "hand 3, block 6.4" },
        { 243, "skill", "hand 4, block 6.4" },
        { 245, "skill", "hand 4, P702440 1" },
        { 70141, "refused +6 6 skill 6", "mana 7" },
        { 70171, "skill", "hand 6" },
        { 70181, "block=20 skill end", "block 15" },
        { 70191, "theirP1501=5 skill", "damage 4.2" },
        { 70221, "breath skill breath", "mana 5, hand 5" },
        { 70241, "skill 5800", "hand 6" },
        { 70241, "+5802 5802 +5805 5805 +5806 5806", "block 16, their B13 4, hand 6, mana 4" },
        { 70251, "1,21,2~0~1 skill 2", "block 11.2, hand 3" },
        { 70261, "skill", "hand 5" },
        { 70271, "theirhealth=32 skill", "won 0, damage 7" },
        { 70271, "theirhealth=30 skill", "won 1" },
        { 70281, "skill end", "health 74" },
        { 70291, "skill refused end skill", "damage 3, block 2.4" },
        { 70292, "skill end skill", "hand 9" },
        { 70293, "skill end skill", "hand 9, damage 3" },
        { 70301, "B700303=3 skill", "damage 13.4" },
        { 70311, "skill", "damage 14" },
        { 70321, "skill 5803*4", "damage 8, block 4.8" },
        { 70331, "skill", "damage 16, health 71" },
        { 70341, "skill", "hand 5, health 72" },
        { 70351, "skill", "their B31 4" },
        { 70361, "skill", "mana 6" },
        { 70371, "skill", "damage 9.8, their B13 3" },
        { 70601, "skill end", "health 74" },
        { 70621, "B700623=4 skill", "damage 9.4" },
        { 70651, "+2 2 +10 refused 10 skill 1,3,2 2 10", "hand 4, damage 12" },
        { 70651, "+2 2 +2 2 +2*8 refused", "hand 12" },
        { 70661, "skill", "mana 5, health 69" },
        { 70711, "skill", "damage 10.5" },
        { 70781, "skill end end", "health 66.5" },
        { 70781, "+6002 skill end", "health 69" },
        { 70781, "B4=5 skill end", "health 70.9" },
        { 70821, "+2 refused 2 skill", "hand 5" },
        { 70991, "+2 skill", "hand 6" },
        { 71001, "skill end*2", "mana 3" },
        { 71001, "mana=9 1*4 skill 1,25,0 end 1,25,0 end 1,25,0 end", "mana 5, hand 6" },
        { 71711, "health=40 skill 5809", "hand 3, block 4, health 40.6" },
        { 75001, "skill end", "health 71.5" },
        { 75011, "skill", "damage 18" },
        { 75021, "skill", "their P1 4" },
        { 75041, "skill", "block 12" },
        { 75051, "skill", "B29 1" },
        { 75061, "skill", "their B13 5" },
        { 75071, "skill", "hand 2, mana 4" },
        { 75081, "block=20 skill", "damage 12" },

        // An even chance, with the arena's fixed seed: six of nine cards.
        { 244, "skill 1,4,6 1,74,4~0", "hand 0, mana 9" },
    };

    [Theory, MemberData(nameof(Passives))]
    public void A_passive_does_what_it_says(int passive, string script, string outcome) => CardScript.CheckPassive(passive, script, outcome);

    [Theory, MemberData(nameof(Skills))]
    public void A_skill_does_what_it_says(int skill, string script, string outcome) => CardScript.CheckSkill(skill, script, outcome);

    [Fact]
    public void A_skill_that_rests_at_the_start_says_on_which_turn_it_is_ready()
    {
        using Arena arena = new(isSaved: false) { Skills = [121] };
        var own = ConfigController.ConfigCharacter.Records.Select(static hero => hero.uniqueSkillID.x).ToHashSet();
        var skills = ConfigController.ConfigAdditionalSkill.Records.Where(skill => own.Contains(skill.id) && skill.initCooldown > 0).ToList();
        Assert.NotEmpty(skills);
        Assert.All(skills, skill =>
        {
            arena.Begin();
            var slots = arena.Hero.skillManager;
            slots.ChangeSkill(0, skill.id);
            string turn = "first";
            foreach (string next in (string[])["second", "third", "fourth", "fifth"])
            {
                if (DataAPIController.GetData<ClassData[]>(DataPath.COMBAT_CLASS_DATA_CHARACTER)[0].cooldown == 0) break;
                arena.EndTurn();
                turn = next;
            }
            Assert.Contains($"Ready from your {turn} turn.", RuleTexts.Get(GameConfig.ADVENTURE_LOCALIZE_TABLE, skill.localizeKeyDes, skill));
        });
    }
}
