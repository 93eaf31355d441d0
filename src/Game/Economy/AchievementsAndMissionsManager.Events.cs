namespace Faceoff.GameCore.Economy;

/// <content>What counts towards the goals.</content>
public sealed partial class AchievementsAndMissionsManager
{
    /// <summary>The names of the hand categories in the goals' short codes, from the lowest on.</summary>
    private static readonly string[] HandNames =
        ["highCard", "pair", "twoPair", "threeOfAKind", "straight", "flush", "fullHouse", "fourOfAKind", "straightFlush", "royalFlush"];

    public void ConnectToFacebook() => serverPusher.AddAchievementToPush("achievement_connectToFb", 1, isProgression: false);

    /// <summary>Called when the player has got another hero, bought or from a sack.</summary>
    public void PurchasedHero() => serverPusher.AddAchievementToPush("achievement_ownHeroes", PlayerData.boughtHeroes.Count, isProgression: false);

    /// <summary>Called when a player without chips has bought in again at a cash table.</summary>
    public void Rebuy() => serverPusher.AddAchievementToPush("achievement_rebuy", 1);

    public void WinSitAndGo() => serverPusher.AddAchievementToPush("achievement_winSitAndGo", 1);

    public void WinChips(int payout) => serverPusher.AddAchievementToPush("achievement_winChips", payout);

    private void HearTheGame()
    {
        var host = CoroutineRunner.Instance;
        host.Hear(NotificationType.PlayerWon, OnPlayerWon);
        host.Hear(NotificationType.ChipsChanged, OnChipsChanged);
        host.Hear(NotificationType.GoldChanged, OnGoldChanged);
        host.Hear(NotificationType.XPChanged, OnXPChanged);
    }

    private void OnPlayerWon(Notification note)
    {
        var collected = (Player.CollectedFromPotInfo)note.data!;
        var index = collected.players.FindIndex(static player => player is { localSeatIndex: 0, IsBot: false });
        if (index < 0) return;
        LocalNotificationsManager.Instance.CheckForNotificationsPermissions();
        serverPusher.AddAchievementToPush("achievement_winGames", 1);
        // Chips from a Sit&Go don't count: they are worth nothing at other tables.
        if (MenuManager.InstanceIfAny?.currentTableData?.type == TableType.CashGame) WinChips(collected.amounts[index]);
        if (collected.numBustedPlayers > 0) serverPusher.AddAchievementToPush("achievement_bustPlayers", collected.numBustedPlayers);
        // Count only hands that win a faceoff. A player who has just left has no poker hand.
        if (GameController.Instance.Table.EveryoneElseFolded() || !collected.players[index].GetBestHand().IsAPokerHand()) return;
        var hand = HandNames[collected.players[index].GetBestHand().getValue()[0] - HandCombination.HIGH_CARD];
        serverPusher.AddAchievementToPush("achievement_winHand", 1, additionalData: hand);
    }

    private void OnChipsChanged(Notification note) => CountChips();

    private void CountChips() =>
        serverPusher.AddAchievementToPush("achievement_ownChips", PlayerData.currency.chips!.visualVal, isProgression: false);

    private void OnGoldChanged(Notification note)
    {
        if (note.data is int and < 0 and var change) serverPusher.AddAchievementToPush("achievement_spendGold", -change);
    }

    private void OnXPChanged(Notification note)
    {
        if (note.data is int and > 0 and var change) serverPusher.AddAchievementToPush("achievement_getXp", change);
    }
}
