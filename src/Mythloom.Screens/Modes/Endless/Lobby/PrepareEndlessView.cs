using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.Endless;

/// <param name="Difficulty">Counted from 0.</param>
public sealed record PrepareEndlessParam(int Difficulty) : ViewParam<PrepareEndlessParam>(ViewIndex.PrepareEndlessView);

/// <summary>The hero panel for an endless run. It checks the deck, pays the entry and starts the run.</summary>
public sealed class PrepareEndlessView : BasePrepareGamemodeView, IViewWith<PrepareEndlessParam>
{
    readonly ViewHeader _header;
    readonly EndlessHeroOffers _offers;
    readonly PressShield _shield = new() { On = false };
    bool _isStarting, _isInfoDirty;

    public PrepareEndlessView() : base(GameMode.Endless)
    {
        Add(selectHeroUIContainer = new(this));
        openAudio = selectHeroUIContainer.openAudio;
        selectHeroUIContainer.AddBesideHero(_offers = new(this));
        selectHeroUIContainer.OnSelectHero += id =>
        {
            NewData.idCharacter = id;
            _offers.Refresh();
        };
        Add(_header = new ViewHeader(OnBack), new EndlessPurses(OnFreeStaminaChanged), _offers.Overlays, _shield);
    }

    public SelectHeroCampaignContainer selectHeroUIContainer { get; }

    public EndlessRunStart NewData { get; private set; } = new() { startStage = 1 };

    /// <summary>Free energy that ends while the view is open still applies to this start.</summary>
    public bool IsFreeStamina { get; private set; }

    /// <summary>Counted from 0.</summary>
    public int Difficulty => EndlessEntry.DifficultyAt(NewData.startStage);

    public override int StartStage => NewData.startStage;

    public override bool IsInfoDirty => _isInfoDirty;

    public override Item EntryCost => EndlessEntry.CostOf(Difficulty, IsFreeStamina);

    public override string SceneryName => Record.bgName;

    ConfigEndlessDifficultyLevelRecord Record => EndlessEntry.Difficulties[Difficulty];

    public override int GetCurrentRecommendedLevel(CharacterTier tier) => Record.recommendedEnhance.GetSafe((int)tier - 1, 0);

    /// <summary>Steps that fill the hero panel while the view is still hidden, so that it opens quickly.</summary>
    public Action[] StepsAhead(int difficulty) => [() => OnSetup(new PrepareEndlessParam(difficulty)), .. selectHeroUIContainer.StepsAhead()];

    public void OnSetup(PrepareEndlessParam param) => NewData = new() { startStage = EndlessEntry.FirstStageOf(param.Difficulty) };

    /// <summary>Keeps what was chosen before.</summary>
    public override void OnSetup() { }

    public override void OnReturn(HeroReturn param) => (NewData.idCharacter, _isInfoDirty) = (param.Hero, param.IsChanged);

    public override void OnShowView(Action? callBack)
    {
        IsShowCustomDeckButton = FeatureUnlockAPI.IS_UNLOCK_DUNGEON;
        IsFreeStamina = TimedOffer.FreeStamina.IsRunning;
        _isStarting = false;
        _header.Title = Gates.NameOf(Record);
        if (NewData.idCharacter < 1) selectHeroUIContainer.OnShowView();
        else selectHeroUIContainer.OnShowViewWithID(NewData.idCharacter);
        _shield.On = false;
        callBack?.Invoke();
    }

    public override void OnBack()
    {
        if (!_isStarting) ViewController.instance.OnSwitchView(new ChooseEndlessDifficultyParam(NewData.startStage));
    }

    public override void OnSelectStorage(List<Item> items) => NewData.starterPack = [.. items];

    public override void OnSelectCharacter(int id)
    {
        NewData.idCharacter = id;
        if (!IsShowCustomDeckButton || RunDeckCheck.Passes(id, null, selectHeroUIContainer.RefreshHeroInfo, isEndless: true)) OnStartAdventure();
    }

    /// <summary>Keeps the hero visible until the loading screen covers him.</summary>
    public override void OnStartAdventure()
    {
        if (_isStarting) return;
        switch (EndlessEntry.TryCreateRun(NewData, IsFreeStamina))
        {
            case EndlessEntryResult.Started:
                (_isStarting, NewData) = (true, new() { startStage = NewData.startStage });
                _shield.Raise();
                GameManager.StartEndlessMode();
                break;
            case EndlessEntryResult.NotEnoughEnergy: Gates.Energy.TryEnter(); break;
            case EndlessEntryResult.StoredRun: Gates.Endless.TryEnter(); break;
            case EndlessEntryResult.Overweight: selectHeroUIContainer.OnSelectStorage(); break;
            case EndlessEntryResult.Locked: OnBack(); break;
        }
    }

    public void OnShowEnhanceEffect() => selectHeroUIContainer.OnShowEnhanceEffect();

    protected override void OnDisabled() => _isInfoDirty = false;

    void OnFreeStaminaChanged()
    {
        IsFreeStamina |= TimedOffer.FreeStamina.IsRunning;
        selectHeroUIContainer.ResetFreeStaminaState();
    }
}
