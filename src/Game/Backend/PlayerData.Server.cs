using System.Globalization;
using Faceoff.GameCore.BackendLink.Requests;

namespace Faceoff.GameCore.Backend;

/// <content>Takes over the profile from the account.</content>
public static partial class PlayerData
{
    /// <summary>
    /// Takes over both balances after the account is loaded. Creates new objects for them, so that a late answer to an earlier request can't change them.
    /// </summary>
    public static void SyncCurrenciesFromServer(int newChips, int newGold)
    {
        currency.chips = new(newChips);
        currency.gold = new(newGold);
    }

    /// <summary>Takes over the player's name from the account.</summary>
    public static void SyncNameFromServer(string name) => HxPrefs.Instance.SetString(LastNameKey, name);

    /// <summary>Takes over the profile that the account has stored. Missing values become those of a new player.</summary>
    public static void ExtractFromServerData(HxServerData playerData)
    {
        SyncPlayerDataFromServer(playerData.GetInt, ReadDeck(playerData.GetString("customCardsDeck")), playerData.GetString("actionCardBack"));
        var seenCards = playerData.GetString("seenCards");
        CardsViewerDialog.AddSeenCards(seenCards);
        var told = PlayerDataBackendRequests.Describe().Attributes;
        // The next save reports all values that differ from `told`. So `told` must hold the account's values, even if this machine has newer ones.
        told["seenCards"] = seenCards;
        told["lastDay"] = playerData.GetInt("lastDay");
        // `told` must hold only what the account has stored. Remove all other values from `told`, so that the next save reports them.
        foreach (var (name, _) in told.Where(member => !playerData.ContainsKey(member.Key)).ToList()) told.Remove(name);
        Profile.Instance.Told = new(told);
    }

    /// <param name="numbers">Returns the account's value for a name; if null, a new player's value is used.</param>
    /// <param name="customCardsDeck">The kinds of the cards in the player's deck.</param>
    /// <param name="actionCardBack">The name of the card back that the player has chosen.</param>
    public static void SyncPlayerDataFromServer(Func<string, int?> numbers, IEnumerable<byte> customCardsDeck, string actionCardBack)
    {
        var profile = Profile.Instance;
        Numbers.Take(numbers);
        HxDebug.LogSF("Synched from server xp:{0}, level:{1}, favoriteHero: {2}", XpGet(), LevelGet(), (Hero)FavoriteHero);
        byte[] deck = [.. customCardsDeck];
        profile.CustomCardsDeck.Clear();
        profile.CustomCardsDeck.AddRange(deck);
        profile.EncryptedActionCardBack = HxEncryption.Encrypt(actionCardBack);
        profile.Told = new([]);
        profile.ShouldSave = new(
            XpGet(), LevelGet(), static () => BackendManager.Instance.eventHandler.playerDataRequests.SavePlayerData(OnSuccessfulSaveData));
    }

    /// <summary>Takes over only XP and level from the account. Which cards are unlocked depends on them.</summary>
    public static void SyncProgressFromServer(int xp, int level) =>
        (Profile.Instance.Xp.Value, Profile.Instance.Level.Value) = (xp, level);

    /// <summary>Sets the profile to that of a player who is new to the game.</summary>
    public static void FTUEPlayerData()
    {
        var icon = IconsManager.InstanceIfAny?.GetRandomIndex(World.Current.Random);
        SyncPlayerDataFromServer(
            name => name == "icon" ? icon : null, ActionDeck.GetDeckDataFTUE(UnlockedCards), nameof(ActionCardsCustomBack.Type.Normal));
    }

    /// <summary>Creates the cards of the player's deck. A player without a deck gets the default one.</summary>
    public static void RestorePlayerDeck(List<ActionCard> deck)
    {
        if (customCardsDeck.Count == 0) customCardsDeck.AddRange(ActionDeck.GetDeckDataDefault(UnlockedCards));
        RestoreDeck(customCardsDeck, deck);
        HxDebug.LogSF("Restored: {0} cards", deck.Count);
    }

    public static void SavePlayerDeck(List<ActionCard> deck)
    {
        SaveDeck(deck, customCardsDeck);
        shouldSavePlayerData?.CheckIfShouldSave();
    }

    public static void SaveDeck(List<ActionCard> source, List<byte> dest)
    {
        dest.Clear();
        foreach (var card in source) dest.Add(card.GetActionCardByteCode());
    }

    public static void RestoreDeck(List<byte> source, List<ActionCard> dest)
    {
        dest.Clear();
        foreach (var code in source)
        {
            if (ActionCard.CreateCardFromByte(code) is { } card) dest.Add(card);
        }
    }

    private static void OnSuccessfulSaveData(HxServerData response) => XPInfoManager.OnSuccessfulPlayerSaveData(response);

    /// <summary>Returns the numbers in a text such as "[3, 7, 12]", without those that are too large for a card.</summary>
    private static List<byte> ReadDeck(string text)
    {
        var deck = new List<byte>();
        foreach (var piece in text.Split(','))
        {
            var digits = string.Concat(piece.Where(char.IsAsciiDigit));
            if (byte.TryParse(digits, CultureInfo.InvariantCulture, out var kind)) deck.Add(kind);
        }

        return deck;
    }
}
