using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The JSON format of requests and pushed messages. A text in which a member is missing or has a wrong type is refused.</summary>
[JsonSourceGenerationOptions(
    JsonSerializerDefaults.Web, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true, MaxDepth = 16,
    AllowOutOfOrderMetadataProperties = true, AllowDuplicateProperties = false,
    NumberHandling = JsonNumberHandling.Strict, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(AccountRequest))]
[JsonSerializable(typeof(PushedMessage))]
[JsonSerializable(typeof(StoredRequest))]
public sealed partial class AccountJson : JsonSerializerContext;
