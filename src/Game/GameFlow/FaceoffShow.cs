using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <summary>Shows the faceoff to everybody at the table: one hand after the other, and then the winners.</summary>
internal sealed class FaceoffShow(Table table)
{
    public const float TimePerHand = 0.5f;

    /// <summary>Seconds between turning over an opponent's cards and showing the name of the hand.</summary>
    private const float TimeToNameHand = 0.5f;

    private const float TimeToFadeTune = 0.2f;
    private const float VolumeForWatchers = 0.4f;

    private static GameController Game => GameController.Instance;

    public IEnumerator Play(bool localPlayerWon)
    {
        var players = table.GetPlayersPlaying();
        PlayTune(localPlayerWon, players.Count);
        foreach (var player in players)
        {
            ShowHand(player);
            yield return Wait.Seconds(TimePerHand);
        }

        foreach (var loser in players.Except(table.winners)) Mourn(loser);
        yield return Wait.Seconds(TimePerHand);
        HxDebug.Log("Displaying Winners");
        // Run the animation in a routine of its own: if it fails, the pot is still paid.
        yield return Game.StartRoutine(Game.winningViewManager!.AnimateWinnersCoroutine([.. table.winners]));
    }

    /// <summary>Plays the winner's or the loser's tune. Both begin with the same drum roll. Players who are out of the hand hear only the drum roll.</summary>
    private void PlayTune(bool localPlayerWon, int hands)
    {
        if (SimpleSoundManager.InstanceIfAny is not { } sounds) return;
        var tune = sounds.PlaySound(localPlayerWon ? CommonSounds.WON_FACEOFF : CommonSounds.LOST_FACEOFF, specificClip: CommonSounds.FaceoffClip(hands));
        if (tune is null || table[0].IsInHand) return;
        tune.SetVolume(VolumeForWatchers * sounds.GetMasterVolume(tune.soundType));
        MyTween.Wait(Game, CommonSounds.FaceoffRollTime(hands) - TimeToFadeTune, () =>
        {
            if (tune.isPlaying) tune.Stop(TimeToFadeTune);
        });
    }

    private void ShowHand(Player player)
    {
        GameController.ShowPlayersHoleCards(player);
        var (avatar, title, isOwn) = (player.Avatar, table.TitleOf(player), player.localSeatIndex == 0);
        MyTween.Wait(avatar, isOwn ? 0f : TimeToNameHand, () => avatar.handRankLabel.Text = title);
        if (isOwn) Game.lblTip.Text = "";
        player.Log($"shows {player.GetBestHand()} from {player.GetAllUnburntCards().ToShortString()}");
        NotificationCenter.Post(NotificationType.AppendToLog, player.GetBestHand().ToShortString() + "\n\n");
    }

    /// <summary>Makes a loser's hero look sad after a random delay.</summary>
    private static void Mourn(Player loser)
    {
        var avatar = loser.Avatar;
        MyTween.Wait(Game, 0.2f + (0.8f * World.Current.Random.NextSingle()), () => avatar.currentBust?.PlayAnimation("sad"));
    }
}
