/*
 * Groups the request objects for the account service, so that callers reach each subject through
 * BackendManager.Instance.eventHandler. Every object is made together with this one and can't be
 * replaced, as the properties have no setter. CachedGoods and the currencies, for example, send
 * their changes through chipsRequests and goldRequests.
 */
using Faceoff.GameCore.BackendLink.Requests;

namespace Faceoff.GameCore.Backend;

/// <summary>All requests to the account service, by subject.</summary>
public sealed class BackendManagerEventHandler
{
    public AuthenticationBackendRequests authenticationRequests { get; } = new();
    public UserBackendRequests userRequests { get; } = new();
    public PlayerDataBackendRequests playerDataRequests { get; } = new();
    public FaceBookBackendRequests faceBookRequests { get; } = new();
    public AchievementBackendRequests achievementBackendRequests { get; } = new();
    public LeaderboardsBackendRequests leaderboardsBackendRequests { get; } = new();
    public ChipsBackendRequests chipsRequests { get; } = new();
    public GoldBackendRequests goldRequests { get; } = new();
    public VirtualGoodsBackendRequest virtualGoods { get; } = new();
    public SackBackendRequests sackRequests { get; } = new();
    public IAPPurchaseBackendRequests iapPurchaseBackendRequests { get; } = new();
}
