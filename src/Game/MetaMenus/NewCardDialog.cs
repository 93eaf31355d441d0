using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The dialog in which the player opens a pack of action cards. The cards lie face down, and the player turns them over: a new card shines, and one that the
/// player already had burns and turns into gold. The service has already credited the whole pack.
/// </summary>
public sealed class NewCardDialog : Component
{
    private const float TimeToScatter = 1f;
    private const float TimeToLay = 0.6f;
    private const float TimeToMoveUp = 0.5f;
    private const float TimeToLook = 0.7f;
    private const float TimeBetweenFlips = 0.1f;

    /// <summary>The cards that the player already had, for the text that sums them up.</summary>
    private readonly List<PackCard> known = [];

    private bool isDone;

    public UnpackingCardAnimationHandler unpackingCardAnimationHandler { get; set; } = null!;

    /// <summary>Describes the card of the pack that the player has turned over last.</summary>
    public UiLabel categoryLabel { get; set; } = null!;

    public UIElementTransition okButton { get; set; } = null!;

    private Dialog dialog => field ??= Object.Require<Dialog>();

    /// <summary>Makes a new card shine for a moment.</summary>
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

    /// <summary>Shows a pack. The routine ends when the player closes the dialog.</summary>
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
            // The player gets the whole pack, even if some cards were never turned over.
            pack.Take();
            if (!App.isQuitting) Close();
        }
    }

    /// <summary>Turns over all cards that still lie face down. If there are none, the dialog closes.</summary>
    public void OnOkButtonMsg()
    {
        categoryLabel.Text = "";
        isDone = !unpackingCardAnimationHandler.FastFlipAllCards(TimeBetweenFlips);
    }

    protected override void OnCreate() => dialog.OnHideComplete = () => unpackingCardAnimationHandler.GridClear();

    /// <summary>Called when a card has been turned over: a new one shines, a duplicate turns into gold.</summary>
    internal IEnumerator OnFlippedCard(ActionCardInShopHelper card)
    {
        var (view, texts) = (card.actionCardView, World.Localisation);
        if (card.drawn.Gold == 0)
        {
            // If the card isn't enlarged, keep the label's text, which may sum up the cards that the player already had.
            if (card.isScaled) categoryLabel.Text = texts.Format("sackContent.actionCard", texts.Get($"rarity.{view.actionCard!.Rarity}"));
            yield return ShineNewCardCoroutine(view);
            yield return Wait.Seconds(TimeToLook);
            yield break;
        }

        // Collect the cards for the text that sums them up. An enlarged card gets a text of its own.
        if (!card.isScaled) known.Add(card.drawn);
        categoryLabel.Text = card.isScaled || known.Count == 1
            ? texts.Format("boughtpack.alreadyHasCard", texts.Get($"{card.drawn.Kind}.title"), card.drawn.Gold)
            : texts.Format("boughtpack.alreadyHasCards", known.Count, known.Sum(static card => card.Gold));
        yield return Wait.Seconds(TimeToLook);
        card.drawn.Take(view.Object.Position);
        yield return Wait.For(done => FXUtils.BurnToAshes(view, done));
        // Run this on the dialog, as the card's own routines end with the card.
        StartRoutine(unpackingCardAnimationHandler.RemoveFromGridAndRedistribute(card, TimeToMoveUp));
    }

    private void Close()
    {
        isDone = true;
        okButton.Hide();
        dialog.Close();
    }
}
