namespace Faceoff.Online.Content;

/// <summary>A pack of chips or gold that the store sells for money.</summary>
public sealed record Pack(int Amount, decimal Price);
