namespace Faceoff.Online.Content;

/// <summary>A thing that a sack contains with some probability, independently of the others.</summary>
public sealed record Parcel(string Type, int Amount, double Probability, Rarity? Rarity = null)
{
    public const string Chips = "chips";
    public const string Gold = "gold";
    public const string ActionCard = "actionCard";
    public const string Hero = "avatar";
    public const string SpeechBubble = "speechBubble";
    public const string CardPack = "cardPack";

    public bool IsCurrency => Type is Chips or Gold;

    public bool IsKnown => IsCurrency || Type is ActionCard or Hero or SpeechBubble or CardPack;
}
