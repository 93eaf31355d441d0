using System.Text.Json.Nodes;

namespace Faceoff.Online.Accounts;

/// <summary>Thrown when the rules refuse a request. The request's changes are undone, and the game gets the errors as the answer.</summary>
public sealed class RefusedException(string code, string message) : Exception(message)
{
    public string Code => code;

    /// <summary>The code that says why a receipt was refused; null for other refusals.</summary>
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
