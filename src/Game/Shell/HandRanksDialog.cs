using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Lists the ten ranks of poker hands, the best first, and marks the local player's present one.</summary>
public sealed class HandRanksDialog : Component
{
    /// <summary>The number of hand ranks, and so the value of the best, a royal flush.</summary>
    private const int Ranks = 10;

    private Dialog dialog = null!;
    private bool isOpen;

    /// <summary>An example of each rank of poker hands, drawn as cards.</summary>
    public UiLabel[] cards { get; set; } = [];

    public UiLabel[] numbers { get; set; } = [];

    public UiLabel[] texts { get; set; } = [];

    public void Open() => dialog.Show();

    public void Close() => dialog.Close();

    protected override void OnCreate()
    {
        dialog = Object.Require<Dialog>();
        dialog.ScreenBase.RegisterToCallBck(TransitionStatus.TransitionIn, OnOpened);
        dialog.ScreenBase.RegisterToCallBck(TransitionStatus.Hidden, OnClosed);
        this.Hear(NotificationType.KillTable, OnKillTable);
    }

    private void OnOpened()
    {
        isOpen = true;
        List();
        NotificationCenter.Post(NotificationType.OpenedHandRanksDialog);
    }

    private void OnClosed()
    {
        // Creating the dialog also hides it. Report only the closing of an open dialog.
        if (!isOpen) return;
        isOpen = false;
        NotificationCenter.Post(NotificationType.ClosedHandRanksDialog);
    }

    private void List()
    {
        var best = GameController.InstanceIfAny is { pokerTable: not null } game ? game.LocalPlayer.GetBestHand() : null;
        var marked = best?.IsAPokerHand() == true ? Ranks + 1 - best.getValue()[0] : 0;
        for (var i = 0; i < Ranks; i++)
        {
            var rank = (i + 1).ToString(GameCulture.Numbers);
            cards[i].Text = World.Localisation.Get("handRanks." + rank);
            numbers[i].Text = Mark(rank);
            texts[i].Text = Mark(World.Localisation.Get($"handRanks.{rank}.description"));

            string Mark(string text) => i + 1 == marked ? $"[FFFF00]{text}[-]" : text;
        }
    }

    private void OnKillTable(Notification note) => Close();
}
