using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// The ability of a hero. Each hero has a derived class, which contains only the ability's effect. This class handles the payment, the recharging and the end
/// of a use.
/// </summary>
public abstract partial class HeroBaseAbility
{
    private static HeroBaseAbility? atWork;

    private readonly HeroAbilityData data;
    private Routine? use;

    protected HeroBaseAbility(Hero hero, int localSeatIndex)
    {
        (data, LocalSeatIndex) = (HeroAbilityData.Get(hero), localSeatIndex);
        InstructionBannerHelper = new(this);
    }

    /// <summary>Whether an ability is at work. The hand waits for it.</summary>
    public static bool abilityBusy => atWork is not null;

    /// <summary>Whether the local player's hero is using an ability.</summary>
    public static bool IsOwnAtWork => atWork is { LocalSeatIndex: 0 };

    /// <summary>Whether an ability is taking effect, so that other clients' moves have to wait.</summary>
    public static bool IsActing => atWork is { IsAsking: false };

    public HeroAbilityInstructionBannerHelper InstructionBannerHelper { get; }

    /// <summary>The seat of the hero.</summary>
    public int LocalSeatIndex { get; }

    /// <summary>The hero's name in data and text keys. Players read another name.</summary>
    public string Name => data.name;

    public bool ModifiesHoldemCards => data.modifiesHoldemCards;

    public bool CanBeUsedInPreflop => data.canBeUsedInPreflop;

    /// <summary>The number of pots to win before the ability can be used again.</summary>
    public byte HandsToRecharge => data.handsToRecharge;

    /// <summary>The player at whom the ability is aimed; null if there is none, and between two uses.</summary>
    public virtual Player? opponent { get; protected internal set; }

    /// <summary>Whether the ability would have an effect at this moment of the hand. The ability's price and recharging aren't checked here.</summary>
    public bool CanUseNow =>
        !(ModifiesHoldemCards && Table.AreHoldemCardsFrozen) && !(Table.IsInPreflop && !CanBeUsedInPreflop) && CanUseNowExtraCheck;

    /// <summary>The key of the text that says why a charged ability can't be used now; null if it can.</summary>
    public string? WhyNot => this switch
    {
        _ when Owner.CannotUseActionCardsForBettingRound => "ability.lockedUp",
        _ when Owner.ShotsLeft < GetShots() => "ability.notEnoughShots",
        { CanUseNow: true } => null,
        { CanBeUsedInPreflop: false } when Table.IsInPreflop => "ability.cannotUseNowBecauseCannotBeUsedPreflop",
        { ModifiesHoldemCards: true } when Table.AreHoldemCardsFrozen => "ability.cannotUseNowBecauseHoldemCardsAreFrozen",
        _ => InstructionBannerHelper.GetCannotUseNowErrorMessageKey(),
    };

    public bool IsAtWork => atWork == this;

    /// <summary>Whether the ability is charged. It never is at a table without action cards.</summary>
    public bool IsCharged => Table.tableData.hasActionCards && Owner.HandsLeftToWinToRechargeAbility == 0;

    /// <summary>Whether the ability could be used if it were the player's turn.</summary>
    public bool IsOnOffer => IsCharged && WhyNot is null;

    /// <summary>Whether a bot with this hand should use the ability.</summary>
    internal virtual bool SuitsBot => true;

    /// <summary>Whether this hero's own conditions for the ability are met.</summary>
    protected virtual bool CanUseNowExtraCheck => true;

    /// <summary>Whether the ability belongs to a bot that this client plays.</summary>
    protected bool IsOwnedByAI => Owner.IsBot && GameController.LeadsTable;

    protected Player Owner => Table[LocalSeatIndex];

    protected TableAvatar Avatar => Game.avatars[LocalSeatIndex];

    protected static GameController Game => GameController.Instance;

    protected static Table Table => Game.Table;

    /// <summary>Returns the ability of a hero; null for an empty seat.</summary>
    public static HeroBaseAbility? Create(Hero hero, int localSeatIndex) =>
        typeof(HeroBaseAbility).Assembly.GetType($"{typeof(HeroBaseAbility).Namespace}.{hero}Ability") is { } type
            ? (HeroBaseAbility)Activator.CreateInstance(type, localSeatIndex)!
            : null;

    public byte GetShots() => data.shots;

    /// <summary>Uses the ability. The caller has already checked that it can be used.</summary>
    public void StartAbility()
    {
        HxDebug.LogSF("Starting ability {0}", Name);
        NotificationCenter.Post(NotificationType.AbilityStarted);
        Game.UsingActionOrHeroPower = true;
        Game.UnhighlightActionCards();
        if (!FTUEManager.IsInTutorial) Game.EarnTime(GameConstants.DEFAULT_EXTRA_TIME);
        ActionsLogger.Instance.LogAction(CommandCode.PlayAbility);
        Owner.ResetHandsLeftToWinToRechargeAbility();
        Owner.ShotsLeft -= Math.Min(GetShots(), Owner.ShotsLeft);
        use = null;
        use = Game.StartRoutine(Use());
    }

    /// <summary>What the hero does.</summary>
    protected abstract IEnumerator DoAbility();

    /// <summary>Moves the hero to the stage in front of the table, and then back.</summary>
    /// <param name="deed">Called while the hero is in front of the table.</param>
    protected IEnumerator Perform(Action? deed = null)
    {
        using var performer = new HeroAbilityAnimationHelper(Avatar);
        yield return performer.TriggerIntroAnimation();
        deed?.Invoke();
        yield return performer.TriggerExitAnimation();
    }

    private IEnumerator Use()
    {
        atWork = this;
        using var restore = NotificationCenter.Hear(NotificationType.ReceivedGameStateFromNetwork, _ => use?.Stop());
        try
        {
            yield return Game.WaitUntilChoiceIsHeard(LocalSeatIndex);
            yield return DoAbility();
        }
        finally
        {
            (atWork, IsAsking) = (null, false);
            FinishedAbility();
            opponent = null;
        }
    }

    private void FinishedAbility()
    {
        if (!ActionCard.IsAtTable) return;
        Game.UsingActionOrHeroPower = false;
        Game.LeaveTimeToDecide();
        InstructionBannerHelper.Hide();
        InstructionBannerHelper.instructionIndex = 0;
        NotificationCenter.Post(NotificationType.FinishedAbility, this);
    }
}
