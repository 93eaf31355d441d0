using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Reconnect: leads back to a table after the connection has broken. A tournament keeps the player's place and chips; at a cash table the player gets another
/// seat, if possible in the same room.
/// </summary>
internal static class WayBack
{
    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Notes the table and buy-in to return to after a lost connection, before the table is removed.</summary>
    /// <returns>The table; null if the player can't return to it.</returns>
    public static TableData? NoteLostTable()
    {
        var game = GameController.Instance;
        var table = game.Table.tableData;
        if (table.type == TableType.SitAndGo) return KeptPlace.At(table)?.Table;
        var chips = game.LocalPlayer.ChipStack;
        game.localPlayerInitialStack = Math.Clamp(chips, table.MinBuyIn, table.MaxBuyIn);
        return (long)chips + (PlayerData.currency.chips?.serverCachedVal ?? 0) < table.MinBuyIn ? null : table;
    }

    /// <param name="table">The table to which the player is offered to return; null if he or she can't.</param>
    public static void TellThatTableIsLost(TableData? table)
    {
        var reason = Room.Client is { IsSeatedElsewhere: true } ? "roomServerError.seatedElsewhere" : "roomServerError.tableLost";
        if (table is null)
        {
            ModalDialogInfo.Tell(reason + ".title", reason + ".text");
            return;
        }

        // The dialog below is outdated when the player looks for another room. Remember the current value of `Room.Stay`, which each search replaces.
        var lostStay = Room.Stay;
        var place = KeptPlace.At(table);
        var (text, shownSeconds) = (reason + ".text", -1);
        _ = new ModalDialogInfo(
            reason + ".title", Text(), "roomServerError.tableLost.back", "roomServerError.tableLost.stay", onOk: () => GoBackTo(table, KeptPlace.At(table)),
            showClosebutton: false, textNow: Text,
            isOutdated: () => (!MultiplayerManager.IsAway && Room.Stay != lostStay) || (table.type == TableType.SitAndGo && KeptPlace.At(table) is null));

        string Text()
        {
            if (place is null) return text;
            var seconds = (int)(place.Until - World.Current.Clock.UtcNow).TotalSeconds;
            if (seconds != shownSeconds) (shownSeconds, text) = (seconds, World.Current.Localisation.Format(reason + ".placeKept", TimeSpan.FromSeconds(seconds)));
            return text;
        }
    }

    /// <summary>Offers to return to a tournament in which the game was closed or killed.</summary>
    public static void OfferKeptPlace(KeptPlace? place)
    {
        if (place is null || place != KeptPlace.Last) return;
        if (KeptPlace.Current is null || OnlineServices.Instance.Rooms.EndsWithGame) TellThatPlaceIsGone(place);
        else TellThatTableIsLost(place.Table);
    }

    public static void TellThatPlaceIsGone(KeptPlace place)
    {
        GiveUp(place);
        ModalDialogInfo.Tell("roomServerError.tableLost.title", "roomServerError.tableLost.placeGone");
    }

    /// <summary>
    /// Deletes the stored place in a tournament, and claims the fee back. The claim only succeeds if the service was stopped during the tournament.
    /// </summary>
    public static void GiveUp(KeptPlace place)
    {
        KeptPlace.Current = null;
        TableChips.Instance.AskForFee(place.Table.FeeInChips, place.Room);
        CurrencyDataChips.RestoreLostChips();
    }

    private static void GoBackTo(TableData table, KeptPlace? place)
    {
        // Wait until the old connection is closed.
        MyTween.WaitUntil(CoroutineRunner.Instance, static () => Room.Client is { State: RoomClientState.Disconnected }, () =>
        {
            // If the room has given up the player's place meanwhile, don't join another tournament, which would cost its fee.
            if (place is not null && KeptPlace.At(table) is null) TellThatPlaceIsGone(place);
            else MenuManager.Instance.OnLaunchTable(table);
        });
    }
}
