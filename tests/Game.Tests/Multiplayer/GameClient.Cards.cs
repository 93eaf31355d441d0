namespace Faceoff.GameCore.Tests.Multiplayer;

/// <content>A player who plays action cards.</content>
public sealed partial class GameClient
{
    private readonly HashSet<CardType> played = [];

    /// <summary>All decks at the tables of this client are made of these kinds, and its player plays them.</summary>
    public void PlayCards(params byte[] kinds)
    {
        PlayerData.customCardsDeck.Clear();
        for (var i = 0; i < GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK; i++) PlayerData.customCardsDeck.Add(kinds[i % kinds.Length]);
        foreach (var data in CardData.data) data.tier = kinds.Contains((byte)data.type) ? 1 : int.MaxValue;
        player.PlaysCards = true;
        NotificationCenter.AddListener(note => played.Add(((ActionCard)note.data!).Type), NotificationType.SelectedActionCard);
    }

    /// <summary>Complains of each of these kinds that nobody has played.</summary>
    public void CheckCards(params byte[] kinds)
    {
        foreach (var kind in kinds)
        {
            if (!played.Contains((CardType)kind)) complaints.Add($"Nobody has played {(CardType)kind}");
        }
    }
}
