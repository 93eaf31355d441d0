namespace Faceoff.GameCore.Test;

/// <summary>An action card in a script's deck, if need be with the number its dice will show.</summary>
public sealed record ActionCardInfo(CardType type, int diceOverride = -1)
{
    /// <summary>The name that decks are set up with.</summary>
    public override string ToString() => $"{type}_{diceOverride}";

    public string ToShortString() => type.ToString();
}
