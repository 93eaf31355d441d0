using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A table's sign on the map. It opens the buy-in dialog, or says which level unlocks the table.</summary>
public sealed class TableRepresentation : Component
{
    private const float BobTime = 1f;
    private const float DelayPerTable = 0.25f;

    private static readonly Vector3 Bobbing = new(0f, -25f, 0f);
    private static readonly (Color32 Top, Color32 Bottom) CashColors = (Color32.Parse("8FD08A"), Color32.Parse("A6E3D6"));
    private static readonly (Color32 Top, Color32 Bottom) PrizeColors = (Color32.Parse("F5CF78"), Color32.Parse("FFF4D8"));

    private Vector3 originalPos;
    private bool isAlreadyMoving;

    /// <summary>The table's number in the list of all tables, from 1.</summary>
    public int tableNumber { get; set; }

    public UiLabel tableName { get; set; } = null!;

    public UiLabel lockedLabel { get; set; } = null!;

    /// <summary>The lowest and the highest buy-in; for a tournament, the second and the first prize.</summary>
    public UiLabel rangeLabel { get; set; } = null!;

    public UiLabel typeLabel { get; set; } = null!;

    public bool isLocked { get; private set; }

    private TableData Table => TableData.GetTable(tableNumber);

    public void OnClick()
    {
        if (isLocked) ModalDialogInfo.Tell("lockedTable.title", World.Localisation.Format("lockedTable.text", Table.unlockedAtLevel));
        else NotificationCenter.Post(NotificationType.SelectedTable, tableNumber);
    }

    protected override void OnCreate() => originalPos = Object.LocalPosition;

    protected override void OnEnable()
    {
        this.Hear(NotificationType.LevelChanged, OnPlayerChanged);
        this.Hear(NotificationType.RefreshPlayerData, OnPlayerChanged);
        this.Hear(NotificationType.ChangedLanguage, OnPlayerChanged);
        Object.LocalPosition = originalPos;
        isAlreadyMoving = false;
        Refresh();
    }

    private static string Range(int from, int to) => $"${from.KiloFormat()} - ${to.KiloFormat()}";

    private void OnPlayerChanged(Notification note) => Refresh();

    private void Refresh()
    {
        var table = Table;
        isLocked = !table.IsUnlocked;
        tableName.Key = $"tables.{tableNumber}.name";
        typeLabel.Key = $"tables.type.{(table.hasActionCards ? "Action" : "")}{table.type}";
        (lockedLabel.Object.IsActive, rangeLabel.Object.IsActive) = (isLocked, !isLocked);
        ShowWhetherOpen();
        lockedLabel.Text = World.Localisation.Format("tables.locked", table.unlockedAtLevel);
        (rangeLabel.Text, rangeLabel.Gradient) = table.type == TableType.CashGame
            ? (Range(table.MinBuyIn, table.MaxBuyIn), CashColors)
            : (Range(table.sitAndGoSecondPrize, table.sitAndGoFirstPrize), PrizeColors);
        if (!isLocked && !isAlreadyMoving) Bob();
    }

    /// <summary>Colours the table's sign: green, or grey if the table is locked.</summary>
    private void ShowWhetherOpen()
    {
        Object.Require<UiSprite>().SpriteName = isLocked ? "button-disabled" : ButtonFace.Yes.Sprite;
        (tableName.Color, typeLabel.Color) = isLocked ? (Parts.Ink, Parts.Ink) : (Parts.Cream, Parts.Brass);
        tableName.Effect = typeLabel.Effect = isLocked ? TextEffect.None : TextEffect.Shadow;
    }

    /// <summary>Moves the table's sign on the map up and down. The signs start one after the other.</summary>
    private void Bob()
    {
        isAlreadyMoving = true;
        MyTween.MoveBy(
            this, Bobbing, BobTime, tableNumber * DelayPerTable, MyTween.CoordinateSystem.Local, MyTween.Ease.InOutSine, loop: MyTween.Loop.pingPong);
    }
}
