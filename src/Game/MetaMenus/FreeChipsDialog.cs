namespace Faceoff.GameCore.MetaMenus;

/// <summary>Tells a player who can't pay for any seat how to get back to the tables.</summary>
public sealed class FreeChipsDialog : Dialog;
