using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Sends the room events of the table, except moves.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>Adds time to the local player's turn, here and on the other clients.</summary>
    public void AddExtraTime(int seconds)
    {
        GameController.Instance.avatars[0].turnClock.Ask(seconds);
        if (IsPlayingMultiplayer) RaiseEvent(EventCode.AddExtraTime, seconds);
    }

    public void BustedPlayerBoughtMoreChips(int buyinAmount)
    {
        Declare(EventCode.BustedPlayerBoughtMoreChips, buyinAmount);
        OnBustedPlayerBoughtMoreChips(GameController.Instance.LocalPlayer);
    }

    /// <summary>Tells the others that two action cards in the local player's hand have changed places.</summary>
    public void LocalPlayerSwappedActionCards(int index1, int index2)
    {
        if (IsPlayingMultiplayer) RaiseEvent(EventCode.SwappedActionCards, new[] { (byte)index1, (byte)index2 });
    }

    /// <summary>Publishes the local player's stack for members who wait for a seat, and marks the player as no longer reconnecting.</summary>
    public void TellStack() => Client!.SetPlayerProperties(new Dictionary<string, object?>
    {
        [EnumSub.player.InitialStack] = GameController.Instance.LocalPlayer.ChipStack,
        [EnumSub.player.quickJoiner] = false,
    });

    /// <param name="amount">The amount in big blinds.</param>
    public void PlayerBoughtMoreChipsForNextHand(int amount) => RaiseEvent(EventCode.BoughtMoreChipsForNextHand, amount);

    public void SendIconChanged(int index) => TellOfOneself(EventCode.IconChanged, EnumSub.player.Icon, index);

    public void SendLevelChanged(int level) => TellOfOneself(EventCode.LevelChanged, EnumSub.player.Level, level);

    public void SendSpeechBubble(byte speechBubbleID) => RaiseEvent(EventCode.ShowSpeechBubble, speechBubbleID);

    public void ShowHoleCardsWhenEveryoneElseFolded() => RaiseEvent(EventCode.ShowHoleCardsWhenEveryoneElseFolded);

    public void SendLastPlayerDataWasApproved() => RaiseEvent(EventCode.LastPlayerDataWasApproved);

    public void ReadyToStartGame() => RaiseEvent(EventCode.ReadyToStartGame);

    public void SendRemotePlayerLeftRoomWillingly(int actorId, Player botPlayer) => RaiseEvent(
        EventCode.RemotePlayerLeftRoomWillingly,
        StateWriter.ToBytes(writer =>
        {
            writer.Write(actorId);
            botPlayer.Serialize(writer);
        }));

    public void SendWinchesterCrosshairPosition(System.Numerics.Vector2 screenPercentage) =>
        RaiseEvent(EventCode.WinchesterCrosshairPositionUpdate, new[] { screenPercentage.X, screenPercentage.Y });

    /// <summary>Tells the others which card of which player the fortune teller card has drawn.</summary>
    public void SendFortuneTellerSelectedCard(Player[] playerActorId, int[] randomCardsIndex) => Say(
        EventCode.FortuneTellerSelectedCards,
        playerActorId.Zip(randomCardsIndex, static (player, card) => new[] { player.ActorId, card }).ToArray());

    public void SendTimeUp() => RaiseEvent(EventCode.TimeUp);

    public void SendStartWatching() => RaiseEvent(EventCode.StartWatching);

    public void SendDebugIncrementHeroAbility(Player player) =>
        RaiseEvent(EventCode.DebugIncrementHeroAbility, StateWriter.ToBytes(player.Serialize));

    /// <summary>Brings a busted player back into the game after a new buy-in.</summary>
    public void OnBustedPlayerBoughtMoreChips(Player player)
    {
        player.BustedReset();
        // The local player may have to wait for others who still buy chips.
        player.Avatar.ShowWaitingForNewHand(player.localSeatIndex == 0 && GameController.Instance.bustedPlayersOnMatchEnd);
        player.Avatar.UpdateChipstack(skipAnimation: false);
    }

    /// <summary>Publishes the local player's new icon or level: as an event for the table, and as a property for later members.</summary>
    private void TellOfOneself(EventCode change, string property, int value)
    {
        if (!IsPlayingMultiplayer) return;
        Client!.SetPlayerProperties(new Dictionary<string, object?> { [property] = value });
        RaiseEvent(change, value);
    }
}
