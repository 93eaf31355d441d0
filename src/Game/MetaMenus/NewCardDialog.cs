using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// Opens a pack of action cards. Its cards lie face down, and the player turns them over one by one: a new one shines, one that was there already burns and
/// leaves gold. The player has owned all of it since the service opened the sack with the pack.
/// </summary>
public sealed class NewCardDialog : Component
{
    private const float TimeToScatter = 1f;
    private const float TimeToLay = 0.6f;
    private const float TimeToMoveUp = 0.5f;
    private const float TimeToLook = 0.7f;
    private const float TimeBetweenFlips = 0.1f;

    /// <summary>Of the cards that are turned over at once, those that the player already had.</summary>
    private readonly List<PackCard> known = [];

    private bool isDone;

    public UnpackingCardAnimationHandler unpackingCardAnimationHandler { get; set; } = null!;

    /// <summary>Tells of the card that has just been turned over.</summary>
    public UiLabel categoryLabel { get; set; } = null!;

    public UIElementTransition okButton { get; set; } = null!;

    private Dialog dialog => field ??= Object.Require<Dialog>();

    /// <summary>Lets a card flash up that the player has just got.</summary>
    public static IEnumerator ShineNewCardCoroutine(CardViewBase cardView)
    {
        SimpleSoundManager.Play(CommonSounds.UNLOCK);
        cardView.PlayParticles();
        cardView.glow.Object.IsActive = true;
        try
        {
            yield return Motion.ValueTo(0f, 1f, 0.25f, alpha => cardView.glow.Alpha = alpha);
            yield return Motion.ValueTo(1f, 0f, 0.25f, alpha => cardView.glow.Alpha = alpha);
        }
        finally
        {
            cardView.glow.Object.IsActive = false;
            cardView.glow.Alpha = 1f;
        }
    }

    /// <summary>Shows a pack, as a step of a routine that goes on when the player has seen enough.</summary>
    public IEnumerator OpenCardPack(ParcelData pack)
    {
        isDone = false;
        known.Clear();
        unpackingCardAnimationHandler.GridClear();
        dialog.Show();
        try
        {
            categoryLabel.Text = "";
            yield return unpackingCardAnimationHandler.OpenSack(pack.Rarity);
            yield return unpackingCardAnimationHandler.ScatterCardsPile(pack.Cards, TimeToScatter);
            yield return unpackingCardAnimationHandler.DistributeToGridAtOnce(TimeToLay);
            categoryLabel.Key = "newCards.turn";
            okButton.Show();
            yield return Wait.Until(() => isDone);
        }
        finally
        {
            // However much of the pack the player has looked at, he or she has all of it.
            pack.Take();
            if (!App.isQuitting) Close();
        }
    }

    /// <summary>Turns over all cards that still lie face down. If there are none, the player is done.</summary>
    public void OnOkButtonMsg()
    {
        categoryLabel.Text = "";
        isDone = !unpackingCardAnimationHandler.FastFlipAllCards(TimeBetweenFlips);
    }

    protected override void OnCreate() => dialog.OnHideComplete = () => unpackingCardAnimationHandler.GridClear();

    /// <summary>Shows what a card is that was turned over: a new one shines, one that the player had burns and leaves gold.</summary>
    internal IEnumerator OnFlippedCard(ActionCardInShopHelper card)
    {
        var (view, texts) = (card.actionCardView, World.Localisation);
        if (card.drawn.Gold == 0)
        {
            // If several cards turn over at once, the label tells only of those that burn.
            if (card.isScaled) categoryLabel.Text = texts.Format("sackContent.actionCard", texts.Get($"rarity.{view.actionCard!.Rarity}"));
            yield return ShineNewCardCoroutine(view);
            yield return Wait.Seconds(TimeToLook);
            yield break;
        }

        // If several cards burn at once, one text tells of all of them.
        if (!card.isScaled) known.Add(card.drawn);
        categoryLabel.Text = card.isScaled || known.Count == 1
            ? texts.Format("boughtpack.alreadyHasCard", texts.Get($"{card.drawn.Kind}.title"), card.drawn.Gold)
            : texts.Format("boughtpack.alreadyHasCards", known.Count, known.Sum(static card => card.Gold));
        yield return Wait.Seconds(TimeToLook);
        card.drawn.Take(view.Object.Position);
        yield return Wait.For(done => FXUtils.BurnToAshes(view, done));
        // The card is destroyed here, and would end a routine of its own.
        StartRoutine(unpackingCardAnimationHandler.RemoveFromGridAndRedistribute(card, TimeToMoveUp));
    }

    private void Close()
    {
        isDone = true;
        okButton.Hide();
        dialog.Close();
    }
}
