using System.Text.Json.Serialization;

namespace Faceoff.Online.Content;

/// <summary>A sentence that players can say at the table, and the number of the hero's facial animation for it.</summary>
public sealed record SpeechBubble([property: JsonPropertyName("animationID")] int AnimationId, int Price, string English, string Italian);
