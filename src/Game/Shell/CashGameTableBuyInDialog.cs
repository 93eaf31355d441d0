using System.Numerics;
using System.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The dialog with a slider for the chips that the player brings to a cash table, or adds to the stack.</summary>
public partial class CashGameTableBuyInDialog : Component
{
    private TableData? tableData;
    private Vector3 messagePlace;
    private int bigBlindAmount;
    private int minBuyInBigBlinds;
    private int maxBuyInBigBlinds;
    private int bigBlindsToAddNextHand;
    private bool isBuyingMoreChipsDuringHand;

    public UiLabel title { get; set; } = null!;

    public UiLabel currentBuyin { get; set; } = null!;

    /// <summary>Says why the player can't buy this many chips.</summary>
    public UiLabel message { get; set; } = null!;

    public UiLabel minBuyin { get; set; } = null!;

    public UiLabel maxBuyin { get; set; } = null!;

    public UiLabel blinds { get; set; } = null!;

    public UiSlider slider { get; set; } = null!;

    /// <summary>Replaces <see cref="addChipsButton"/> when the balance is too low. It opens the store for chips.</summary>
    public SceneObject buyChipsButton { get; set; } = null!;

    /// <summary>The chips in the player's account.</summary>
    public UiLabel balance { get; set; } = null!;

    /// <summary>The button that buys the chosen number of chips.</summary>
    public SceneObject addChipsButton { get; set; } = null!;

    /// <summary>The title's text key, unless the player adds chips to the stack.</summary>
    protected virtual string TitleKey => "buyinDialog.title";

    protected Dialog dialog { get; private set; } = null!;

    protected static GameController Game => GameController.Instance;

    /// <summary>Whether the player can pay the smallest buy-in.</summary>
    protected bool CanPaySeat => minBuyInBigBlinds * bigBlindAmount <= Balance;

    private static int Balance => TableChips.Instance.Affordable;

    /// <summary>The player's present stack; 0 away from a table.</summary>
    private static int Stack => Game.pokerTable is null ? 0 : Game.LocalPlayer.ChipStack;

    private int Amount => bigBlindsToAddNextHand * bigBlindAmount;

    private int blindsBuyInRange => maxBuyInBigBlinds - minBuyInBigBlinds;

    /// <param name="table">The table at which the player buys chips.</param>
    /// <param name="isBuyingMoreChipsDuringHand">Whether the player adds chips for the next hand; otherwise they are for a new seat or an empty stack.</param>
    public void Show(TableData table, bool isBuyingMoreChipsDuringHand = false)
    {
        this.isBuyingMoreChipsDuringHand = isBuyingMoreChipsDuringHand;
        tableData = table;
        Offer(table);
        dialog.Show();
    }

    private void Offer(TableData table)
    {
        title.Key = isBuyingMoreChipsDuringHand ? "buyinDialog.buyMoreInGameChips.title" : TitleKey;
        message.Text = "";
        message.Object.LocalPosition = messagePlace;
        currentBuyin.Object.IsActive = slider.Object.IsActive = true;
        bigBlindAmount = table.bigBlinds[0];
        minBuyInBigBlinds = isBuyingMoreChipsDuringHand ? 1 : table.minBuyInBigBlinds;
        maxBuyInBigBlinds = MostOnOffer(table);
        if (isBuyingMoreChipsDuringHand && Game.LocalPlayer.ChipStack + bigBlindAmount > table.maxBuyInBigBlinds * bigBlindAmount)
        {
            message.Text = World.Localisation.Format("buyinDialog.cantAddChips.text", table.maxBuyInBigBlinds);
            message.Object.LocalPosition = slider.Object.LocalPosition;
            currentBuyin.Object.IsActive = slider.Object.IsActive = addChipsButton.IsActive = buyChipsButton.IsActive = false;
            return;
        }

        slider.Object.IsActive = blindsBuyInRange > 0;
        slider.Steps = blindsBuyInRange + 1;
        slider.Value = Math.Clamp((LeastAllowed(table) - minBuyInBigBlinds) / (float)Math.Max(1, blindsBuyInRange), 0f, 1f);
        OnSliderChangedMsg();
        minBuyin.Text = (minBuyInBigBlinds * bigBlindAmount).InMoney();
        maxBuyin.Text = (maxBuyInBigBlinds * bigBlindAmount).InMoney();
        blinds.Text = World.Localisation.Format("buyinDialog.blinds", bigBlindAmount / 2, bigBlindAmount, Balance);
    }

    public void OnBuyMoreInGameChipsButtonMsg() => Show(Game.Table.tableData, isBuyingMoreChipsDuringHand: true);

    public void OnSliderChangedMsg()
    {
        if (tableData is null) return;
        bigBlindsToAddNextHand = minBuyInBigBlinds + (int)MathF.Round(slider.Value * blindsBuyInRange);
        currentBuyin.Text = Amount.InMoney();
        Check(tableData);
    }

    public virtual void OnBuyButtonMsg()
    {
        // The balance may have fallen since the player chose the amount: check again.
        if (!Check(tableData!)) return;
        dialog.ClosedByPlayerMsg();
        if (isBuyingMoreChipsDuringHand) OrderForNextHand();
        else Bring(Amount);
    }

    public virtual void OnCloseButtonMsg()
    {
        isBuyingMoreChipsDuringHand = false;
        dialog.Close();
    }

    protected override void OnCreate()
    {
        dialog = Object.Require<Dialog>();
        messagePlace = message.Object.LocalPosition;
        slider.Changed.Add(OnSliderChangedMsg);
        OnScreenDebugLog.AddDebugGlobalCallback(Describe, this);
        this.Hear(NotificationType.ChipsChanged, OnChipsChanged);
        Listen();
    }

    /// <summary>Goes to the chosen table, where the player pays the buy-in. Does nothing if the player already has a seat at another table.</summary>
    protected virtual void Bring(int chips)
    {
        if (Game.pokerTable is null) MenuManager.LaunchTable(tableData!, chips);
    }

    /// <summary>
    /// Opens the dialog when a table is chosen on the map. If the player has opened it during a hand, to add chips, closes it when this hand ends.
    /// </summary>
    protected virtual void Listen()
    {
        this.Hear(NotificationType.SelectedTable, OnSelectedTable);
        this.Hear(NotificationType.PlayerWon, OnHandOver);
        this.Hear(NotificationType.FaceoffReady, OnHandOver);
        this.Hear(NotificationType.KillTable, OnHandOver);
    }

    /// <summary>Returns the highest value of the slider, in big blinds. At a table, the player's stack and balance limit it.</summary>
    private int MostOnOffer(TableData table)
    {
        if (Game.pokerTable is null) return table.maxBuyInBigBlinds;
        var room = (table.maxBuyInBigBlinds * bigBlindAmount) - Game.LocalPlayer.ChipStack;
        return Math.Max(minBuyInBigBlinds, Math.Min(room, Balance) / bigBlindAmount);
    }

    /// <summary>
    /// Returns how many big blinds the player has to buy to reach the table's lowest buy-in. The slider starts at this value, which is always valid.
    /// </summary>
    private int LeastAllowed(TableData table) =>
        Math.Max(minBuyInBigBlinds, table.minBuyInBigBlinds - (Stack / bigBlindAmount));

    /// <summary>Shows the buy button, or says why the player can't buy this many chips.</summary>
    /// <returns>Whether the player can buy the chosen number of chips.</returns>
    private bool Check(TableData table)
    {
        var problem = Amount > Balance ? "cantAffordToAddChips"
            : Stack + Amount < table.minBuyInBigBlinds * bigBlindAmount ? "notEnoughChipsInStack"
            : Stack + Amount > table.maxBuyInBigBlinds * bigBlindAmount ? "tooManyChipsInStack"
            : null;
        message.Text = problem is null ? "" : World.Localisation.Get($"buyinDialog.{problem}.text");
        buyChipsButton.IsActive = Amount > Balance;
        balance.Text = Balance.InMoney();
        return addChipsButton.IsActive = problem is null;
    }

    private void OrderForNextHand()
    {
        var hand = (Game.pokerTable, Game.NumMatches);
        Game.LocalPlayer.TopUp.bigBlindsToAddNextHand = bigBlindsToAddNextHand;
        MultiplayerManager.Instance.PlayerBoughtMoreChipsForNextHand(bigBlindsToAddNextHand);
        isBuyingMoreChipsDuringHand = false;
        _ = new ModalDialogInfo(
            "buyinDialog.buyMoreInGameChips.success.title",
            World.Localisation.Format("buyinDialog.buyMoreInGameChips.success.text", Amount.WithCommas()), cancelButtonTextKey: null,
            isOutdated: () => (Game.pokerTable, Game.NumMatches) != hand);
        Game.buyMoreInGameChipsButton.IsActive = false;
    }

    private void OnSelectedTable(Notification note)
    {
        var table = TableData.GetTable((int)note.data!);
        if (table.type == TableType.CashGame) Show(table);
    }

    /// <summary>If the player had too few chips for the chosen buy-in, sets up the dialog again with the new balance.</summary>
    private void OnChipsChanged(Notification note)
    {
        if (tableData is not null && buyChipsButton.IsActive) Offer(tableData);
    }

    private void OnHandOver(Notification note) => OnCloseButtonMsg();

    private void Describe(StringBuilder text)
    {
        if (!Object.IsActiveInHierarchy) return;
        text.Append("CASH GAME TABLE BUY IN DIALOG:\n")
            .Append("minBuyInBigBlinds: ").Append(minBuyInBigBlinds)
            .Append("\nmaxBuyInBigBlinds: ").Append(maxBuyInBigBlinds)
            .Append("\nbigBlindAmount: ").Append(bigBlindAmount)
            .Append("\nbuyinAmount: ").Append(Amount)
            .Append("\nslider.value: ").Append(slider.Value)
            .Append("\nblindsBuyInRange: ").Append(blindsBuyInRange)
            .Append("\nslider.value * blindsBuyInRange: ").Append(slider.Value * blindsBuyInRange)
            .Append("\nbigBlindsToAddNextHand: ").Append(bigBlindsToAddNextHand);
    }
}
