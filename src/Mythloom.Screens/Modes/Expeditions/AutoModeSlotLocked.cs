using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>A locked slot. It shows the difficulty that unlocks it, and a click opens that difficulty.</summary>
public sealed class AutoModeSlotLocked : Button
{
    readonly Label txtDes = new(Theme.Type.Body)
    {
        Fill = true, SizeOffset = new(-170, -Space.Wide), Place = new(50, 0), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 24),
    };
    int stage;

    public AutoModeSlotLocked(Vector2 size)
    {
        Size = size;
        ClickSound = "press";
        HoverSound = "hover";
        Add(new Surface(static size => new LightBoxFace(size, new TrailFace(size, 0), Metals.Iron, IsLocked: true)), txtDes);
        Add(new Seal(32, SealKind.Locked) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(72, 0) });
    }

    /// <param name="slot">Number of the slot among those unlocked by endless progress, counted from 1. The first difficulty unlocks the first two.</param>
    public void InitializeFreeSlot(int slot)
    {
        int diff = slot - AutoModeData.MIN_SLOT + 1;
        txtDes.Text = Texts.General("auto_mode_slot_locked", Tinted.Text(Gates.NameOf(AutoModeDataAPI.DifficultyOf(diff)), Colour.Lamp));
        stage = EndlessEntry.FirstStageOf(diff - 1);
    }

    protected override void OnClicked()
    {
        if (!DataAPIController.IsHasData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA)) GotoViewUltility.TryGotoEndlessDiff(stage);
        else ViewController.instance.OnSwitchView(ViewIndex.HomeView, static () => Gates.Modes.TryEnter());
    }
}
