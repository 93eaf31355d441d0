/*
 * Turns table notifications into changes of one seat: where its hero looks, the move shown under
 * it, its shots, icon and level, and what is cleared when the table goes. Listeners pairs each
 * notification type with its handler. Several handlers receive news of other seats too, so they
 * first compare the local seat index in the notification's data with their own, or act only for
 * seat 0, the local player. Moves end in ShowLastAction, which turns a short key into translated
 * text.
 */
using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <content>The notifications to which the seat reacts.</content>
public sealed partial class TableAvatar
{
    /// <summary>
    /// Built on the first read, because an initializer could not refer to the instance's own
    /// handlers; later reads return the same array with the same delegates.
    /// </summary>
    private (NotificationType Type, NotificationCenter.OnNotificationDelegate Handler)[] Listeners => field ??=
    [
        (NotificationType.APlayerTurnStarted, OnAPlayerTurnStarted),
        (NotificationType.BettingRoundOver, OnBettingRoundOver),
        (NotificationType.PlayerFolded, OnPlayerFolded),
        (NotificationType.PlayerChecked, OnPlayerChecked),
        (NotificationType.PlayerCalled, OnPlayerCalled),
        (NotificationType.PlayerBet, OnPlayerBet),
        (NotificationType.PlayerRaised, OnPlayerRaised),
        (NotificationType.PlayerAllIn, OnPlayerAllIn),
        (NotificationType.ShotsUpdated, OnShotsUpdated),
        (NotificationType.IconChanged, OnIconChanged),
        (NotificationType.LevelChanged, OnLevelChanged),
        (NotificationType.ReceivedGameStateFromNetwork, OnReceivedGameState),
        (NotificationType.KillTable, OnKillTable),
    ];

    /// <summary>Lets the hero look at the seat on turn. The hero on turn looks at the player in front of the screen.</summary>
    private void OnAPlayerTurnStarted(Notification note)
    {
        if (currentBust is null) return;
        var actor = GameController.Instance.CurrentPlayerAvatar;
        LookAt(actor == this ? currentBust.NeutralWorldPos : actor.hero.Object.Position);
    }

    /// <summary>Lets the hero look at the community cards between two betting rounds.</summary>
    private void OnBettingRoundOver(Notification note) => LookAt(GameController.Instance.dealer.communityCardsGrid.Object.Position);

    private void LookAt(Vector3 place)
    {
        // A bust that is missing or not in its own ring is left alone, so a hero shown elsewhere
        // doesn't turn.
        if (currentBust is { isInOwnRing: true } bust) bust.LookAtPos(place, 1f, AlignBust.FastEyes, null);
    }

    private void OnPlayerFolded(Notification note)
    {
        if (!IsThisSeat(note)) return;
        SetEnabled(false);
        ShowLastAction("fold");
    }

    private void OnPlayerChecked(Notification note) => ShowAction(note, "check");

    private void OnPlayerCalled(Notification note) => ShowAction(note, "call");

    private void OnPlayerBet(Notification note) => ShowAction(note, "bet");

    private void OnPlayerRaised(Notification note) => ShowAction(note, "raise");

    private void OnPlayerAllIn(Notification note) => ShowAction(note, "allIn");

    private void OnShotsUpdated(Notification note)
    {
        // The seat updates its shots before it posts UpdateCards, so whoever hears that finds them
        // up to date.
        if (!IsThisSeat(note) || GameController.Instance.pokerTable is null) return;
        UpdateShots();
        NotificationCenter.Post(NotificationType.UpdateCards);
    }

    private void OnIconChanged(Notification note)
    {
        // Without this test each seat that hears the note would take the icon and send it again.
        // The data must be a boxed int; null or another type throws.
        if (localSeatIndex != 0) return;
        ChangeIcon((int)note.data!);
        MultiplayerManager.Instance.SendIconChanged((int)note.data!);
    }

    private void OnLevelChanged(Notification note)
    {
        if (localSeatIndex != 0 || GameController.Instance.pokerTable is null) return;
        MultiplayerManager.Instance.SendLevelChanged(PlayerData.LevelGet());
        UpdateLevel();
    }

    private void OnReceivedGameState(Notification note)
    {
        // The hand decides first, then a fold is applied on top. The timer is only cancelled here,
        // for a seat not on turn.
        SetEnabled(Player.IsInHand);
        if (Player.IsFolded) Folded();
        if (GameController.Instance.CurrentPlayer != Player) CancelTimer();
        // After a reconnect, hide the seats of players who are out of the tournament.
        if (PlayerData.connectionData.isQuickJoiner && Player.isBusted && localSeatIndex != 0) Object.IsActive = false;
    }

    private void OnKillTable(Notification note)
    {
        tableCustomDeck.GetFan().Reset(showAnimation: false);
        holeCardsFan.Reset(showAnimation: false);
        deployedSecretCards.Reset(showAnimation: false);
        connection.Forget();
        Reset();
    }

    /// <summary>
    /// Data that is null or not an int matches no seat, rather than throwing.
    /// </summary>
    private bool IsThisSeat(Notification note) => note.data is int seat && seat == localSeatIndex;

    private void ShowAction(Notification note, string action)
    {
        if (IsThisSeat(note)) ShowLastAction(action);
    }

    /// <summary>Shows a move, such as "fold", under the seat's hero; nothing for an empty string.</summary>
    public void ShowLastAction(string action)
    {
        lastPokerActionLabel.Text = action.Length == 0 ? "" : World.Localisation.Get("pokerActions." + action);
        // Switches the label's parent, so that whatever else hangs there goes with the text.
        lastPokerActionLabel.Object.Parent!.IsActive = action.Length > 0;
    }
}
