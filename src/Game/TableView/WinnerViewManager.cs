using System.Collections;
using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>Presents the winners of a hand, one after the other, the local player last. One object is used for all tables.</summary>
public sealed class WinnerViewManager
{
    private const float MiddleScale = 1.5f;
    private const float TimeToLook = 1f;

    /// <summary>Seconds until the winner's hero begins to laugh.</summary>
    private const float TimeToLaugh = 0.35f;
    private const float TimeToPresent = 4f;

    private static readonly Vector3 Player = new(0f, 0f, -1f);
    private static readonly string[] HappyFaces = ["happy", "happy-1", "happy-2"];

    private readonly WinnerView winnerView = new(GameController.Instance.Object);
    private readonly TableShade shade = TableShade.Build(GameController.Instance.Object);
    private TableAvatar? presented;

    public WinnerViewManager(TableAvatarExpansionManager avatarExpansionManager)
    {
        this.avatarExpansionManager = avatarExpansionManager;
        GameController.Instance.Hear(NotificationType.KillTable, OnKillTable);
    }

    /// <summary>The views of the seats, by seat index.</summary>
    public TableAvatar[] avatars { get; set; } = [];

    public TableAvatarExpansionManager avatarExpansionManager { get; }

    public void Setup(TableAvatar[] avatars) => this.avatars = avatars;

    /// <summary>Presents the winners, and ends after the last one.</summary>
    public IEnumerator AnimateWinnersCoroutine(List<Player> winners)
    {
        PlaceLocalPlayerLast(winners);
        try
        {
            for (var i = 0; i < winners.Count; i++)
            {
                if (i == 0) shade.IsShown = true;
                yield return Present(winners[i], i, winners.Count);
                // After the last winner, hide the shade without waiting: the pot can be paid while the hero returns.
                if (i == winners.Count - 1) shade.IsShown = false;
                else yield return Wait.Seconds(avatarExpansionManager.TimeToMoveInPos);
            }
        }
        finally
        {
            PutAway();
        }
    }

    /// <summary>Stops presenting winners at once.</summary>
    public void StopAndReset()
    {
        avatars = [];
        PutAway();
    }

    private static void PlaceLocalPlayerLast(List<Player> winners)
    {
        var index = winners.FindIndex(static winner => winner.localSeatIndex == 0);
        if (index < 0) return;
        var local = winners[index];
        winners.RemoveAt(index);
        winners.Add(local);
    }

    private IEnumerator Present(Player winner, int index, int count)
    {
        var avatar = presented = avatars[winner.localSeatIndex];
        winnerView.SetUp(avatar, winner.GetBestHand());
        winnerView.Start();
        var seen = avatar.currentBust?.lookAtTargetWorldPos ?? Player;
        avatarExpansionManager.Expand(true, avatar, ScaleByPlacement(avatar, index, count));
        winnerView.Animate();
        avatar.ShowWinnings(GameController.Instance.Payout.WinningsOf(winner));
        avatar.currentBust?.LookAtPos(Player, TimeToLaugh, AlignBust.FastEyes, () => Laugh(avatar.currentBust));
        yield return Wait.Seconds(TimeToPresent);
        winnerView.Stop();
        avatar.currentBust?.LookAtPos(seen, TimeToLook, AlignBust.FastEyes, null);
        avatarExpansionManager.Expand(false, avatar);
        presented = null;
    }

    private static void Laugh(AlignBust? bust)
    {
        if (bust is null) return;
        if (bust.isPlayingAnimation) bust.AnimatorSetEnabled(false);
        bust.AnimatorSetEnabled(true);
        bust.PlayAnimation(HappyFaces[World.Current.Random.Next(HappyFaces.Length)], lookAtPrev: false, seconds: TimeToPresent - TimeToLaugh);
    }

    private void PutAway()
    {
        // While the game is being closed, the objects may be destroyed already.
        if (App.isQuitting) return;
        winnerView.Stop();
        winnerView.Reset();
        if (presented is null) return;
        shade.InstantHide();
        avatarExpansionManager.Expand(false, presented);
        presented = null;
    }

    private Vector3 ScaleByPlacement(TableAvatar avatar, int index, int count) =>
        count <= 2 ? new(avatarExpansionManager.GetExpansionScale())
        : index == count / 2 ? new(MiddleScale)
        : avatar.hero.Object.LocalScale;

    private void OnKillTable(Notification note) => StopAndReset();
}
