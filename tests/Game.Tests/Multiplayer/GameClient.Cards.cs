using Faceoff.Game.Player;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <content>A player who plays action cards, and whose hero does what he or she can.</content>
public sealed partial class GameClient
{
    private readonly Dictionary<string, int> played = [];

    /// <summary>All decks at the tables of this client are made of these kinds, and its player plays them. Abilities are always charged there.</summary>
    public void PlayCards(byte hero, params byte[] kinds)
    {
        PlayerData.customCardsDeck.Clear();
        for (var i = 0; i < GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK; i++) PlayerData.customCardsDeck.Add(kinds[i % kinds.Length]);
        foreach (var data in CardData.data) data.tier = kinds.Contains((byte)data.type) ? 1 : int.MaxValue;
        for (var other = Hero.Cowgirl; other < Hero.MAX; other++) HeroAbilityData.Get(other).handsToRecharge = 0;
        PlayerData.FavoriteHero = hero;
        player.PlaysCards = true;
        NotificationCenter.AddListener(note => Count((ActionCard)note.data!), NotificationType.UsedActionCard);
        NotificationCenter.AddListener(note => Count(((ActionCard)note.data!).Name), NotificationType.DeployedSecretCard);
        NotificationCenter.AddListener(note => Count(((HeroBaseAbility)note.data!).Name), NotificationType.FinishedAbility);
    }

    /// <summary>Plays a card, if there is one to be played now.</summary>
    public void PlayCard() => game.StartRoutine(RandomPlayer.PlayCard());

    /// <summary>Adds a complaint for each of these cards and heroes that all players together have used fewer than <paramref name="times"/> times.</summary>
    public void CheckCards(int times, params string[] names)
    {
        foreach (var name in names)
        {
            if (played.GetValueOrDefault(name) < times) complaints.Add($"{name} was played {played.GetValueOrDefault(name)} times");
        }
    }

    /// <summary>Counts a used card, unless its dice roll has failed. Secret cards are counted when they are laid down.</summary>
    private void Count(ActionCard card)
    {
        if (card is AbilityCard { IsDiceRollFailed: false }) Count(card.Name);
    }

    private void Count(string name) => played[name] = played.GetValueOrDefault(name) + 1;
}
