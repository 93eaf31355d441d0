using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Economy;

/// <summary>Reads receipts. Refuses a receipt that lacks a member.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(SignedReceipt))]
[JsonSerializable(typeof(StoreOrder))]
internal sealed partial class ReceiptJson : JsonSerializerContext;
