namespace Faceoff.Online.Content;

/// <summary>What a sack of one rarity may hold.</summary>
public sealed record Sack(Rarity Rarity, IReadOnlyList<Parcel> Parcels);
