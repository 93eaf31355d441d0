using System.Text.Json.Serialization;

namespace Faceoff.Online.Content;

/// <summary>A line that players may say at the table, with the face that goes with it.</summary>
public sealed record SpeechBubble([property: JsonPropertyName("animationID")] int AnimationId, int Price, string English, string Italian);
