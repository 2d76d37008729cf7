using System.Numerics;

namespace Mythloom.Screens.Battle;

/// <summary>What a <see cref="ConfirmActiveSkillPopup"/> describes.</summary>
public interface IActivePopupInfoProvider
{
    /// <summary>Otherwise the popup has no button.</summary>
    bool IsUsable { get; }

    /// <summary>The popup stands to the right of this point, in pixels.</summary>
    Vector2 Position { get; }

    /// <summary>Taps since the popup opened; closing it sets 0.</summary>
    int clickCounter { get; set; }

    void OnActive();
}
