using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The chest of a completed dungeon. A click shows its rewards and then those of the first completion. They are granted elsewhere.</summary>
public sealed class RewardView : Node
{
    readonly DungeonResult _result;
    readonly Action _onDone;

    public RewardView(DungeonResult result, Action onDone)
    {
        _result = result;
        _onDone = onDone;
        Fill = true;
        Alpha = 0;
        Add(new PopupShade(.55f), new Dust(120) { Size = new(1280), Blocks = false });
        Add(new Heading(Texts.General("dungeon_cleared"), 76) { Place = new(0, 330) });
        string name = Texts.General("dungeon_name_and_tier", Texts.Adventure(result.mapNameLocalizedKey), NumberUtility.IntToRoman(result.tier));
        Add(new Tag(name, 30) { Place = new(0, 236) });
        Add(new Node { Anchor = Anchor.Centre, Place = new(0, -370) }.With(new TreasureChest(Open)));
    }

    protected override void OnStart()
    {
        this.TweenAlpha(1, Timing.Slide.Seconds);
        AudioController.instance.PlayAudioCueSO("won");
    }

    static void ShowRewards((List<Item> Items, List<GachaResultData> Results) rewards, string header, Action then)
    {
        if (rewards is ([], []))
        {
            then();
            return;
        }
        AudioController.SPlayAudioCue(AudioController.instance.ClaimRewardAudioCue);
        PopupController.instance.ShowPopup(new RewardPopupParam(rewards.Items, rewards.Results, then) { headerLocalizedText = Texts.General(header) });
    }

    void Open()
    {
        On = false;
        ShowRewards(_result.winRewards, "rewards", () => ShowRewards(_result.firstClearRewards, "first_dungeon_tier_cleared_rewards", _onDone));
    }
}
