using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Economy;

/// <summary>How receipts are read; one that lacks a member is refused.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(SignedReceipt))]
[JsonSerializable(typeof(StoreOrder))]
internal sealed partial class ReceiptJson : JsonSerializerContext;
