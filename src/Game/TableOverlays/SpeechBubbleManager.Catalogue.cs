using System.Globalization;

namespace Faceoff.GameCore.TableOverlays;

/// <content>The list of all speech bubbles, and which of them the player has.</content>
public static partial class SpeechBubbleManager
{
    /// <summary>The speech bubbles that the player owns, by index.</summary>
    public static List<int> IndexesOwned => Bubbles.Instance.Owned;

    /// <summary>The indices of the speech bubbles that the player has chosen for the table, in order.</summary>
    public static List<int> IndexesActive => Bubbles.Instance.Active;

    /// <summary>The most speech bubbles that the player can choose for the table.</summary>
    public static int MaxActive => Bubbles.Instance.MaxActive;

    public static int NumAvailable => Data.Count;

    private static List<SpeechBubbleData> Data => Bubbles.Instance.Data;

    public static SpeechBubbleData GetSpeechBubbleData(int index) => Data[index];

    /// <summary>Stores the list of all speech bubbles, with their texts in the player's language.</summary>
    public static void LoadSpeechBubbleData(HxServerSpeechBubbleData serverData)
    {
        Data.Clear();
        for (var index = 0; index < serverData.Count; index++)
        {
            var key = "speechBubble." + index.ToString(CultureInfo.InvariantCulture);
            LanguageManager.AddWordToCurrentLocalisationDictionary(key, serverData.GetTextAt(index));
            var bubble = new SpeechBubbleData(IAPShop.Instance.GetSpeechBubblePrice(index), KnownAnimation(serverData.GetAnimationIdAt(index)));
            HxDebug.LogSF("SpeechBubble #{0} => price: {1}, animationID: {2}", index, bubble.price, bubble.animationID);
            Data.Add(bubble);
            if (bubble.price == 0 && !IndexesOwned.Contains(index)) IndexesOwned.Add(index);
        }

        RemoveUnknown(IndexesOwned, nameof(IndexesOwned));
        NotificationCenter.Post(NotificationType.ChangedLanguageSpeechBubbles);
    }

    /// <summary>Stores which speech bubbles the player owns, before the list of all is loaded.</summary>
    public static void LoadOwnedSpeechBubbles(List<int> ownedSpeechBubblesIndices)
    {
        Bubbles.Instance.Owned = ownedSpeechBubblesIndices;
        HxDebug.Log("IndexesOwned: " + string.Join(", ", IndexesOwned));
    }

    /// <summary>Takes the player's choice of speech bubbles from the account. If nothing is chosen, takes the first ones that the player owns.</summary>
    public static void LoadActiveSpeechBubbles(List<int> activeSpeechBubblesIndices, int maxActive)
    {
        (Bubbles.Instance.MaxActive, Bubbles.Instance.Active) = (maxActive, activeSpeechBubblesIndices);
        RemoveUnknown(IndexesActive, "speechbubblesActive");
        if (IndexesActive.RemoveAll(static index => !PlayerOwnsIndex(index)) > 0)
            HxDebug.LogError("!indexeActiveData.All(x => PlayerOwnsIndex(x))\nremoving indexes that you don't own!!!!");
        if (IndexesActive.Count == 0) IndexesActive.AddRange(Enumerable.Range(0, NumAvailable).Where(PlayerOwnsIndex).Take(maxActive));
        HxDebug.Log("IndexesActive: " + string.Join(", ", IndexesActive));
    }

    /// <summary>Stores a new choice of speech bubbles, which is saved with the rest of the profile.</summary>
    public static void SaveActiveIndexes(List<int> newIndexes)
    {
        if (newIndexes.SequenceEqual(IndexesActive)) return;
        Bubbles.Instance.Active = newIndexes;
        PlayerData.MarkAsChanged();
    }

    public static void OnBuySpeechBubble(int index) => IndexesOwned.Add(index);

    public static bool PlayerOwnsIndex(int index) => Data[index].price == 0 || IndexesOwned.Contains(index);

    private static int KnownAnimation(int? animationId)
    {
        if (animationId is not { } id) return -1;
        if (id >= 0 && id < AlignBust.animations.Length) return id;
        HxDebug.LogErrorSF("There is no face {0} for a speech bubble", id);
        return 0;
    }

    private static void RemoveUnknown(List<int> indexes, string tag)
    {
        if (indexes.RemoveAll(static index => index < 0 || index >= NumAvailable) > 0)
            HxDebug.LogErrorSF("!{0}.All(x => x >= 0 && x < NumAvailable)\nremoving invalid indexes!!!!", tag);
    }

    /// <summary>Three lists of speech bubbles: all, those that the player owns, and those that the player has chosen for the table.</summary>
    private sealed class Bubbles : HxInstance<Bubbles>
    {
        public List<SpeechBubbleData> Data { get; } = [];

        public List<int> Owned { get; set; } = [];

        public List<int> Active { get; set; } = [];

        public int MaxActive { get; set; }
    }
}
