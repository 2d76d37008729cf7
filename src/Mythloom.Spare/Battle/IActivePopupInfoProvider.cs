using System.Numerics;

namespace Mythloom.Spare;

/// <summary>The skill that a <see cref="ConfirmActiveSkillPopup"/> describes.</summary>
public interface IActivePopupInfoProvider
{
    /// <summary>If false, the popup has no button.</summary>
    bool IsUsable { get; }

    /// <summary>The popup is placed to the right of this point, in pixels.</summary>
    Vector2 Position { get; }

    /// <summary>Number of taps since the popup opened; reset to 0 when it closes.</summary>
    int clickCounter { get; set; }

    void OnActive();
}
