using System.Numerics;

namespace Faceoff.GameCore.Backend;

/// <summary>The chips on the player's balance. Those at a cash table are not among them: <see cref="TableChips"/> stores them until they are back.</summary>
public sealed class CurrencyDataChips(int value) : AbstractCurrencyData(value)
{
    public const string Code = "chips";

    public override string Name => Code;

    /// <summary>Stores the player's stack at a cash table on this machine.</summary>
    public static void PersistValue(int value) => TableChips.Instance.Keep(value, null);

    public static void ResetPersistantValue() => PersistValue(0);

    /// <summary>Brings the chips of the last cash table back to the balance, if there are any: when the player has left it, and at the start.</summary>
    public static void RestoreLostChips() => TableChips.Instance.BringBack();

    /// <summary>Pays for a seat at a cash table, which hands out the chips at once.</summary>
    public void BuyIn(int chips, Action<bool>? onResult = null) => TableChips.Instance.BuyIn(chips, onResult);

    /// <summary>Pays for chips that a cash table adds to the player's stack at once.</summary>
    public void AddToStack(int chips) => TableChips.Instance.AddToStack(chips);

    /// <summary>Pays for chips that the table adds to the stack only when <paramref name="onResult"/> says that they are paid for.</summary>
    public void Rebuy(int chips, Action<bool> onResult) => TableChips.Instance.Rebuy(chips, onResult);

    protected override void VisualUpdate(int delta, Vector3? from) => NotificationCenter.Post(NotificationType.ChipsChanged, delta, from);

    protected override void PushToServer(int delta, string reason, Action<bool> onResult) =>
        BackendManager.Instance.eventHandler.chipsRequests.ModifyChipsBy(delta, reason, onResult);
}
