using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Reconnect: the way back to a table that was lost with the line. A tournament keeps the place, with its chips; in a cash game the player looks for another
/// seat in the same room.
/// </summary>
internal static class WayBack
{
    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Remembers the table while it is still there.</summary>
    /// <returns>The table, if there is a way back to it.</returns>
    public static TableData? NoteLostTable()
    {
        var game = GameController.Instance;
        var table = game.Table.tableData;
        if (table.type == TableType.SitAndGo) return KeptPlace.At(table)?.Table;
        var chips = game.LocalPlayer.ChipStack;
        game.localPlayerInitialStack = Math.Clamp(chips, table.MinBuyIn, table.MaxBuyIn);
        return (long)chips + (PlayerData.currency.chips?.serverCachedVal ?? 0) < table.MinBuyIn ? null : table;
    }

    /// <param name="table">The way back leads there; none where there is none.</param>
    public static void TellThatTableIsLost(TableData? table)
    {
        var reason = Room.Client is { IsSeatedElsewhere: true } ? "roomServerError.seatedElsewhere" : "roomServerError.tableLost";
        if (table is null)
        {
            ModalDialogInfo.Tell(reason + ".title", reason + ".text");
            return;
        }

        // A player whose seat was given away reads this while still at the old table.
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

    /// <summary>The game was closed, or has broken off, in the middle of a tournament.</summary>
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

    /// <summary>The tournament is over, or has given the place up. If that was the end of the service, the fee comes back.</summary>
    public static void GiveUp(KeptPlace place)
    {
        KeptPlace.Current = null;
        TableChips.Instance.AskForFee(place.Table.FeeInChips, place.Room);
        CurrencyDataChips.RestoreLostChips();
    }

    private static void GoBackTo(TableData table, KeptPlace? place)
    {
        // The old table may still be on its way out.
        MyTween.WaitUntil(CoroutineRunner.Instance, static () => Room.Client is { State: RoomClientState.Disconnected }, () =>
        {
            // Who has thought about it for too long wants no other tournament, which has its price.
            if (place is not null && KeptPlace.At(table) is null) TellThatPlaceIsGone(place);
            else MenuManager.Instance.OnLaunchTable(table);
        });
    }
}
