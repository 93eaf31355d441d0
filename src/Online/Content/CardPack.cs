namespace Faceoff.Online.Content;

/// <summary>A pack of action cards of one rarity, as the game's own table of packs describes it.</summary>
/// <param name="Rarity">The pack's own.</param>
/// <param name="ForSure">That of its first card.</param>
/// <param name="Rare">The chance of each other card to be rare or better.</param>
/// <param name="Epic">The same for epic.</param>
/// <param name="Legendary">The same for legendary.</param>
/// <param name="Cards">How many it holds.</param>
/// <param name="Gold">What a player gets for a card of this rarity who has it already.</param>
public sealed record CardPack(Rarity Rarity, Rarity ForSure, double Rare, double Epic, double Legendary, int Cards, int Gold)
{
    /// <param name="chance">From 0 to 1: the lower, the rarer the card.</param>
    public Rarity Draw(double chance) =>
        chance < Legendary ? Rarity.Legendary
        : chance < Epic ? Rarity.Epic
        : chance < Rare ? Rarity.Rare
        : Rarity.Common;
}
