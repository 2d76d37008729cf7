using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The board on which the player picks who waits for him at home. Anybody can be looked at; only heroes that he has can stay.</summary>
sealed class SelectBackroundContainer : Node
{
    const int ElementPerRow = 4;

    const float Side = 124, Step = 137, Margin = 76, Foot = 170, Outside = 80;

    readonly Panel _panel;
    readonly Node _grid = new() { Anchor = Anchor.Top, Place = new(0, -Margin) };
    readonly Label _name = new(Theme.Type.Heading) { Anchor = Anchor.Bottom, Place = new(0, Foot - 40), Wraps = false };
    readonly TextButton rectConfirmBtn;
    readonly DarkButton rectLockedBtn;
    readonly Dictionary<int, Cell> _cells = [];
    readonly Action<int> _preview;

    /// <param name="preview">Puts a hero on the stage.</param>
    public SelectBackroundContainer(Action<int> preview, Action confirm, Action back)
    {
        (Fill, On, _preview) = (true, false, preview);
        Add(_panel = new Panel("", back) { Anchor = Anchor.Right, Place = new(-100, 80) });
        _panel.Add(_grid, _name);
        _panel.Add(rectConfirmBtn = new("", isCall: true) { Anchor = Anchor.Bottom, Place = new(0, 36), Size = new(300, 80), Clicked = confirm });
        _panel.Add(rectLockedBtn = new("", MaterialIconKind.Lock, () => Texts.General("required_unlock_character", _name.Text))
        {
            Anchor = Anchor.Bottom, Place = new(0, 36), Size = new(300, 80),
        });
    }

    /// <summary>Who is looked at.</summary>
    public int idCharacter { get; private set; }

    public void OnShowView(int hero)
    {
        (_panel.Title, rectConfirmBtn.Caption.Text, rectLockedBtn.Caption.Text) =
            (Texts.General("change_hero_title"), Texts.General("confirm"), Texts.General("lock"));
        ShowHeroes();
        Select(hero);
        (On, Blocks, Alpha, Place) = (true, true, 0, new(Outside, 0));
        Move(1, 0);
    }

    public void OnHideView(Action callback)
    {
        Blocks = false;
        Move(0, Outside).OnCompleted(() =>
        {
            On = false;
            callback();
        });
    }

    protected override void OnDisabled() => Tweens.Kill(this);

    void ShowHeroes()
    {
        _grid.DestroyChildren();
        _cells.Clear();
        var heroes = HeroCollection.datas.OrderByDescending(hero => hero.isUnlocked).ThenByDescending(hero => hero.record.tier).ThenBy(hero => hero.record.id);
        foreach (var (i, hero) in heroes.Index())
        {
            int id = hero.record.id;
            var cell = _cells[id] = _grid.Add(new Cell(Side)
            {
                Name = $"Hero {id}", Anchor = Anchor.TopLeft, Place = new Vector2(i % ElementPerRow, -(i / ElementPerRow)) * Step,
                ClickSound = "press", Clicked = () => Select(id),
            });
            cell.Show(ResourceLoader.instance.GetIconCharacter(id), (int)Item.GetItemRarity(ItemType.Hero, id));
            if (!hero.isUnlocked) cell.Add(new Seal(20, SealKind.Locked) { Place = new(Side * .4f) });
        }
        _grid.Size = new Vector2(ElementPerRow, (_cells.Count + ElementPerRow - 1) / ElementPerRow) * Step - new Vector2(Step - Side);
        _panel.Size = _grid.Size + new Vector2(2 * Space.Huge, Margin + Foot + Space.Huge);
    }

    void Select(int hero)
    {
        idCharacter = hero;
        foreach (var (id, cell) in _cells) cell.IsLit = id == hero;
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(hero);
        rectConfirmBtn.On = DataInventoryAPI.IsUnlockedCharacter(hero);
        rectLockedBtn.On = !rectConfirmBtn.On;
        _preview(hero);
    }

    Tween Move(float alpha, float aside)
    {
        Tweens.Kill(this);
        this.TweenPlaceX(aside, Timing.Panel.Seconds).Ease(Timing.Panel.Ease).OnRealTime();
        return this.TweenAlpha(alpha, Timing.Panel.Seconds).OnRealTime();
    }
}
