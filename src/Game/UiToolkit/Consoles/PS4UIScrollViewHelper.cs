namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Scrolls with a console's pad. There is no console version yet.</summary>
public sealed class PS4UIScrollViewHelper;
