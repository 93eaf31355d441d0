using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A named event with attributes, such as "player_save". Most requests of the game have this form.</summary>
public sealed class NamedEvent(string eventKey) : AccountRequest
{
    public string EventKey { get; } = eventKey;

    public JsonObject Attributes { get; set => field = Required(value); } = [];

    [JsonIgnore]
    public bool Durable { get; init; }

    [JsonIgnore]
    public override bool IsDurable => Durable;

    public NamedEvent Set(string name, long value) => Store(name, value);

    /// <summary>Sets a flag, which is sent as 1 or 0.</summary>
    public NamedEvent Set(string name, bool value) => Store(name, value ? 1L : 0L);

    public NamedEvent Set(string name, string value) => Store(name, value);

    public NamedEvent Set(string name, JsonObject value) => Store(name, value);

    private NamedEvent Store(string name, JsonNode value)
    {
        Attributes[name] = value;
        return this;
    }
}
