using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Economy;

/// <summary>The JSON format of store receipts. No value may be missing.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(SignedReceipt))]
[JsonSerializable(typeof(StoreOrder))]
internal sealed partial class ReceiptJson : JsonSerializerContext;
