namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Gives out a console's trophies. There is no console version yet.</summary>
public sealed class PS4TrophyManager : Component;
