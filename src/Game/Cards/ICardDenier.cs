namespace Faceoff.GameCore.Cards;

/// <summary>What a player has laid down to swallow the next card or ability aimed at him or her.</summary>
public interface ICardDenier
{
    string Name { get; }

    void Consume(ActionCard deniedCard, Action? onComplete);

    void Consume(HeroBaseAbility deniedAbility, Action? onComplete = null);
}
