using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>Energy, feathers and the remaining time of free energy, for both views that lead to an endless run.</summary>
sealed class EndlessPurses : Node
{
    const MaterialIconKind Sign = MaterialIconKind.TimerSand;

    readonly Action _freeStaminaChanged;
    readonly Counter _energy = new() { Name = "Energy", More = static () => Gates.Energy.TryEnter() };
    readonly OfferMedal _freeHours;
    readonly NewsMark _dot = new(isReward: false);
    readonly OfferBoard _board = new("free_stamina", Sign, Colour.Deed);
    IDisposable[] _listening = [];

    /// <param name="freeStaminaChanged">Called when the time of free energy begins or ends.</param>
    public EndlessPurses(Action freeStaminaChanged)
    {
        (Fill, _freeStaminaChanged) = (true, freeStaminaChanged);
        _freeHours = new("free_stamina", Sign, Colour.Deed, 30, OnShowFreeStaminaInfo, _dot);
        (_freeHours.Words.Anchor, _freeHours.Words.Pivot) = (Anchor.Left, Anchor.Right);
        Add(new Row { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-Space.Huge, -40), Align = Anchor.Centre, Spacing = Space.Wide }.With(
            _freeHours, _energy, new CurrencyUIHeader(CurrencyType.PhoenixFeather) { More = static () => Gates.Feathers.TryEnter() }));
        Add(_board);
    }

    /// <summary>The hourglass, which starts the time of free energy.</summary>
    public Node FreeHours => _freeHours;

    static TimedOffer Offer => TimedOffer.FreeStamina;

    protected override void OnEnabled()
    {
        if (DataAPIController.IsModelNull) return;
        _energy.ShowKind(Item.Currency(CurrencyType.Energy, 0));
        OnUpdateStamina(DataStaminaAPI.WithdrawStamina());
        SetupFreeStaminaUI();
        DataStaminaAPI.OnAutoClaim += OnUpdateStamina;
        QuestnAchievementController.OnResetDataDailyEvent += SetupFreeStaminaUI;
        _listening =
        [
            DataTrigger.RegisterValueChange($"{DataPath.DIC_CURRENCY_DATA}/{StringUtility.ToKey(CurrencyType.Energy)}", now => OnUpdateStamina((int)now!)),
            DataTrigger.RegisterValueChange(Offer.RunningPath, _ =>
            {
                SetupFreeStaminaUI();
                _freeStaminaChanged();
            }),
        ];
    }

    protected override void OnDisabled()
    {
        DataStaminaAPI.OnAutoClaim -= OnUpdateStamina;
        QuestnAchievementController.OnResetDataDailyEvent -= SetupFreeStaminaUI;
        foreach (var handle in _listening) handle.Dispose();
    }

    void OnUpdateStamina(int value) => _energy.Text = CurrencyUIHeader.EnergyText(value);

    void SetupFreeStaminaUI()
    {
        _freeHours.Show(Offer);
        _dot.On = DataInventoryAPI.IsShowFreeStaminaNoti();
    }

    void OnShowFreeStaminaInfo() => _board.Show(
        Texts.General("active_free_stamina_content", Offer.Hours, Offer.LeftToday, Offer.PerDay), Offer, static () => Sounds.Play("unlock"));
}
