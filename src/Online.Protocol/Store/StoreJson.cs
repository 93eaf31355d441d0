using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Protocol.Store;

/// <summary>How the test store writes what it sells.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(List<StoreProduct>))]
public sealed partial class StoreJson : JsonSerializerContext;
