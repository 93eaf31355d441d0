namespace Faceoff.GameCore.GameFlow;

/// <content>The views of the seats: which of them a table uses, and which player each one shows.</content>
public sealed partial class GameController
{
    /// <summary>The views of all seats, in the order that a full table uses.</summary>
    private List<TableAvatar> originalAvatars = [];

    /// <summary>Gives each seat its view. A table with few seats leaves out the places next to the local player.</summary>
    public void SetupAvatarsForTable(int maxPlayers)
    {
        avatars = [.. originalAvatars];
        if (maxPlayers is 2 or 3)
        {
            var second = avatars[1];
            avatars.RemoveAt(1);
            avatars.Add(second);
        }

        for (var seat = 0; seat < avatars.Count; seat++)
        {
            var avatar = avatars[seat];
            avatar.localSeatIndex = seat;
            avatar.Object.IsActive = seat < maxPlayers;
            avatar.abilityButton.PowerFillInit();
            avatar.Reset();
            avatar.connection.roomPlayer = seat < maxPlayers && Room.IsPlayingMultiplayer ? Room.PlayerWithActorId(Table[seat].ActorId) : null;
        }

        SetTableAvatarHandRankLabelActive(SettingsDialogSectionBase.IsOn(SettingsDialog.enableHandRanksKey));
        winPercentageIndicator.Offer(SettingsDialogSectionBase.IsOn(SettingsDialog.enableWinPercentageIndicatorKey));
        winningViewManager ??= new(avatarExpansionManager);
        winningViewManager.avatars = [.. avatars];
    }

    public void SetTableAvatarHandRankLabelActive(bool showHandRank)
    {
        foreach (var avatar in avatars) avatar.handRankLabel.Object.IsActive = showHandRank;
    }

    public void UpdatePlayerAvatarVisuals(Player player, bool skipAnimation) => player.Avatar.UpdateAllVisuals(skipAnimation);

    public void UpdateAllPlayersAvatar(bool skipAnimation)
    {
        foreach (var player in Table) UpdatePlayerAvatarVisuals(player, skipAnimation);
    }

    public void HideBustedAvatars()
    {
        foreach (var player in Table)
        {
            if (player.isBusted) player.Avatar.ShowAsBusted(true);
        }
    }

    private void TableSetupAvatarsUpdate()
    {
        AvatarOnTablePositioning.RefreshData();
        AvatarOnTablePositioning.PlaceAvatarsOnTable([.. avatars], startAt: 1, endAt: Table.GetPlayers().Count);
        foreach (var player in Table)
        {
            UpdatePlayerAvatarVisuals(player, skipAnimation: true);
            player.ResetHandsLeftToWinToRechargeAbility();
            if (!player.IsBot) player.Avatar.connection.StartCheckConnectionStatus();
        }
    }
}
