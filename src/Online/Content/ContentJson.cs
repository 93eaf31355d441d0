using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Content;

/// <summary>Reads the content files. Comments are allowed; a missing or unknown member is an error.</summary>
[JsonSourceGenerationOptions(
    JsonSerializerDefaults.General, PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, ReadCommentHandling = JsonCommentHandling.Skip,
    AllowTrailingCommas = true, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, UseStringEnumConverter = true,
    RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(NewAccount))]
[JsonSerializable(typeof(Prices))]
[JsonSerializable(typeof(List<Sack>))]
[JsonSerializable(typeof(List<Goal>))]
[JsonSerializable(typeof(List<SpeechBubble>))]
[JsonSerializable(typeof(Leaderboards))]
internal sealed partial class ContentJson : JsonSerializerContext;
