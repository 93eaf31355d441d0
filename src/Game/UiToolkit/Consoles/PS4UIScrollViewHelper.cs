namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Scrolls with a console's pad. Empty until there is a console version.</summary>
public sealed class PS4UIScrollViewHelper;
