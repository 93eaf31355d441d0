using System.Numerics;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The chips on the player's balance. Chips at a cash table don't count: <see cref="TableChips"/> stores them until the player has left the table.
/// </summary>
public sealed class CurrencyDataChips(int value) : AbstractCurrencyData(value)
{
    public const string Code = "chips";

    public override string Name => Code;

    /// <summary>Stores the player's stack at a cash table on this machine.</summary>
    public static void PersistValue(int value) => TableChips.Instance.Keep(value, null);

    public static void ResetPersistantValue() => PersistValue(0);

    /// <summary>Returns the chips of the last cash table to the balance, if any. Called when the player has left a table, and when the game starts.</summary>
    public static void RestoreLostChips() => TableChips.Instance.BringBack();

    /// <summary>Pays a cash table's buy-in. The player gets the stack before the service answers.</summary>
    public void BuyIn(int chips, Action<bool>? onResult = null) => TableChips.Instance.BuyIn(chips, onResult);

    /// <summary>Pays for more chips at a cash table. The player gets them before the service answers.</summary>
    public void AddToStack(int chips) => TableChips.Instance.AddToStack(chips);

    /// <summary>Pays for more chips at a table. The table adds them to the stack only when <paramref name="onResult"/> gets true.</summary>
    public void Rebuy(int chips, Action<bool> onResult) => TableChips.Instance.Rebuy(chips, onResult);

    protected override void VisualUpdate(int delta, Vector3? from) => NotificationCenter.Post(NotificationType.ChipsChanged, delta, from);

    protected override void PushToServer(int delta, string reason, Action<bool> onResult) =>
        BackendManager.Instance.eventHandler.chipsRequests.ModifyChipsBy(delta, reason, onResult);
}
