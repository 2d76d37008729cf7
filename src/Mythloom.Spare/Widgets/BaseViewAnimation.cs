namespace Mythloom.Spare;

/// <summary>A base class for the opening and closing animations of views. As with popups, the stack itself never calls it.</summary>
public class BaseViewAnimation : BaseDialogAnimation;
