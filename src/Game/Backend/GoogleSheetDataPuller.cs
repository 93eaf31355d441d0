/*
 * Fetches tables of balance values and writes them over the values that the game is using. Pull
 * makes the client on first use, and Connect subscribes ParseDataFromGoogleDoc to its answers.
 * That method hands each table to Apply, which picks a handler by the table's name. The handlers
 * for cards, heroes and constants read the names and numbers of all rows before they change
 * anything, so an exception while reading these leaves the old values in place.
 */
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// Lets developers change the game's balance values without a new build: fetches data tables with new values from the service. The new values apply until the
/// program ends. Ignores a data table with a mistake.
/// </summary>
public sealed class GoogleSheetDataPuller : HxInstance<GoogleSheetDataPuller>, IDisposable
{
    private const int MostOfAnything = 100;

    private TuningTablesClient? client;

    public GoogleSheetDataPuller()
    {
        World.Current.EndWithWorld(this);
        DebugViewManager.AddPage(OnDebugView);
    }

    /// <summary>Whether the game fetches the developers' new card, hero and bot values at each start.</summary>
    public bool ToggleOnBootGetFromGoogleSheet
    {
        // Without a stored value the default 0 applies, so the switch is off.
        get => MachineSettings.Instance.GetInt(nameof(ToggleOnBootGetFromGoogleSheet), 0) == 1;
        set => MachineSettings.Instance.SetInt(nameof(ToggleOnBootGetFromGoogleSheet), value ? 1 : 0);
    }

    /// <summary>Requests the developers' new values for cards, heroes and bots. Only the debug page shows a failure.</summary>
    public void Pull()
    {
        HxDebug.Log("<color=yellow>Retrieving all data tables from the Cloud.</color>");
        // Later calls reuse the client, so the handler and the frame callback are registered just
        // once. The id and password are also read only here, at the first call.
        client ??= Connect();
        client.RetrieveAllTables();
    }

    public void Dispose() => client?.Dispose();

    internal void ParseDataFromGoogleDoc(string query, IReadOnlyList<string> names, IReadOnlyList<string> tables)
    {
        _ = new ModalDialogInfo("Data retrieved", "Cards Data has been retrieved from Google Sheet");
        // The answer to any other query ends here, after the dialog.
        if (query != TuningTablesForm.GetAllTables) return;
        HxDebug.Log("<color=yellow>All data tables retrieved from the cloud.\n</color>");
        // Names and tables belong together by position, and Zip stops at the shorter list: with
        // six names and five tables, the sixth name is ignored.
        foreach (var (name, json) in names.Zip(tables))
        {
            try
            {
                Apply(name, json);
            }
            catch (Exception exception)
            {
                // A data table with a mistake must not stop the game, which goes on with the old values.
                HxDebug.LogErrorSF("The table {0} is left as it was: {1}", name, exception.Message);
            }
        }
    }

    /// <summary>
    /// Names must match exactly, including case, except that every name beginning with XPToLevelUp
    /// goes to XPInfoManager. A table with an unknown name is skipped without a message.
    /// </summary>
    private static void Apply(string name, string json)
    {
        if (name == "Tables") TableData.UpdateTablesDataFromGoogle(json);
        else if (name == "CardsData") HandleCardsTable(json);
        else if (name == "HeroAbilitiesData") HandleHeroAbilitiesTable(json);
        else if (name == "GameConstantsOverrides") HandleGameConstantsOverrides(json);
        else if (name == "AIProfiles") BotProfiles.Update(json);
        else if (name.StartsWith("XPToLevelUp", StringComparison.Ordinal)) XPInfoManager.UpdateFromGoogle(json);
    }

    private static void HandleCardsTable(string json)
    {
        // ConvertAll reads each row and returns its changes as a delegate, which runs only further
        // down. If the third of five rows throws here, none of the five is applied and the bags
        // aren't reset.
        var changes = Array.ConvertAll(TuningRow.ReadAll(json), static row =>
        {
            var (card, rarity) = (CardData.Get(row.Name("Type", CardType.MAX)), row.Name("Rarity", RarityType.Max));
            var (dice, y, z) = (row.NumberIfAny("Chance (X)", 0, 9), Amount(row, "Y"), Amount(row, "Z"));
            var (inPacks, shots) = (row.Number("Buy Probability", 0, MostOfAnything), row.Number("Shots (Mana)", 0, byte.MaxValue));
            var (weight, tier) = (row.Number("Weight For Cash Games", 0, MostOfAnything), row.Number("Tier", 1, MostOfAnything));
            return (Action)(() =>
            {
                card.rarity = rarity;
                // NumberIfAny and FlagIfAny can give null, and then the card keeps its old value.
                // Rarity, shots, weight and tier have no such fallback and are overwritten by each
                // row.
                card.minDiceValue = dice ?? card.minDiceValue;
                card.y = y ?? card.y;
                card.z = z ?? card.z;
                CardData.AddInCardsBagWhenBuying(rarity, card.type, inPacks);
                card.shots = (byte)shots;
                card.modifiesHoldemCards = row.FlagIfAny("All-In Protected") ?? card.modifiesHoldemCards;
                card.worksOnFoldedPlayers = row.FlagIfAny("Works on Folded") ?? card.worksOnFoldedPlayers;
                card.weightForCashGames = weight;
                card.canBeUsedPreflop = row.FlagIfAny("Works on Preflop") ?? card.canBeUsedPreflop;
                card.tier = tier;
            });
        });
        // Take the old bags before the reset, as the changes fill the new ones and the loop below
        // puts old ones back. This relies on the reset making a new collection instead of emptying
        // this one.
        var before = CardData.cardsBagWhenBuying;
        CardData.ResetCardsBagWhenBuying();
        foreach (var change in changes) change();
        // The index of a bag is its rarity. A missing bag and one of size 0 both fail the pattern
        // below.
        foreach (var (rarity, bag) in before.Index())
        {
            // If the fetched data has no cards of a rarity, keep selling the old ones.
            if (CardData.cardsBagWhenBuying[rarity] is not { Size: > 0 }) CardData.cardsBagWhenBuying[rarity] = bag;
        }

        static int? Amount(TuningRow row, string column) => row.NumberIfAny(column, 0, MostOfAnything);
    }

    private static void HandleHeroAbilitiesTable(string json)
    {
        // As with the cards, the type, shots and hands of all rows are read before the first
        // ability changes. The upper limit of 255 lets both numbers fit the byte casts.
        var changes = Array.ConvertAll(TuningRow.ReadAll(json), static row =>
        {
            var ability = HeroAbilityData.Get(row.Name("Type", Hero.MAX));
            var (shots, hands) = (row.Number("Shots (Mana)", 0, byte.MaxValue), row.Number("Hands to Recharge", 0, byte.MaxValue));
            return (Action)(() =>
            {
                (ability.shots, ability.handsToRecharge) = ((byte)shots, (byte)hands);
                ability.modifiesHoldemCards = row.FlagIfAny("All-In Protected") ?? ability.modifiesHoldemCards;
                ability.canBeUsedInPreflop = row.FlagIfAny("Works on Preflop") ?? ability.canBeUsedInPreflop;
            });
        });
        foreach (var change in changes) change();
    }

    private static void HandleGameConstantsOverrides(string json)
    {
        var changes = Array.ConvertAll(TuningRow.ReadAll(json), static row => (Name: row.Text("Name"), Value: row.Number("Value", 0, int.MaxValue)));
        foreach (var (name, value) in changes)
        {
            // A refused override is only logged, and the loop goes on, so the other constants
            // still take effect.
            if (!GameConstants.Override(name, value)) HxDebug.LogWarningSF("{0} can't be {1}", name, value);
        }

        // Posted once after the whole loop, so that listeners see all new constants together. A
        // table without rows posts nothing.
        if (changes.Length > 0) NotificationCenter.Post(NotificationType.GameConstantOveridden);
    }

    private TuningTablesClient Connect()
    {
        var settings = MachineSettings.Instance;
        var made = new TuningTablesClient(OnlineServices.Instance.Address, settings.GetString("tablesId", ""), settings.GetString("tablesPassword", ""));
        made.Processed += ParseDataFromGoogleDoc;
        // The handler is attached before Dispatch is registered, so no answer can be dispatched
        // without it.
        World.Current.At(FramePhase.Input, made.Dispatch);
        return made;
    }

    private void OnDebugView()
    {
        var gui = World.Current.Gui;
        // The exclusive or with true flips the stored setting, but fetches nothing by itself.
        if (gui.Button($"On boot get from Google Sheet: {ToggleOnBootGetFromGoogleSheet}")) ToggleOnBootGetFromGoogleSheet ^= true;
        if (gui.Button("Get From Google Sheet")) Pull();
        // Before the first Pull there is no client, and so no status to show.
        if (client is not null) gui.Label(client.Status);
    }
}
