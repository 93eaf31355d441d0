namespace Faceoff.GameCore.Cards;

/// <summary>A card or ability that protects its owner: it stops the next card or ability aimed at him or her.</summary>
public interface ICardDenier
{
    string Name { get; }

    void Consume(ActionCard deniedCard, Action? onComplete);

    void Consume(HeroBaseAbility deniedAbility, Action? onComplete = null);
}
