using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>An offered hero with his passives below.</summary>
public sealed class SkillSelectionContainer : Node
{
    const float FloorY = 62, Tallest = 290, Widest = 380, Sunk = 25, FirstPassiveY = -125, PassiveStep = 208;

    readonly Node _body = new() { Size = Vector2.Zero };
    readonly Figure skeletonGraphic = new() { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = new(0, FloorY), Blocks = false };
    readonly TitleRibbon _name = new("", 30) { Place = new(0, 24) };
    readonly List<SkillSelectionElement> skillElements = [];
    readonly TextButton selectBtn = new("") { Size = new(300, 76), Place = new(0, -484), Dye = Colour.Deed };
    readonly SelectGodPassiveView parent;

    public SkillSelectionContainer(SelectGodPassiveView view)
    {
        (Size, parent) = (Vector2.Zero, view);
        Add(_body).Add(new Surface(static size => new SoulLantern(size)) { Anchor = Anchor.Centre, Size = new(400, 340), Place = new(0, 210) });
        _body.Add(skeletonGraphic, _name, selectBtn);
        selectBtn.Clicked = () => parent.OnSelectForm(idCharacter);
    }

    public int idCharacter { get; private set; }

    /// <param name="level">The hero's stored level; negative if levels do not matter.</param>
    public void Setup(int hero, int level, bool isSelectingForm)
    {
        idCharacter = hero;
        selectBtn.On = isSelectingForm;
        selectBtn.Name = $"Form {hero}";
        selectBtn.Caption.Text = Texts.General("take_form");
        _name.Text = Texts.Compose($"{Texts.Character($"character_name_{hero:00}")}{(level < 0 ? "" : $" (+{level - 1})")}");
        if (skeletonGraphic.SetupGraphic(hero))
        {
            var (_, corner) = skeletonGraphic.Drawn;
            float scale = Math.Min(Tallest / corner.Y, Widest / 2 / corner.X);
            skeletonGraphic.Scale = new(scale);
            skeletonGraphic.Puppet!.PrepareIdle(scale);
        }
        var passives = GodPassives.OfferedBy(hero);
        foreach (var (i, element) in skillElements.Use(passives.Count, () => _body.Add(new SkillSelectionElement())))
        {
            element.Init(passives[i].id, GodPassives.StatusOf(passives[i], level), passives[i].unlockLevel);
            (element.Name, element.Place) = ($"Blessing {passives[i].id}", new(0, FirstPassiveY - i * PassiveStep));
            element.Clicked = () => parent.OnSelect(hero, element);
        }
    }

    public void OnShow(double delay)
    {
        Tweens.Kill(_body);
        (_body.Place, _body.Alpha) = (new(0, -Sunk), 0);
        _body.TweenAlpha(1, Timing.Panel.Seconds).Delay(delay);
        _body.TweenPlaceY(0, Timing.Panel.Seconds).Ease(Timing.Panel.Ease).Delay(delay);
    }
}
