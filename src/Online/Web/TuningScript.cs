/*
 * Answers a request for the tuning tables with one text that joins the named tables, each as a
 * JSON array of row objects. The request must pass its checks of action, id and password before a
 * table is read. The rows then go through Json, which pairs cells with heads, and Value, which
 * gives each cell its JSON type.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Web;

/// <summary>Returns the tuning tables, in the form in which a developer's game fetches them.</summary>
internal sealed class TuningScript(TuningTables tables, SharedSecrets secrets)
{
    private static readonly string[] Names = ["Tables", "CardsData", "HeroAbilitiesData", "GameConstantsOverrides", "AIProfiles", "XPToLevelUp"];

    public async Task<IResult> Answer(HttpRequest request)
    {
        var form = await Form.Read(request);
        // A request without a form goes on with its query alone; only a form that can't be read is
        // refused.
        if (form is null && request.HasFormContentType) return Results.BadRequest();
        string? Parameter(string name) => form?[name].FirstOrDefault() ?? request.Query[name].FirstOrDefault();
        if (Parameter("action") != TuningTablesForm.GetAllTables || Parameter("ssid") != secrets.TablesId || Parameter("pass") is not { } password)
            return Results.Text("MISSING_PARAM");
        // Compares in a time that doesn't depend on where the bytes differ, so that timing doesn't
        // reveal how much of a guess is right.
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(password), Encoding.UTF8.GetBytes(secrets.TablesPassword)))
            return Results.Text("PASS_ERROR");

        var reply = new StringBuilder(TuningTablesForm.Start);
        foreach (var name in Names)
        {
            if (tables.Rows(name) is { } rows)
                reply.Append(TuningTablesForm.NameStart).Append(name).Append(TuningTablesForm.NameEnd).Append(Json(rows));
        }

        return Results.Text(reply.ToString());
    }

    /// <summary>Returns the rows as objects with the column heads as names. Empty cells are left out: there the game keeps its own value.</summary>
    private static string Json(List<string[]> rows)
    {
        // The first row holds the heads, so the list must not be empty; heads alone give "[]".
        var heads = rows[0];
        return new JsonArray([.. rows.Skip(1).Select(row => new JsonObject(
            from cell in heads.Zip(row)
            where cell.First != "" && cell.Second != ""
            select KeyValuePair.Create<string, JsonNode?>(cell.First, Value(cell.Second))))]).ToJsonString();
    }

    private static JsonNode Value(string cell)
    {
        // The order matters: "12" becomes a whole number, "0.5" a fraction, "TRUE" a boolean.
        // "1,000" and "1e5" stay text, as neither style allows them.
        if (long.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole)) return whole;
        if (double.TryParse(cell, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number))
            return number;
        return bool.TryParse(cell, out var flag) ? flag : cell;
    }
}
