using System.Text.Json.Nodes;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>A player's question, with facts about the player and the machine that help to answer it.</summary>
public sealed class HxContuctData(string userId, string displayName, string userTextQuery)
{
    /// <summary>Returns the data as JSON in ASCII, as the encryption loses other characters.</summary>
    public string ToJson()
    {
        var machine = World.Current.Machine;
        return new JsonObject
        {
            ["deviceType"] = (int)machine.Type,
            ["deviceModel"] = machine.Model,
            ["operatingSystemFamily"] = (int)machine.SystemFamily,
            ["operatingSystemName"] = machine.SystemName,
            ["userId"] = userId,
            ["displayName"] = TextCipher.Escape(displayName),
            ["userTextQuery"] = TextCipher.Escape(userTextQuery),
        }.ToJsonString();
    }
}
