/*
 * Draws immediate-mode buttons that call the fans' own methods, so each click runs the same code
 * as the game. New cards join fan1, most buttons act on its last card, and fan2 only receives
 * cards moved out of fan1.
 */
namespace Faceoff.GameCore.TableView;

/// <summary>Debug buttons to try out how cards join, leave and change fans.</summary>
public sealed class CardsFanTester : Component
{
    private const int Turns = 12;
    private const float SpinTime = 1.5f;

    /// <summary>
    /// Passed to the toggle and overwritten with its result on each OnGui call, so the choice lasts
    /// between calls.
    /// </summary>
    private bool skipShowToPlayer;

    public CardsFan fan1 { get; set; } = null!;

    public CardsFan fan2 { get; set; } = null!;

    /// <summary>The template of the cards that are added.</summary>
    public Template cardPrefabTemp { get; set; } = null!;

    /// <summary>The place from which added cards fly.</summary>
    public SceneObject src { get; set; } = null!;

    public ActionCardView actionCard { get; set; } = null!;

    protected override void OnGui()
    {
        var gui = World.Gui;
        skipShowToPlayer = gui.Toggle(skipShowToPlayer, "Skip Show to Player");
        if (gui.Button("Add card")) AddCard();
        // Read after the add button, so a card added in this call is already the last one. With an
        // empty fan it is null, and the card buttons below do nothing.
        var card = fan1.Count > 0 ? fan1[^1] : null;
        if (gui.Button("Delete card")) card?.DeleteCard(withAnimation: true);
        if (gui.Button("Move card to pos")) card?.MoveCardTo(new(1f, 0f, 0f), 1f, skipShowToPlayer);
        if (gui.Button("Move card to other fan") && card is not null) fan1.SwapCradToAnotherFan(card, fan2, skipShowToPlayer);
        if (gui.Button("Highlight last card")) card?.SetHighlighted(true);
        if (gui.Button("Expand")) fan1.Expand();
        if (gui.Button("Contract")) fan1.Contract();
        if (gui.Button("Spin")) actionCard.SpinCardOnItself(Turns, SpinTime, null);
    }

    private void AddCard()
    {
        var card = Pool.Get(cardPrefabTemp).Spawn(fan1.Object).Object.Require<CardViewBase>();
        card.SetCard(Card.Create("AS"));
        card.SetHighlighted(false);
        (card.Object.Position, card.Object.LocalRotation) = (src.Position, src.LocalRotation);
        // Without animateScale, the card takes the fan's scale at once. If skipShowToPlayer is
        // set, AddCard also resets the rotation copied from src.
        fan1.AddCard(card, skipShowToPlayer, animateScale: false);
    }
}
