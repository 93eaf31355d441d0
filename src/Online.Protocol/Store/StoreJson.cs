using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Protocol.Store;

/// <summary>The JSON format of the test store's products.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(List<StoreProduct>))]
public sealed partial class StoreJson : JsonSerializerContext;
