/*
 * Supplies seven gallery pages instead of one: Pages hands out Tables exhibits that share the same
 * stacks and differ in name and in two callbacks, which receive the game. The first callback does
 * nothing or folds a seat through FoldOne; the second brings about the state to show, by posting
 * notifications or by working on cards, avatars and abilities directly. OpenPile prepares the
 * opponent's cards for two of the pages. Build is empty because this object is not among its own
 * Pages, so Exhibit.All does not list it.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: what the table shows while an action card or an ability is used.</summary>
public sealed class CardsAtWork : Exhibit
{
    private static readonly int[] Stacks = [12450, 8200, 14900, 5300, 6050];

    protected override IEnumerable<Exhibit> Pages =>
    [
        new Tables("Instruction", Stacks, "AS7D9C", static _ => { }, static _ =>
        {
            NotificationCenter.Post(NotificationType.BlurGame);
            NotificationCenter.Post(NotificationType.ShowInstruction, "Choose who hands over [2ED6E6]3[-] shots.");
        }),
        new Tables("SeatChoice", Stacks, "AS7D9C", FoldOne, static _ =>
        {
            NotificationCenter.Post(NotificationType.AllowPlayerToChooseAnotherPlayer, 0);
            NotificationCenter.Post(NotificationType.ShowInstruction, "Choose who hands over [2ED6E6]3[-] shots.");
        }),
        new Tables("Dice", Stacks, "AS7D9C", FoldOne, static game =>
        {
            var card = ActionCard.CreateCard(CardType.ExplosiveBarrel)!;
            game.dealer.DealActionCardToPlayer(0, card);
            // The view is read only after the card has been dealt, since the cast and Roll both
            // rely on there being one.
            var view = (ActionCardView)card.view!;
            view.SetDepth(TableParts.PlayedCard);
            game.StartRoutine(DiceUI.Instance.Roll(view));
        }),
        // The local player looks at an opponent's action cards, with the pointer over one of them.
        new Tables("SeenCards", Stacks, "AS7D9C", static _ => { }, static game =>
        {
            var pile = OpenPile(game);
            ((ActionCardView)pile[0]).OnClick();
            ((ActionCardView)pile[1]).OnHover(over: true);
        }),
        new Tables("CardChoice", Stacks, "AS7D9C", static _ => { }, static game =>
        {
            var pile = OpenPile(game);
            // Index 3 is the last of the four cards that OpenPile spawns, so a shorter pile would
            // break this page. The card is picked before the swap and hovered over once everything
            // else is in place.
            var card = (ActionCardView)pile[3];
            ActionCardWithLocalSelection.SwapPrimaryFanToChooseCardsFan(pile);
            ViewBoardButtonManager.Instance.Show();
            NotificationCenter.Post(NotificationType.ShowInstruction, "Tap the card you take from MISS MAE.");
            card.OnHover(over: true);
        }),
        new Tables("AbilityInfo", Stacks, "AS7D9C", static _ => { }, static game =>
        {
            // Hovers over the ability of every seat at once, which a single pointer could not do,
            // to show all the texts in one picture.
            foreach (var seat in game.avatars) seat.abilityButton.powerFill.Object.Require<HeroAbilityInfo>().OnHover(over: true);
        }),
        new Tables("Ability", Stacks, "AS7D9C", FoldOne, static game =>
        {
            // One chained assignment gives the player's data and the avatar the same hero; they
            // are separate properties and must agree.
            game.LocalPlayer.heroIndex = game.avatars[0].HeroIndex = (byte)Hero.Doctor;
            (game.LocalPlayer.HandsLeftToWinToRechargeAbility, game.LocalPlayer.ShotsLeft) = (1, 4);
            game.avatars[0].abilityButton.UpdateState(withAnimation: false);
            // Takes the count from 1 to 0 after the button was drawn without animation, so the
            // page shows the change and not just its result.
            game.LocalPlayer.DecrementHandsLeftToWinToRechargeAbility(1);
            // The target of this delegate is evaluated now, not after the three seconds, so the
            // ability must already exist here.
            MyTween.Wait(game, 3f, game.avatars[0].abilityButton.Ability!.StartAbility);
        }),
    ];

    protected override void Build(UiRoot root)
    {
    }

    /// <summary>Gives an opponent four open action cards, and returns their fan.</summary>
    private static CardsFan OpenPile(GameController game)
    {
        // The fan of avatar 2 and the player game.Table[2] below must belong to the same seat, or
        // the cards shown would not be the cards owned.
        var pile = game.avatars[2].tableCustomDeck.GetFan();
        pile.Reset(showAnimation: false);
        foreach (var kind in (CardType[])[CardType.Lasso, CardType.NewSheriffInTown, CardType.SleightOfHand, CardType.CrookedDealer])
        {
            var card = ActionCard.CreateCard(kind)!;
            game.Table[2].AddActionCard(card);
            game.dealer.SpawnActionCardToFan(card, pile, skipAnimation: true);
            card.IsFaceUp = true;
        }

        return pile;
    }

    private static void FoldOne(GameController game) => game.Table[3].Fold(logAction: false);
}
