namespace Mythloom.Game.Config;

/// <summary>Where the "go" button of a quest can lead.</summary>
public enum SingleGotoViewType
{
    GOTO_VIEW = 0,
    CHOICE_CAMPAIN_MAP = 1,
    SETUP_BATTLE = 2,
    CHOICE_HERO_ENHANCE = 3,
    OPEN_POPUP = 4,
    COMPLETE_EVENT_QUESTS_STACK = 5,
    GO_TO_CHALLENGE_MODE_LEVEL = 6,
}
