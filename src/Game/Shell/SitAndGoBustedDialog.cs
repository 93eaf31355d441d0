using System.Security.Cryptography;
using System.Text;
using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Shell;

/// <summary>Shows the local player's final place in a Sit&amp;Go, and pays the prize. A player without a prize can watch the others.</summary>
public sealed class SitAndGoBustedDialog : Component
{
    private Dialog? dialog;

    public UiLabel titleLabel { get; set; } = null!;

    public UiLabel positionLabel { get; set; } = null!;

    public UiLabel prizeLabel { get; set; } = null!;

    /// <summary>The text for a player without a prize.</summary>
    public SceneObject toughLuckObject { get; set; } = null!;

    public SceneObject winnerButton { get; set; } = null!;

    public SceneObject loserButtons { get; set; } = null!;

    public UiSprite currencySprite { get; set; } = null!;

    public bool HasWonPrize { get; private set; }

    /// <summary>Whether the local player is still looking at the prize.</summary>
    public bool IsPrizeShown => HasWonPrize && dialog is { ClosedByPlayer: false };

    /// <summary>Whether the local player is out, has closed the dialog, and stays as a spectator.</summary>
    public bool IsWatching => !HasWonPrize && dialog is { ClosedByPlayer: true };

    /// <summary>The player's final place in the last Sit&amp;Go; 0 before the first.</summary>
    public int position { get; private set; }

    private bool IsUnanswered => dialog is { ClosedByPlayer: false } && (Dialog.CurrentDialog == dialog || DialogStack.Instance.Covered.Contains(dialog));

    /// <param name="position">The player's final place; 1 for the winner.</param>
    /// <param name="sharers">How many players have finished in this position, and so share any prize.</param>
    public void Show(int position, int sharers = 1)
    {
        this.position = position;
        HasWonPrize = position < 3;
        titleLabel.Key = position == 1 ? "sitAndGoBusted.title.winner" : HasWonPrize ? "sitAndGoBusted.title.prize" : "sitAndGoBusted.title.loser";
        if (position == 1) AchievementsAndMissionsManager.Instance.WinSitAndGo();
        var place = World.Localisation.Get("position." + position.ToString(GameCulture.Numbers));
        positionLabel.Text = sharers == 1
            ? World.Localisation.Format("sitAndGoBusted.position", place)
            : World.Localisation.Format("sitAndGoBusted.position.shared", place, sharers);
        winnerButton.IsActive = prizeLabel.Object.IsActive = currencySprite.Object.IsActive = HasWonPrize;
        loserButtons.IsActive = !HasWonPrize;
        toughLuckObject.IsActive = !HasWonPrize;
        if (HasWonPrize) PayPrize(MenuManager.Instance.currentTableData!, sharers);
        (dialog ??= Object.Require<Dialog>()).Show();
    }

    public void OnWatchButtonMsg()
    {
        NotificationCenter.Post(NotificationType.UnblurGame);
        GameController.Instance.WatchTable();
        dialog!.ClosedByPlayerMsg();
    }

    public void OnLeaveButtonMsg()
    {
        NotificationCenter.Post(NotificationType.UnblurGame);
        GameController.Instance.LeaveTable();
        dialog!.ClosedByPlayerMsg();
    }

    // Listen even while another dialog covers this one. Otherwise, this dialog would reappear after the table has ended.
    protected override void OnCreate() => this.Hear(NotificationType.KillTable, OnKillTable);

    internal static string CurrencySprite(TableData table) => table.useChipsToBuyIn ? "icon-chips" : "icon-gold";

    /// <summary>Closes this dialog when the table that it offers to watch has ended. The main menu then tells the player's final place.</summary>
    private void OnKillTable(Notification note)
    {
        if (HasWonPrize || !IsUnanswered) return;
        dialog!.Close();
        var place = positionLabel.Text;
        MenuManager.WhenInMainMenu(() => ModalDialogInfo.Tell("sitAndGo.over.title", place));
    }

    private void PayPrize(TableData table, int sharers)
    {
        var prize = table.PrizeOf(position, sharers);
        if (position < 1) HxDebug.LogErrorSF("Don't know how to handle prize for {0}", position);
        HxDebug.LogSF("*-* Sit and Go prize {0}", prize);
        // The id is always the same for this player and room: if the game crashes and asks for the prize again, it is paid only once.
        var id = new Guid(SHA256.HashData(Encoding.UTF8.GetBytes($"{PlayerData.UserID} {MultiplayerManager.Instance.Stay.Room}")).AsSpan(0, 16));
        var requests = BackendManager.Instance.eventHandler;
        if (table.useChipsToBuyIn)
        {
            if (PlayerData.currency.chips is { } chips) requests.chipsRequests.ModifyChipsBy(prize, AbstractValueData.Reason, id, reply => Take(chips, reply));
            AchievementsAndMissionsManager.Instance.WinChips(prize);
        }
        else if (PlayerData.currency.gold is { } gold)
        {
            requests.goldRequests.ModifyGoldBy(prize, AbstractValueData.Reason, id, reply => Take(gold, reply));
        }

        currencySprite.SpriteName = CurrencySprite(table);
        prizeLabel.Text = prize.WithCommas();

        void Take(AbstractValueData purse, AccountReply reply)
        {
            if (!reply.HasErrors) purse.Adopt(prize);
        }
    }
}
