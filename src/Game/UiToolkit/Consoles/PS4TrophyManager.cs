namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Gives out a console's trophies. Empty until there is a console version.</summary>
public sealed class PS4TrophyManager : Component;
