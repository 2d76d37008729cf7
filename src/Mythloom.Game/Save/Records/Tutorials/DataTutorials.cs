using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The progress in each tutorial.</summary>
public sealed class DataTutorials : SaveRecord<DataTutorials>
{
    public const string KEY_FIRST_TUT = "first_tutorial";
    public const string KEY_TUT_GO_TO_CAMPAIGN = "go_to_campaign";
    public const string KEY_TUT_GO_TO_ENDLESS = "go_to_endless";
    public const string KEY_TUT_GO_TO_CHALLENGE = "go_to_challenge";
    public const string KEY_TUT_GO_TO_MIRAGE = "go_to_mirage";
    public const string KEY_TUT_GO_TO_DUNGEON = "go_to_dungeon";
    public const string KEY_ENHANCE_TUT = "enhance_hero";
    public const string KEY_TUT_CLASS = "select_class";
    public const string KEY_BUY_CARD = "buy_card_tutorial";
    public const string KEY_CONTROL_DECK = "control_deck_tutorial";
    public const string KEY_RANDOM_EVENT = "random_event_tutorial";
    public const string KEY_ENEMY_CHECK = "check_enemy_tutorial";
    public const string KEY_PILE = "pile_tutorial";
    public const string KEY_FIRST_CHOICE = "first_choice";
    public const string KEY_FIRST_ELITE = "first_elite";
    public const string KEY_FIRST_PILE = "first_pile";
    public const string KEY_SOULS = "souls";
    public const string KEY_FREE_CARD = "free_card";
    public const string KEY_FREE_HOURS = "free_hours";
    public const string KEY_BEADS = "first_bead";
    public const string KEY_RESISTANCES = "resistances";
    public const string KEY_RAISE_CLASS = "raise_class";

    /// <summary>The scripted run, while it is in progress.</summary>
    public AdventureData? adventureData;

    /// <summary>Under "K_" + name.</summary>
    public Dictionary<string, TutorialDataState> dicFinishTutorial = [];

    /// <summary>Under "K_" + id.</summary>
    public Dictionary<string, DataTutorial> dicDataTutorial = [];
}

public sealed class DataTutorial : SaveRecord<DataTutorial>
{
    public string currentStepKey = "";

    /// <summary>The data passed on by the last step, as JSON.</summary>
    public string dataPrevStep = "";

    public int id;
}
