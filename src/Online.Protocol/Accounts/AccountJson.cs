using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>How requests and pushed messages are written; a text that misses a member or has a wrong one is refused.</summary>
[JsonSourceGenerationOptions(
    JsonSerializerDefaults.Web, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true, MaxDepth = 16,
    AllowOutOfOrderMetadataProperties = true, AllowDuplicateProperties = false,
    NumberHandling = JsonNumberHandling.Strict, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(AccountRequest))]
[JsonSerializable(typeof(PushedMessage))]
[JsonSerializable(typeof(StoredRequest))]
public sealed partial class AccountJson : JsonSerializerContext;
