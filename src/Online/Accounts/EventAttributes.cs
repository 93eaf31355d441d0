/*
 * Gives typed access to the JSON object of a request: a reader returns a value of the right type
 * and range, or throws the RefusedException from Wrong, whose text AccountSession sends back as
 * the error.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>The values that come with a request. Each is checked when it is read.</summary>
public sealed class EventAttributes(JsonObject attributes)
{
    private const int LongestText = 4096;

    /// <summary>
    /// Also true for a name whose value is JSON null, which the readers refuse.
    /// </summary>
    public bool Has(string name) => attributes.ContainsKey(name);

    /// <summary>
    /// Reads a long and checks its range before the cast, so 3000000000 is refused, not wrapped; so
    /// are 1.5 and a missing name.
    /// </summary>
    public int Number(string name, int least = int.MinValue) =>
        attributes[name] is JsonValue value && value.TryGetValue<long>(out var number) && number >= least && number <= int.MaxValue
            ? (int)number
            : throw Wrong(name, $"a whole number from {least} to {int.MaxValue}");

    public string Text(string name, int longest = LongestText) =>
        attributes[name] is JsonValue value && value.TryGetValue<string>(out var text) && text.Length <= longest
            ? text
            : throw Wrong(name, $"a text of at most {longest} characters");

    public bool Flag(string name) =>
        attributes[name] is JsonValue value && value.TryGetValue<bool>(out var flag) ? flag : throw Wrong(name, "true or false");

    public JsonObject Object(string name) => attributes[name] as JsonObject ?? throw Wrong(name, "an object");

    private static RefusedException Wrong(string name, string expected) => new(AccountErrors.Unknown, $"\"{name}\" must be {expected}.");
}
