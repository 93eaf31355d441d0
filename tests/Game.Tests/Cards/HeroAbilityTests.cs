using static Faceoff.GameCore.GameFlow.GameController;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>How a hero's ability is paid for, does its work, and is charged again.</summary>
public sealed class HeroAbilityTests : CardRun
{
    private Player Local => Game.LocalPlayer;

    [Fact]
    public void A_charged_ability_starts_with_a_tap_on_its_hero()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Play(frames: 30, Frame);
        Become(0, Hero.Doctor);
        (Local.ShotsLeft, Local.HandsLeftToWinToRechargeAbility) = (3, 1);
        Game.avatars[0].OnClick();
        Assert.False(HeroBaseAbility.abilityBusy);

        Local.DecrementHandsLeftToWinToRechargeAbility(1);
        Game.avatars[0].OnClick();
        Assert.Equal((true, true, true), (HeroBaseAbility.abilityBusy, Game.UsingActionOrHeroPower, HeroBaseAbility.IsActing));
        var finished = 0;
        On(NotificationType.FinishedAbility, _ => finished++);
        PlayUntil(() => !HeroBaseAbility.abilityBusy, within: 30);
        Assert.Equal((1, 7, 2, false), (finished, Local.ShotsLeft, Local.HandsLeftToWinToRechargeAbility, Game.UsingActionOrHeroPower));
        CheckOrCall(Local);
        PlayUntil(() => Table.CurrentSeatIndex == 1, within: 30);
    }

    /// <summary>Only its owner's client asks whether an ability would work. It says why not.</summary>
    [Theory]
    [InlineData(PokerStageType.PreFlop, false, "ability.cannotUseNowBecauseCannotBeUsedPreflop")]
    [InlineData(PokerStageType.Flop, true, "ability.cannotUseNowBecauseHoldemCardsAreFrozen")]
    public void An_ability_that_would_not_work_is_not_paid_for(PokerStageType stage, bool isFrozen, string reason)
    {
        var refusals = new List<string>();
        On(NotificationType.UI_ShowModalDialog, note => refusals.Add(((ModalDialogInfo)note.data!).textKey));
        Deal(stage, turnOf: 0, 1000, 1000, 1000);
        Play(frames: 30, Frame);
        Become(0, Hero.Rarivor);
        Local.HandsLeftToWinToRechargeAbility = 0;
        Table.AreHoldemCardsFrozen = isFrozen;
        var shots = Local.ShotsLeft;
        Game.avatars[0].abilityButton.DoClick();
        Assert.Equal((false, shots), (HeroBaseAbility.abilityBusy, Local.ShotsLeft));
        Assert.Equal([reason], refusals);
    }

    /// <summary>The later a pot is won, the more it recharges.</summary>
    [Theory]
    [InlineData(PokerStageType.PreFlop, 3)]
    [InlineData(PokerStageType.Flop, 2)]
    [InlineData(PokerStageType.River, 1)]
    public void A_pot_that_is_won_recharges_the_winners_ability(PokerStageType stage, int left)
    {
        Deal(stage, turnOf: 0, 1000, 1000);
        Become(1, Hero.Gunslinger);
        Table[1].ResetHandsLeftToWinToRechargeAbility();
        var before = Local.HandsLeftToWinToRechargeAbility;
        Local.Fold(Pot, isForced: false, logAction: true);
        PlayUntil(() => Pot.Amount == 0, within: 60);
        Assert.Equal((left, before), (Table[1].HandsLeftToWinToRechargeAbility, Local.HandsLeftToWinToRechargeAbility));
    }

    private void Become(int seat, Hero hero)
    {
        Table[seat].heroIndex = (byte)hero;
        Game.avatars[seat].HeroIndex = (byte)hero;
    }
}
