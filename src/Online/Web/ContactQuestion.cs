using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Web;

/// <summary>A question that a player asks from the game's settings, with facts about the device.</summary>
internal sealed partial record ContactQuestion(
    string DeviceModel, string OperatingSystemName, string UserId, string DisplayName, string UserTextQuery, int DeviceType = 0, int OperatingSystemFamily = 0)
{
    /// <exception cref="JsonException">The text is no question.</exception>
    public static ContactQuestion Parse(string text) =>
        JsonSerializer.Deserialize(text, QuestionJson.Default.ContactQuestion) ?? throw new JsonException("The question is empty.");

    public string ToJson() => JsonSerializer.Serialize(this, QuestionJson.Default.ContactQuestion);

    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
    [JsonSerializable(typeof(ContactQuestion))]
    private sealed partial class QuestionJson : JsonSerializerContext;
}
