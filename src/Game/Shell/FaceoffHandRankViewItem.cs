using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>One player's row in the result of a hand.</summary>
public sealed class FaceoffHandRankViewItem : Component
{
    private const string CardBack = "cardBg";

    public UiLabel playerName { get; set; } = null!;

    public UiSprite avatarSprite { get; set; } = null!;

    /// <summary>The best five cards.</summary>
    public UiSprite[] cards { get; set; } = [];

    public UiSprite[] holeCards { get; set; } = [];

    public UiLabel rankName { get; set; } = null!;

    public SceneObject youHighlight { get; set; } = null!;

    public void SetData(Player player, bool isEveryoneElseFolded)
    {
        playerName.Text = player.Name;
        avatarSprite.Color = player.IsPlaying ? HeroSelector.heroRingColors[player.heroIndex] : HeroSelector.heroRingColors[^1];
        youHighlight.IsActive = player.localSeatIndex == 0;
        var isHidden = player.IsFolded || isEveryoneElseFolded;
        var isBusted = player.isBusted && !player.IsFolded;
        rankName.Text = player.IsFolded ? "Fold"
            : isBusted ? "Busted"
            : isEveryoneElseFolded ? World.Localisation.Get("faceoffDialog.everyoneElseFoldedWinner")
            : player.GetBestHand().ToString();
        Show(cards, isHidden || isBusted ? null : player.GetBestHand(), isBusted);
        Show(holeCards, isHidden || isBusted ? null : player.GetHoleCards(), isBusted);
    }

    private static void Show(UiSprite[] places, Hand? hand, bool isBusted)
    {
        for (var i = 0; i < places.Length; i++)
        {
            places[i].Enabled = !isBusted;
            places[i].SpriteName = hand is not null && i < hand.CountInUse ? hand.getCard(i).FaceSpriteName : CardBack;
        }
    }
}
