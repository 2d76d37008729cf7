using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>The filter for class, type, rarity and gem. Changes take effect when the player applies them.</summary>
sealed class FilterController : InnerPopup
{
    const int Columns = 6;
    const float Edges = 230;

    readonly Section _classes, _types, _rarities, _gems;
    readonly NewsMark _mark = new(isReward: false) { Anchor = Anchor.TopRight, Place = new(8, 8), On = false };

    /// <param name="classes">Returns the available classes, called each time the panel opens.</param>
    public FilterController(Func<IEnumerable<int>> classes, bool hasGems) : base(new(1400, 860), "filter_cards")
    {
        var column = Panel.Add(new Column { Anchor = Anchor.Top, Place = new(0, -76), Spacing = Space.Large, Align = Anchor.TopLeft });
        column.Add(_classes = new("classes", Group.Classes), _types = new("card_type", Group.Types), _rarities = new("card_rarity", Group.Rarities));
        column.Add(_gems = new("card_gem", Group.Gems) { On = hasGems });
        column.SizeChanged += () => Panel.Height = column.Height + Edges;
        AddButtons(new TextButton(Texts.General("show_all_cards")) { Name = "ResetFilter", Clicked = OnClickReset },
            new TextButton(Texts.General("apply_btn"), isCall: true) { Name = "ApplyFilter", Clicked = OnClickApply });
        Opener = new TextButton(Texts.General("filter_cards"), icon: MaterialIconKind.Filter) { Name = "Filter", Size = new(190, 58) }.With(_mark);
        Opener.Clicked = () => OnShow(classes());
    }

    /// <summary>Raised when the applied filter has changed.</summary>
    public event Action? Changed;

    public static IEnumerable<int> AllClasses =>
        ConfigController.ConfigInitCardDeck.Records.Where(static record => record.Level == 1).Select(static record => record.id).Order();

    public FilterGroup Group { get; } = new();

    /// <summary>The button that opens the panel, to be placed by the owner. It is lit while a filter is applied.</summary>
    public TextButton Opener { get; }

    public bool HasApplyFilters => Group.HasApplyFilters;

    /// <summary>Removes all filters without raising <see cref="Changed"/>.</summary>
    public void Clear()
    {
        Group.Clear();
        Finish();
    }

    public override void Hide()
    {
        if (!Group.IsDirty) OnCancel();
        else Message.Show(new("notice", "remind_apply_filter", new ButtonData("no", ButtonType.Tier1, OnCancel),
            new ButtonData("yes", ButtonType.CTA, OnClickApply), OnCancel));
    }

    void OnShow(IEnumerable<int> classes)
    {
        var pictures = ResourceLoader.instance;
        _classes.Show(classes, id => AllClasses.Contains(id)
            ? (ClassBooks.Record(id).Name, pictures.GetNewIconClass(id))
            : (Texts.General($"card_group_{id}"), null));
        _types.Show([(int)CardType.Attack, (int)CardType.Support, (int)CardType.Defense],
            static id => (Texts.Keyword($"ct_{(CardType)id}_key".ToLowerInvariant()), null));
        _rarities.Show(Enumerable.Range((int)CardRarity.Common, (int)CardRarity.Legendary),
            static id => (Tinted.Text(Texts.General($"{(CardRarity)id}".ToLowerInvariant()), Metal.Of((CardRarity)id)[0]), null));
        _gems.Show([0, .. ConfigController.ConfigCardModifierGem.Records.Select(static gem => gem.id)],
            id => id == 0 ? (Texts.General("empty_gem"), null) : (Texts.Adventure($"gem_{id:00}_name"), pictures.GetAttachmentGemSprite(id)));
        Open();
    }

    void OnClickApply()
    {
        bool isChanged = Group.IsDirty;
        Group.Apply();
        Finish();
        if (isChanged) Changed?.Invoke();
    }

    void OnClickReset()
    {
        bool isChanged = HasApplyFilters;
        Clear();
        if (isChanged) Changed?.Invoke();
    }

    void OnCancel()
    {
        Group.Cancel();
        Finish();
    }

    void Finish()
    {
        (_mark.On, Opener.Dye) = (HasApplyFilters, HasApplyFilters ? Colour.Deed : Colour.Button);
        Close();
    }

    sealed class Section : Column
    {
        readonly Grid _grid = new(FilterToggle.UsualSize) { Columns = FilterController.Columns, Spacing = new(Space.Medium) };
        readonly List<FilterToggle> _toggles = [];
        readonly FilterContainer _filter;
        readonly string _title;

        public Section(string title, FilterContainer filter)
        {
            _title = title;
            _filter = filter;
            Spacing = Space.Small;
            Align = Anchor.TopLeft;
            Add(new Label(Theme.Type.Label, Texts.General(title)) { Wraps = false }, _grid);
        }

        public void Show(IEnumerable<int> offered, Func<int, (string Caption, Artwork? Picture)> look)
        {
            int[] values = [.. offered];
            foreach (var (i, toggle) in _toggles.Use(values.Length, () => _grid.Add(new FilterToggle())))
            {
                var (caption, picture) = look(values[i]);
                toggle.Init(caption, picture);
                toggle.SetSilently(_filter.IsTicked(values[i]));
                (toggle.Name, toggle.Changed) = ($"{_title} {values[i]}", isOn => _filter.Tick(values[i], isOn));
            }
        }
    }
}
