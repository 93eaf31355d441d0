/*
 * Connects the gold balance to the hooks of its base class: VisualUpdate posts each change as
 * GoldChanged, and PushToServer sends it through goldRequests, which gets onResult for the
 * outcome.
 */
using System.Numerics;

namespace Faceoff.GameCore.Backend;

/// <summary>The player's gold, which buys heroes, cards and sacks.</summary>
public sealed class CurrencyDataGold(int value) : AbstractCurrencyData(value)
{
    public const string Code = "gold";

    public override string Name => Code;

    protected override void VisualUpdate(int delta, Vector3? from) => NotificationCenter.Post(NotificationType.GoldChanged, delta, from);

    protected override void PushToServer(int delta, string reason, Action<bool> onResult) =>
        BackendManager.Instance.eventHandler.goldRequests.ModifyGoldBy(delta, reason, onResult);
}
