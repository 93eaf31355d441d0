/*
 * Pairs each message of the busy overlay with a name, one page per pair, and runs the page's
 * action on the overlay that MenuManager shares. The exhibit made without arguments only supplies
 * the pages: its own action does nothing, and it is not among them.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the busy overlay with each of its messages.</summary>
public sealed class BusyOverlays(string name, Action<BlockingThrobbler> wait) : ShellExhibit
{
    public BusyOverlays()
        : this("", static _ => { })
    {
    }

    public override string Name => "Busy" + name;

    public override float BestMoment => 1.4f;

    protected override IEnumerable<Exhibit> Pages =>
    [
        new BusyOverlays("Loading", static overlay =>
        {
            overlay.Loading();
            // Loading comes first, as the percentage is added to its label.
            overlay.AddToLabelText("", " 45%");
        }),
        new BusyOverlays("Connecting", static overlay =>
        {
            overlay.Connect();
            overlay.JoinRoomLableUpdate(tableNumber: 1, "throbbler.msg.lateJoiner", 3, 5, secondsToStart: 0);
            // Three players for five seats, to agree with the 3 and 5 in the call above.
            overlay.ShowPlayers([("Jo", 1000), ("Wandering Bill", 25_000), ("Ann", 1500)], seats: 5);
        }),
        new BusyOverlays("Backend", static overlay => overlay.ConnectToBackend()),
        new BusyOverlays("WaitingForInternet", static overlay => overlay.WaitingForInternet()),
        new BusyOverlays("UntrustedService", static overlay => overlay.DistrustService()),
        new BusyOverlays("InitiatePurchase", static overlay => overlay.InitiatePurchase()),
        new BusyOverlays("ValidatingPurchase", static overlay => overlay.ValidatePurchase()),
    ];

    protected override void Show(UiRoot root)
    {
        // The overlay is shared between pages, so it must move to this page's root before the
        // action runs.
        MenuManager.throbbler.SwitchRoot(root.Object);
        wait(MenuManager.throbbler);
    }
}
