using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A request of the game about the player's account. Each kind of request has a class of its own.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "kind")]
[JsonDerivedType(typeof(Authentication), "authentication")]
[JsonDerivedType(typeof(DeviceAuthentication), "deviceAuthentication")]
[JsonDerivedType(typeof(Registration), "registration")]
[JsonDerivedType(typeof(AccountDetails), "accountDetails")]
[JsonDerivedType(typeof(ChangeUserDetails), "changeUserDetails")]
[JsonDerivedType(typeof(BuyVirtualGoods), "buyVirtualGoods")]
[JsonDerivedType(typeof(GooglePlayPurchase), "googlePlayPurchase")]
[JsonDerivedType(typeof(IosPurchase), "iosPurchase")]
[JsonDerivedType(typeof(SocialConnect), "socialConnect")]
[JsonDerivedType(typeof(PushRegistration), "pushRegistration")]
[JsonDerivedType(typeof(AchievementList), "achievementList")]
[JsonDerivedType(typeof(LeaderboardList), "leaderboardList")]
[JsonDerivedType(typeof(LeaderboardData), "leaderboardData")]
[JsonDerivedType(typeof(NamedEvent), "event")]
[JsonDerivedType(typeof(MessageReceived), "messageReceived")]
public abstract class AccountRequest
{
    /// <summary>If a request is sent again, it needs the same id: then the service only repeats its answer, and books no payment twice.</summary>
    [JsonRequired]
    public Guid Id { get; init; } = Guid.NewGuid();

    /// <summary>Whether the request is kept on disk until it is answered.</summary>
    [JsonIgnore]
    public virtual bool IsDurable => false;

    /// <summary>Refuses null for a property: the JSON reader checks only the constructor's values.</summary>
    private protected static T Required<T>(T? value) => value ?? throw new JsonException("A value is missing.");
}
