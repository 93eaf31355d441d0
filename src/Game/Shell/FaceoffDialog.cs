using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The dialog with the result of the previous hand: all players with their cards, the best first. It opens when the player taps a button.</summary>
public sealed class FaceoffDialog : Component
{
    /// <summary>The dark tint of a community card that an action card has burnt, so that it counted for no hand.</summary>
    private static readonly Color32 Burnt = new(110, 104, 98);

    public ScreenBase screen { get; set; } = null!;

    /// <summary>A row for each player.</summary>
    public FaceoffHandRankViewItem[] items { get; set; } = [];

    public UiLabel titleLabel { get; set; } = null!;

    public UiSprite[] communityCards { get; set; } = [];

    /// <summary>Whether a hand has ended at this table since the player came.</summary>
    public bool HasHand { get; private set; }

    /// <summary>Fills the dialog with the hand that has just ended.</summary>
    /// <param name="isEveryoneElseFolded">Whether all but the winner have folded. The winner's cards stay hidden then.</param>
    public void SetUp(bool isEveryoneElseFolded)
    {
        HasHand = true;
        var table = GameController.Instance.Table;
        titleLabel.Key = "faceoffDialog.title";
        var players = table.getPot().getPlayersInPot().Where(static player => player.IsPlaying)
            .OrderByDescending(static player => player.GetBestHand(), Comparer<Hand>.Create(Hand.CompareValues)).ToList();
        players.AddRange(table.Where(player => player.IsPlaying && !players.Contains(player)));
        for (var i = 0; i < items.Length; i++)
        {
            items[i].Object.IsActive = i < players.Count;
            if (i < players.Count) items[i].SetData(players[i], isEveryoneElseFolded);
        }

        var board = table.getCommunityCards();
        for (var i = 0; i < communityCards.Length; i++)
        {
            var card = i < board.CountInUse ? board.getCard(i) : null;
            communityCards[i].SpriteName = card?.FaceSpriteName ?? Card.BackSpriteName;
            communityCards[i].Color = card?.isBurnt == true ? Burnt : Color32.White;
        }
    }

    /// <summary>Shows the result of the last hand again.</summary>
    public void ReShow()
    {
        titleLabel.Key = "faceoffDialog.title.previous";
        screen.Show(LookAhead);
        StateManager.Instance.CurrentState = StateManager.State.DialogFaceoff;
    }

    public void Hide()
    {
        screen.Hide();
        StateManager.Instance.GotoPreviousState();
    }

    protected override void OnCreate() => this.Hear(NotificationType.KillTable, OnKillTable);

    private void OnKillTable(Notification note)
    {
        HasHand = false;
        if (screen.IsUp) Hide();
    }

    private void LookAhead()
    {
        foreach (var item in items) item.LookAhead();
    }
}
