using Mythloom.Game.Gacha;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Months;

/// <summary>Claims the rewards of the limited events, and spends their tokens and tools.</summary>
static class Festivals
{
    static readonly (EventType Type, int Banner)[] Heroes = [(EventType.RaCharacter, 2), (EventType.NuwaCharacter, 3)];

    public static void Visit(Diary diary)
    {
        if (!FeatureUnlockAPI.IS_UNLOCK_GOD_EVENT) return;
        foreach (var type in LimitedEventAPI.CURRENT_EVENT.Keys)
        {
            if (NorseEventAPI.Running(type) is not { } running) continue;
            if (type != EventType.MiniGame) ClaimRunes(running, diary);
            running.TryClaimAllDailyPassQuest(out _);
            while (running.TryClaimAllMainPassQuest(out _, out _, out _, out _)) { }
            running.ClaimALlBattlePassReward();
            diary.Look();
        }
        foreach (var (type, id) in Heroes)
        {
            LimitedBanner banner = new(type, id);
            while (banner.IsOpen && (banner.Pull(true) ?? banner.Pull(false)) is { } results)
            {
                diary.Count($"summons for {type}", results.Count);
                diary.Look();
            }
        }
        Quarry.Dig(diary);
    }

    static void ClaimRunes(NorseEventAPI running, Diary diary)
    {
        running.TryClaimAllDailyQuest(out _, out _);
        if (running.TryClaimDailyQuestStack()) diary.Count("event days completed");
        for (int rune = 1; rune < running.Runes.RuneCount; rune++)
        {
            if (!running.IsRuneQuestUnlock(rune)) continue;
            running.TryClaimAllGodQuestOfStack(rune - 1, out _, out _, out _);
            if (running.TryClaimRewardHeroQuestStack(rune)) diary.Count("runes completed");
        }
    }
}
