using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// The button at a seat that starts the hero's ability, and shows how far the ability is charged. Each pot that the seat wins charges the ability.
/// </summary>
public sealed class HeroAbilityButton : Component
{
    private const float TimeUntilUsable = 1f;
    private const float TimeToAnnounce = 3f;
    private const float TimeToFade = 1f;
    private const float TimeToSilence = 1.5f;

    private bool isCharged;

    /// <summary>Whether the cards are dealt, and nobody has won the hand yet.</summary>
    private bool canUse;

    public TableAvatar tableAvatar { get; set; } = null!;

    /// <summary>Holds all visible parts of the ability's button.</summary>
    public SceneObject look { get; set; } = null!;

    public HeroAbilityPowerFill powerFill { get; set; } = null!;

    /// <summary>The picture on the button while the ability is charged.</summary>
    public UiSprite charged { get; set; } = null!;

    /// <summary>The rays behind the button while the ability can be used.</summary>
    public SceneObject rays { get; set; } = null!;

    public HeroBaseAbility? Ability { get; private set; }

    private static GameController Game => GameController.Instance;

    private Player player => Game.Table[tableAvatar.localSeatIndex];

    public void SetAbilityForHero(byte hero) => Ability = HeroBaseAbility.Create((Hero)hero, tableAvatar.localSeatIndex);

    /// <summary>Resets the ability's button for a new table.</summary>
    public void PowerFillInit()
    {
        StopCharge();
        SetAbilityForHero(tableAvatar.HeroIndex);
        Show(fill: 0f, withAnimation: false);
    }

    /// <summary>Shows or hides the ability's button. Tables without action cards have no abilities.</summary>
    public void PowerFillSetEnabled(bool isEnabled) => look.IsActive = isEnabled;

    /// <summary>Shows how many pots must still be won to charge the ability.</summary>
    public void UpdateState(bool withAnimation)
    {
        var left = player.HandsLeftToWinToRechargeAbility;
        Show(Ability is { HandsToRecharge: > 0 and var all } ? (float)(all - left) / all : 1f, withAnimation);
    }

    /// <summary>Starts the ability for the local player, if that is possible now.</summary>
    public void DoClick()
    {
        if (MenuManager.Instance.currentTableData is not { hasActionCards: true } || !Game.IsLocalPlayerPlaying || tableAvatar.localSeatIndex != 0) return;
        if (!canUse || !Game.IsHandUnderWay || ActionCardsMenu.IsActionCardInProgress) return;
        tableAvatar.choice.Highlight(false);
        DoAbility();
    }

    protected override void OnEnable()
    {
        canUse = false;
        this.Hear(NotificationType.ReplayDoAbility, OnReplayDoAbility);
        this.Hear(NotificationType.PlayerWon, OnPlayerWon);
        this.Hear(NotificationType.FinishedDealingCommunityCards, _ => MyTween.Wait(this, TimeUntilUsable, () => canUse = true));
        this.Hear(NotificationType.UpdateCards, _ => ShowWhetherUsable());
        this.Hear(NotificationType.DebugIncrementHeroPower, OnDebugIncrementHeroPower);
        DebugViewManager.AddPage(OnDebugView, this);
    }

    protected override void OnDisable() => isCharged = false;

    private void Show(float fill, bool withAnimation)
    {
        powerFill.UpdatePowerFill(fill, withAnimation);
        var wasCharged = isCharged;
        isCharged = fill >= 1f && Ability is { IsCharged: true };
        ShowWhetherUsable();
        if (!withAnimation || wasCharged == isCharged) return;
        if (isCharged)
        {
            AnnounceCharge();
            tableAvatar.notificationLabel.StartRoutine(SayThatCharged());
            StartRoutine(Hum());
        }
        else
        {
            StopCharge();
        }
    }

    private void ShowWhetherUsable()
    {
        // If the hero has left the seat, the seat has no ability any more.
        isCharged &= Ability is not null;
        charged.Object.IsActive = isCharged;
        rays.IsActive = isCharged && Game.pokerTable is not null && Ability!.WhyNot is null;
        // Show an ability that can't be used now as off, but leave its button active: a click says why.
        charged.SpriteName = rays.IsActive ? "ability-charged" : "ability-off";
    }

    private void AnnounceCharge()
    {
        if (tableAvatar.localSeatIndex == 0) tableAvatar.choice.Highlight(true);
        SimpleSoundManager.Play(CommonSounds.HERO_POWER_CHARGE);
        if (VFXManager.Instance.Spawn(VFXManager.HERO_POWER, tableAvatar.bustAnchor) is { } lightning)
        {
            (lightning.Object.LocalPosition, lightning.Object.LocalScale) = (default, Vector3.One);
            lightning.Object.Require<UiPanel>().Depth = tableAvatar.hero.Depth - 1;
        }

        tableAvatar.PlayFaceAnimation("angry");
    }

    /// <summary>Shows for some seconds that the ability is charged, even if the next hand begins meanwhile.</summary>
    private IEnumerator SayThatCharged()
    {
        var label = tableAvatar.notificationLabel;
        try
        {
            (label.Key, label.Alpha) = ("ability.powerCharged", 1f);
            yield return Wait.Seconds(TimeToAnnounce);
            yield return Motion.ValueTo(1f, 0f, TimeToFade, alpha => label.Alpha = alpha);
        }
        finally
        {
            (label.Text, label.Alpha) = ("", 1f);
        }
    }

    /// <summary>Plays a hum while the ability is fully charged. The hum pauses while the ability's button is hidden, for example after a fold.</summary>
    private IEnumerator Hum()
    {
        yield return Wait.Seconds(TimeToAnnounce);
        while (isCharged)
        {
            yield return Wait.Until(() => !isCharged || look.IsActive);
            if (!isCharged) yield break;
            using var hum = new LoopingSound(CommonSounds.HERO_POWER_ACTIVE, fadeOut: TimeToSilence);
            yield return Wait.Until(() => !isCharged || !look.IsActive);
        }
    }

    private void StopCharge()
    {
        StopRoutines();
        tableAvatar.notificationLabel.StopRoutines();
        if (tableAvatar.localSeatIndex == 0) tableAvatar.choice.Highlight(false);
    }

    /// <summary>Starts the ability. Checks only the local player's use: the master client has approved the others.</summary>
    private void DoAbility()
    {
        if (Ability is not { IsCharged: true } ability || Game.UsingActionOrHeroPower) return;
        if (tableAvatar.localSeatIndex != 0 || ability.WhyNot is not { } reason) ability.StartAbility();
        else NotificationBanner.Say(reason);
    }

    private void OnReplayDoAbility(Notification note)
    {
        if (Game.CurrentPlayer == player) DoAbility();
    }

    /// <summary>Charges the ability after a won pot: by one step on the flop or turn, by two on the river.</summary>
    private void OnPlayerWon(Notification note)
    {
        canUse = false;
        // In a tutorial, the script charges the ability.
        if (FTUEManager.IsInTutorial) return;
        if (Game.PokerStage is GameController.PokerStageType.Null or GameController.PokerStageType.PreFlop) return;
        if (player.HandsLeftToWinToRechargeAbility == 0 || !((Player.CollectedFromPotInfo)note.data!).players.Contains(player)) return;
        player.DecrementHandsLeftToWinToRechargeAbility(Game.PokerStage == GameController.PokerStageType.River ? 2 : 1);
    }

    private void OnDebugView()
    {
        if (Game.pokerTable is null || !World.Gui.Button($"*********** Test Hero Power {player.Name} ********")) return;
        if (MultiplayerManager.Instance.IsPlayingMultiplayer) MultiplayerManager.Instance.SendDebugIncrementHeroAbility(player);
        Recharge();
    }

    private void OnDebugIncrementHeroPower(Notification note)
    {
        if (((Player)note.data!).ActorId == player.ActorId) Recharge();
    }

    /// <summary>For developers: charges the ability by one step, or empties it if it is fully charged.</summary>
    private void Recharge()
    {
        if (player.HandsLeftToWinToRechargeAbility == 0) player.ResetHandsLeftToWinToRechargeAbility();
        else player.DecrementHandsLeftToWinToRechargeAbility(1);
    }
}
