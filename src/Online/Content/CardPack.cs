namespace Faceoff.Online.Content;

/// <summary>A pack of action cards of one rarity, as the game's own table of packs describes it.</summary>
/// <param name="Rarity">The rarity of the pack.</param>
/// <param name="ForSure">The rarity of the pack's first card.</param>
/// <param name="Rare">The chance of each card after the first to be rare or better.</param>
/// <param name="Epic">The chance of each card after the first to be epic or better.</param>
/// <param name="Legendary">The chance of each card after the first to be legendary.</param>
/// <param name="Cards">The number of cards in the pack.</param>
/// <param name="Gold">The gold for a drawn card that the player already owns. It applies to cards of this pack's rarity, even from other packs.</param>
public sealed record CardPack(Rarity Rarity, Rarity ForSure, double Rare, double Epic, double Legendary, int Cards, int Gold)
{
    /// <param name="chance">A random number from 0 to 1. The lower it is, the rarer is the card.</param>
    public Rarity Draw(double chance) =>
        chance < Legendary ? Rarity.Legendary
        : chance < Epic ? Rarity.Epic
        : chance < Rare ? Rarity.Rare
        : Rarity.Common;
}
