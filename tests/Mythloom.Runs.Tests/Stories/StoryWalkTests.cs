using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Events;

/// <summary>Plays every branch of every story twice: without interruption, and with a restart at each line and battle.</summary>
public sealed class StoryWalkTests : IDisposable
{
    const float Pace = .02f;

    readonly EndlessItinerary _road = new();
    readonly Traveller _player;
    readonly Speaker _talk = new();

    /// <summary>The lines at which a restart was already tried. Branches can share their first lines.</summary>
    readonly HashSet<object> _tried = [];

    bool _isLost;

    public StoryWalkTests()
    {
        _player = new() { Itinerary = _road, Pace = Pace, IsAsked = () => _talk.Line is not null || _isLost };
        DialogueUIController.instance = _talk;
    }

    public static TheoryData<string> Files => [.. SpecialEventCollection.Scripts.Select(script => script.File)];

    SpecialEventDataSO? Running => ((EndlessGameplayMode)_player.AnyMode).specialEventState.Running;

    public void Dispose()
    {
        DialogueUIController.instance = IDialogueUI.Unseen;
        string[] errors = [.. _player.Errors];
        _player.Dispose();
        Assert.Empty(errors);
    }

    [Theory]
    [MemberData(nameof(Files))]
    public void Each_branch_ends_and_gives_the_same_however_often_the_game_is_closed(string file)
    {
        var meetings = SpecialEventCollection.instance.Records.FindAll(meeting => meeting.Source.StartsWith(file + ","));
        Assert.NotEmpty(meetings);
        foreach (string key in meetings.Select(meeting => meeting.Key))
        {
            foreach (var (path, actions) in Ends(SpecialEventCollection.instance.GetSpecialEvent(key)!))
            {
                bool hasTwoOutcomes = actions.Any(action => action is FixBattleEventBranchActionSO or EncounterFakeMerchantActionSO);
                foreach (bool isWon in hasTwoOutcomes ? [true, false] : new[] { true })
                    Assert.Equal(Walk(key, path, isWon, restarts: false), Walk(key, path, isWon, restarts: true));
            }
        }
    }

    static IEnumerable<(int[] Path, SpecialEventBranchActionSO[] Actions)> Ends(SpecialEventDataSO meeting) => meeting.DialogueLines.Choices.Count == 0
        ? [([], [.. meeting.DefaultActions])]
        : meeting.DialogueLines.AllBranches.Where(branch => branch.NextDialogue.Choices.Count == 0)
            .Select(branch => (branch.BranchID, branch.Actions.Concat(branch.NextDialogue.finishAction).ToArray()));

    /// <summary>Everything that a story can change, as stored in the save.</summary>
    static string Belongings() => Newtonsoft.Json.JsonConvert.SerializeObject(new object?[]
    {
        DataAPIController.GetData<Dictionary<string, int>>(DataPath.IN_RUN_CURRENCY_DATA),
        DataAdventureAPI.Deck().Select(card => card.id.x),
        DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM),
        DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.USABLE_CONSUMABLE_ITEMS),
        DataAPIController.GetData<PlayerWorldItemCollection>(DataPath.WORLD_ITEM_COLLECTION),
        DataAPIController.GetData<List<WorldQuestData>>(DataPath.WORLD_QUESTS),
        DataAPIController.GetData<WorldNPCInformationData>(DataPath.WORLD_NPC_INFOMATION),
        (FakeMerchantEvent.Record.coinSpent, FakeMerchantEvent.Record.passTime),
        StoryPlay.Record.currentPool,
        StoryPlay.Record.activatingEvent,
    });

    /// <param name="isWon">Whether battles are won and a card of the fake merchant is bought.</param>
    /// <returns>The hero's possessions after the meeting.</returns>
    string Walk(string key, int[] path, bool isWon, bool restarts)
    {
        Begin(key);
        _player.Shopping = shop =>
        {
            if (isWon) Assert.True(shop.Buy(shop.Offer.lsCard[0]));
            shop.Leave();
        };
        bool isBattleTried = false;
        for (int steps = 0; !_isLost && Running?.Key == key; steps++)
        {
            Assert.True(steps < 300, $"{key} doesn't end on {string.Join('.', path)}.");
            bool isFighting = _talk.Line is null;
            if (restarts && (isFighting ? !isBattleTried : _tried.Add(_talk.Line!))) _player.CrashAndReturn();
            else if (!isFighting) _talk.GoOn(path, Running);
            else EndBattle(isWon, restarts);
            isBattleTried |= isFighting;
            _player.Run(isFighting ? 3 : 0);
            _isLost = _player.AnyMode.IsOver;
            _player.WaitForPlayer();
        }
        if (_isLost)
        {
            Assert.False(isWon || DataAPIController.IsUsingTemporaryData);
            Assert.Null(DataAPIController.GetData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA));
            return $"{key} lost";
        }
        Assert.Equal(Running is not null, DataAPIController.IsUsingTemporaryData);
        if (restarts) _player.CrashAndReturn();
        string outcome = $"{key} {string.Join('.', path)} {Belongings()}";
        _player.Leave();
        return outcome;
    }

    /// <param name="restarts">Whether the game is closed between the victory and its rewards.</param>
    void EndBattle(bool isWon, bool restarts)
    {
        var (battle, meeting) = (CombatController.instance, Running);
        battle.ForcePhaseEnded(isWon ? battle.playerUnit : battle.enemyUnit);
        if (!isWon || !restarts) return;
        // A battle without rewards finishes within the same frame.
        for (int frames = 0; Running == meeting && DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE) != PhaseType.GameOver; frames++)
        {
            Assert.True(frames < 300, "The victory was never saved.");
            _player.Run(Pace / 2);
        }
        _player.CrashAndReturn();
    }

    void Begin(string key)
    {
        _isLost = false;
        Chance.Seed(1);
        _road.Prepare = () =>
        {
            StoryPlay.PutFirst(key);
            DataAPIController.SetData(200, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin);
            DataAPIController.SetData(100, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold);
            DataAPIController.SetData(new FakeMerchantEventData { coinSpent = 48, cardBought = [new(1009, 0)] }, DataPath.FAKE_MERCHANT_DATA);
            DataAdventureAPI.AddConsumableItem(PlayerConsumableItem.AttachmentGem(1, 2), DataPath.ATTACHMENT_GEM);
        };
        _player.Begin(map: 1, hero: 17);
        if (_road.IsAsked) _player.Step();
    }

    /// <summary>Waits at every line, and can give an answer that is not offered.</summary>
    sealed class Speaker : UnseenDialogueUI
    {
        public LocalText? Line { get; private set; }

        public override void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided)
        {
            Line = line;
            DialogueEventBroadcaster.OnFinishedShowLine();
        }

        public override void ShowChoice(IDialogueProvider? provider) { }

        public override void ForceCloseUIDialogue()
        {
            Line = null;
            base.ForceCloseUIDialogue();
        }

        public void GoOn(int[] path, SpecialEventDataSO meeting)
        {
            var (line, dialogue) = (Line, meeting.DialogueLines);
            IDialogueChoice answer = FixDialogueLoader.instance.DefaultDialogueChoiceForNarrator;
            foreach (int index in path)
            {
                if (dialogue.DialogueLines[^1].dialogueLines[^1] == line) answer = dialogue.Choices[index];
                dialogue = dialogue.Choices[index].NextDialogue;
            }
            Line = null;
            if (DialogueEventBroadcaster.AdvanceDialogue is { } advance) advance();
            else DialogueEventBroadcaster.makeDialogueChoiceEvent!(answer, default);
        }
    }
}
