using System.Text.Json.Nodes;

namespace Faceoff.Online.Accounts;

/// <summary>The rules say no: what the request changed is taken back, and the player gets the errors as the answer.</summary>
public sealed class RefusedException(string code, string message) : Exception(message)
{
    public string Code => code;

    /// <summary>The store's code for why it refuses a receipt; null for other refusals.</summary>
    public string? VerificationError { get; init; }

    public JsonObject Errors
    {
        get
        {
            var errors = new JsonObject { ["error"] = code, ["message"] = Message };
            if (VerificationError is not null) errors["verificationError"] = VerificationError;
            return errors;
        }
    }
}
