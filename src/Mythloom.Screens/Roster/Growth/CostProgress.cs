using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The player's shards or books compared with the price of the next step, and where to earn more.</summary>
sealed class CostProgress : Node
{
    const float Side = 84, Gap = 18;

    readonly RewardCell _cell = new(Side) { Anchor = Anchor.Left };
    readonly Bar _bar = new(Colour.Flame) { Anchor = Anchor.TopLeft, Place = new(Side + Gap, -6) };
    readonly Label _note = new(Theme.Type.Note)
    {
        Anchor = Anchor.BottomLeft, Place = new(Side + Gap, -4), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 18),
    };

    public CostProgress(float width)
    {
        Size = new(width, Side);
        (_bar.Size, _note.Size) = (new Vector2(width - Side - Gap, 34), new Vector2(width - Side - Gap, 46));
        Add(_cell, _bar, _note);
    }

    /// <param name="price">The price of the next step.</param>
    /// <param name="isSpent">Animates the bar downwards from its previous value.</param>
    public void Show(Item price, int held, bool isSpent = false)
    {
        bool isShort = held < price.amount;
        Put(price, Texts.Compose($"{Tinted.Text(held, isShort ? Colour.Unaffordable : Colour.Glow)}/{price.amount}"), (float)held / price.amount, isSpent);
        _note.Text = isShort ? WhereToEarn(price) : Item.GetItemNameOnly(price);
    }

    /// <summary>Shows that there is no next step.</summary>
    /// <param name="text">Shown instead of the amount.</param>
    public void ShowComplete(Item held, string? text = null)
    {
        Put(held, text ?? $"{held.amount}", 0, false);
        _note.Text = Item.GetItemNameOnly(held);
    }

    void Put(Item item, string text, float share, bool isSpent)
    {
        _cell.Init(item, isShowAmount: false);
        Tweens.Kill(_bar);
        _bar.Before = isSpent ? 1 : 0;
        _bar.Value = share;
        _bar.Text = text;
        if (isSpent) Tweens.To(_bar, static bar => bar.Before, static (bar, to) => bar.Before = to, 0, Timing.RiseNumber.Seconds).OnRealTime();
    }

    /// <summary>Leaves out places whose reward was already claimed. Does not name maps that are still locked.</summary>
    static string WhereToEarn(Item wanted)
    {
        var maps = DataAPIController.GetData<Dictionary<string, CampaignMapData>>(DataPath.CAMPAIGN_MAP_DATA);
        var giving = ConfigController.ConfigCampaignMap.Records
            .FindAll(map => GivesWanted(map.listReward, map.PaidRewards(SavedOf(map)?.rewardCompleted ?? [])));
        List<string> places = [.. giving.Where(map => SavedOf(map) is { state: not MapState.Locked })
            .Select(static map => LocalizeUtility.MapName(map.idMap)).Take(1)];
        if (wanted.itemType == ItemType.Shard && HeroQuestController.instance.GetHeroStack(wanted.id) is { } quests
            && GivesWanted(ConfigController.ConfigCharacter.GetRecordByKeySearch(wanted.id)!.listReward, quests.RewardCompleted))
            places.Add(Texts.General("earned_by_hero_quests"));
        return places.Count > 0 ? Texts.General($"earned_at_{places.Count}", [.. places])
            : Texts.General(giving.Count > 0 ? "earned_later" : wanted.itemType == ItemType.Shard ? "earned_shards" : "earned_nowhere");

        CampaignMapData? SavedOf(ConfigCampaignMapRecord map) => maps.GetValueOrDefault(StringUtility.ToKey(map.idMap));

        bool GivesWanted(List<CampaignQuestReward> road, bool[] paid) =>
            road.Index().Any(step => !paid.GetSafe(step.Index, false)
                && step.Item.rewards.Any(item => item.id == wanted.id
                    && (item.itemType == wanted.itemType || (wanted.itemType, item.itemType) == (ItemType.Shard, ItemType.Hero))));
    }
}
