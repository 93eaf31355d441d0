namespace Faceoff.GameCore.Shell;

/// <summary>The main menu and everything that opens from it.</summary>
public sealed partial class MenuManager : HxInstanceMB<MenuManager>
{
    private static BlockingThrobbler? busyOverlay;

    /// <summary>Whether the splash screen is still up.</summary>
    public static bool isSplashScreen { get; set; }

    /// <summary>Whether the player is in the menus and not at a table.</summary>
    public static bool IsInMainMenu { get; private set; }

    /// <summary>The player has been given something for new levels that the main menu has still to show.</summary>
    public static bool HasBeenAwardedLevelUpRewards { get; set; }

    /// <summary>Invites the player to connect the social network; none where there is no such network.</summary>
    public Dialog? enticeToFacebookDialog { get; set; }

    /// <summary>The one overlay for everything that the player has to wait for.</summary>
    public static BlockingThrobbler throbbler => busyOverlay is { IsAlive: true } ? busyOverlay : busyOverlay = new BlockingThrobbler();
}
