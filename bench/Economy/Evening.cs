namespace Faceoff.Bench.Economy;

/// <summary>What an evening was like for one player.</summary>
/// <param name="Chips">The chips in the account before the first buy-in.</param>
/// <param name="Gold">The gold in the account at the start of the evening.</param>
/// <param name="Earned">The gold earned since the end of the previous evening.</param>
/// <param name="Level">The player's level at the end of the evening.</param>
/// <param name="IsBroke">Whether the chips left after playing, before any rewards, are too few for any table.</param>
/// <param name="Adverts">The adverts watched to get enough chips for a table.</param>
/// <param name="Claimed">The achievements and missions whose reward the player has claimed.</param>
/// <param name="Sacks">The sacks that the player has opened.</param>
/// <param name="News">The cards, heroes and speech bubbles that are new to the player.</param>
/// <param name="Area">The area of the player's table.</param>
internal sealed record Evening(int Chips, int Gold, int Earned, int Level, bool IsBroke, int Adverts, int Claimed, int Sacks, int News, int Area);
