namespace Faceoff.GameCore.Test;

/// <summary>An action card in a scripted deck, with the number that its dice will show; below 1 for a real roll.</summary>
public sealed record ActionCardInfo(CardType type, int diceOverride = -1)
{
    /// <param name="name">The kind of card and, if fixed, the number that its dice will show: "FairPlay_6".</param>
    public static ActionCardInfo Parse(string name) => new(Enum.Parse<CardType>(ActionDeck.ParseCardNameAndDiceOverride(name, out var number)), number);

    /// <summary>Returns the card's name for a scripted deck: "FairPlay_6".</summary>
    public override string ToString() => $"{type}_{diceOverride}";

    public string ToShortString() => type.ToString();
}
