using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>One player's row in the result of a hand.</summary>
public sealed class FaceoffHandRankViewItem : Component
{
    private AlignBust? bust;
    private byte heroOfBust;

    public UiLabel playerName { get; set; } = null!;

    /// <summary>The background of the hero's round frame.</summary>
    public UiSprite avatarSprite { get; set; } = null!;

    /// <summary>The centre of the round frame. It holds the hero's bust.</summary>
    public SceneObject bustAnchor { get; set; } = null!;

    /// <summary>The player's best five cards.</summary>
    public UiSprite[] cards { get; set; } = [];

    public UiSprite[] holeCards { get; set; } = [];

    public UiLabel rankName { get; set; } = null!;

    public SceneObject youHighlight { get; set; } = null!;

    public void SetData(Player player, bool isEveryoneElseFolded)
    {
        playerName.Text = player.Name;
        avatarSprite.Color = HeroSelector.heroRingColors[player.heroIndex];
        ShowHero(player.heroIndex);
        youHighlight.IsActive = player.localSeatIndex == 0;
        var isHidden = player.IsFolded || isEveryoneElseFolded;
        var isBusted = player.isBusted && !player.IsFolded;
        rankName.Text = player.IsFolded ? World.Localisation.Get("faceoffDialog.folded")
            : isBusted ? World.Localisation.Get("seat.busted")
            : isEveryoneElseFolded ? World.Localisation.Get("faceoffDialog.everyoneElseFoldedWinner")
            : GameController.Instance.Table.TitleOf(player);
        Show(cards, isHidden || isBusted ? null : player.GetBestHand(), isBusted);
        Show(holeCards, isHidden || isBusted ? null : player.GetHoleCards(), isBusted);
    }

    /// <summary>Turns the hero's eyes straight ahead again: they looked at a fixed point while the dialog slid in.</summary>
    public void LookAhead()
    {
        if (Object.IsActive) bust?.LookAtPos(bust.NeutralWorldPos, 0.3f, AlignBust.FastEyes, null);
    }

    private void ShowHero(byte hero)
    {
        if (bust is not null && heroOfBust == hero) return;
        bust?.Object.Destroy();
        (bust, heroOfBust) = (BustFactory.Create(hero, bustAnchor), hero);
        bust.Object.LocalPosition = AlignBust.localRingPosition;
    }

    private static void Show(UiSprite[] places, Hand? hand, bool isBusted)
    {
        for (var i = 0; i < places.Length; i++)
        {
            places[i].Enabled = !isBusted;
            places[i].SpriteName = hand is not null && i < hand.CountInUse ? hand.getCard(i).FaceSpriteName : Card.BackSpriteName;
        }
    }
}
