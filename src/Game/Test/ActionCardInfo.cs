namespace Faceoff.GameCore.Test;

/// <summary>An action card in a script's deck, with the number that its dice will show; below 1 for a real roll.</summary>
public sealed record ActionCardInfo(CardType type, int diceOverride = -1)
{
    /// <param name="name">The kind, and the number if there is one: "FairPlay_6".</param>
    public static ActionCardInfo Parse(string name) => new(Enum.Parse<CardType>(ActionDeck.ParseCardNameAndDiceOverride(name, out var number)), number);

    /// <summary>The name that decks are set up with.</summary>
    public override string ToString() => $"{type}_{diceOverride}";

    public string ToShortString() => type.ToString();
}
