/*
 * Lays out playing cards in two rows, each with a caption and with its own state or animation.
 * Show places a card and runs its arranging action one frame later; Repeat restarts an animation
 * at a fixed interval, so that it can be watched again and again. The effects are built before the
 * cards, which use them when they burn.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a playing card in all its states, and with all its animations.</summary>
public sealed class Cards : Exhibit
{
    private const float Pause = 3f;

    /// <summary>
    /// The number of cards placed so far, from which Show derives the next place.
    /// </summary>
    private int count;

    protected override void Build(UiRoot root)
    {
        // Starts again at the first place if the exhibit is built more than once.
        count = 0;
        Parts.Sprite(root.Object, "panel-board", default, new(1400f, 800f), -20);
        TableScene.BuildEffects(root.Object);
        Show(root, "open", "AS", static _ => { });
        Show(root, "covered", "AS", static view => view.card.IsFaceUp = false);
        Show(root, "lit", "KH", static view => view.SetHighlighted(true));
        Show(root, "out of play", "QD", static view => view.SetDimmed(true));
        Show(root, "shot", "JC", static view => view.IsBurnt = true);
        Show(root, "split", "TD", static view =>
        {
            view.IsBurnt = true;
            // The second half is another card view under the same parent, slightly shifted and
            // turned, so that the two halves gape.
            var other = CardTemplates.Playing.Clone(view.Object.Parent).Require<CardView>();
            (other.Object.LocalPosition, other.Object.LocalScale) = (view.Object.LocalPosition + new Vector3(10f, -6f, 0f), view.Object.LocalScale);
            other.Object.LocalAngles = new(0f, 0f, -8f);
            // The clone is new and resets its look in its first frame too, so the copying has to
            // wait.
            MyTween.WaitForAFrame(other, () => other.ShowCopyOf(view));
            view.ShowPart(SplitCard.Upper);
            other.ShowPart(SplitCard.Lower);
        });
        Show(root, "nailed down", "TS", static view => view.card.IsFrozen = true);
        Show(root, "lifted", "9H", static view =>
        {
            // Only a covered card has something to peek at.
            view.card.IsFaceUp = false;
            view.StartPeeking(null);
        });

        Show(root, "turned", "2D", static view => Repeat(view, () => view.TurnCardOver(0.5f)));
        Show(root, "spun", "3C", static view => Repeat(view, () => view.SpinCardOnItself(12, 1.5f, null)));
        Show(root, "rocked", "4S", static view => Repeat(view, () => view.Wiggle(0.1f, null)));
        Show(root, "pulsing", "5H", static view => view.StartBobbingAnimation());
        Show(root, "looked through", "6D", static view => Repeat(view, () => view.ScanCard(1f, null)));
        Show(root, "to ashes", "8S", static view => Repeat(view, () =>
        {
            // Restore the burnt card by switching it off and on.
            view.Object.IsActive = false;
            view.Object.IsActive = true;
            view.overlayPanel.Alpha = 1f;
            FXUtils.BurnToAshes(view);
        }));
        Show(root, "burnt", "7C", static view => Repeat(view, () =>
        {
            // Clears the state of the previous round, so that each burn starts from an intact
            // card.
            view.IsBurnt = false;
            view.Burn(null);
        }));
    }

    private void Show(UiRoot root, string caption, string name, Action<CardView> arrange)
    {
        // Eight cards to a row, 160 apart from -560 to 560: the tenth card has count 9 and lands
        // at (-400, -140). There is room for 16; a seventeenth would cover the ninth.
        var place = new Vector2((count % 8 * 160f) - 560f, count / 8 == 0 ? 160f : -140f);
        count++;
        var view = CardTemplates.Playing.Clone(root.Object).Require<CardView>();
        (view.Object.LocalPosition, view.Object.LocalScale) = (new(place, 0f), new(1.25f));
        // Each view needs a card of its own, because the arranging actions change the card's
        // state.
        var card = Card.Create(name);
        card.IsFaceUp = true;
        view.SetCard(card);
        view.SetDepth(0);
        Parts.Label(root.Object, caption, place - new Vector2(0f, 112f), new(176f, 28f), 22f).Color = Parts.Cream;
        // A card resets its look in its first frame: arrange it after that.
        MyTween.WaitForAFrame(view, () => arrange(view));
    }

    /// <summary>
    /// The next round starts 3 seconds after the last one began, whether or not that has ended, so
    /// an action must be shorter than Pause.
    /// </summary>
    private static void Repeat(CardView view, Action act)
    {
        act();
        MyTween.Wait(view, Pause, () => Repeat(view, act));
    }
}
