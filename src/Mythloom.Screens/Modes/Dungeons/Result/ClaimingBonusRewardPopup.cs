using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>Shows the bonus of a completed dungeon, with a button to claim it.</summary>
sealed class ClaimingBonusRewardPopup : InnerPopup
{
    readonly RewardShowcase rewardItems = new(MaterialIconKind.Gift);
    readonly TextButton button = new("", isCall: true) { Name = "Claim bonus", Size = new(340, 84) };
    readonly Tag claimedState = new(size: 28, icon: MaterialIconKind.CheckBold);

    public ClaimingBonusRewardPopup() : base(RewardShowcase.PanelSize, "dungeon_bonus_title")
    {
        Panel.Add(rewardItems);
        AddButtons(button, claimedState);
    }

    public void Show(PopupParam param)
    {
        (button.On, claimedState.On) = (!param.isClaimed, param.isClaimed);
        (button.Caption.Text, claimedState.Text) = (Texts.General("claim_btn"), Texts.General("dungeon_bonus_claimed"));
        button.Clicked = () =>
        {
            Hide();
            param.onButtonClicked();
        };
        Open();
        rewardItems.Show(Texts.General("x2_bonus_reward_des", param.source), param.items, param.isClaimed ? SealKind.Done : null);
    }

    /// <param name="source">The name of the dungeon.</param>
    public sealed record PopupParam(IReadOnlyList<Item> items, string source, bool isClaimed, Action onButtonClicked);
}
