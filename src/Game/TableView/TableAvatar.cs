using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The view of one seat: its player, chips and cards, and the clock of its turn. It has no part in the rules: it reads the seat's player on each
/// update, and learns of moves from notifications.
/// </summary>
public sealed partial class TableAvatar : Component
{
    private const float EmptyAlpha = 0.25f;
    private const float FoldedBetAlpha = 0.5f;
    private const float DimmedShotsAlpha = 0.5f;

    private static readonly Color32 NoHeroColor = new(128, 128, 128);

    /// <summary>The seat's index on this client, where the local player has 0.</summary>
    public int localSeatIndex;

    private byte _heroIndex = (byte)Hero.UNKNOWN;
    private float initScale = 1f;
    private Vector3 heroPlace;
    private Vector3 platePlace;
    private int heroDepth;

    /// <summary>The hero's portrait, if there is one.</summary>
    public AlignBust? currentBust { get; set; }

    /// <summary>The seat's pile of action cards, made when it is first needed.</summary>
    public ITableCustomDeck tableCustomDeck { get; private set; } = null!;

    /// <summary>The number of the seat's hero; 255 for none.</summary>
    public byte HeroIndex
    {
        get => _heroIndex;
        set
        {
            if (_heroIndex == value) return;
            if (value >= (byte)Hero.MAX && value != (byte)Hero.UNKNOWN)
            {
                HxDebug.LogErrorSF("There is no hero {0}; seat {1} keeps its own", value, localSeatIndex);
                return;
            }

            HxDebug.LogSF("Setting Table Avatar hero index to {0}", value);
            _heroIndex = value;
            unknownSilhoutte.IsActive = value == (byte)Hero.UNKNOWN;
            var color = value == (byte)Hero.UNKNOWN ? NoHeroColor : HeroSelector.heroRingColors[value];
            foreach (var ring in ringSprites) ring.Color = color;
            if (value != (byte)Hero.UNKNOWN) CreateBust(value);
        }
    }

    /// <summary>The hero's usual place in the world, even while the hero is somewhere else.</summary>
    public Vector3 HeroHome => hero.Object.Parent!.ToWorldPoint(heroPlace);

    /// <summary>The hero's scale in his or her usual place.</summary>
    public Vector3 HeroScale { get; private set; } = Vector3.One;

    /// <summary>The depth of the hero's lowest panel.</summary>
    public int lastDepth => heroPanels[0].Depth;

    /// <summary>The depth for a hero who comes to this seat to peek at its cards: in front of the seat's own hero, behind the name plate.</summary>
    public int GuestDepth => heroPanels[2].Depth;

    internal Player Player => GameController.Instance.Table[localSeatIndex];

    private static bool HasActionCards => MenuManager.InstanceIfAny?.currentTableData is { hasActionCards: true };

    /// <summary>Updates everything that the seat shows of its player.</summary>
    public void UpdateAllVisuals(bool skipAnimation)
    {
        HeroIndex = Player.heroIndex;
        hasLeftLabel.IsActive = !Player.IsPlaying || Player.IsGone;
        chipstackAmount.Object.Parent!.IsActive = !hasLeftLabel.IsActive;
        if (hasLeftLabel.IsActive) buyingInLabel.IsActive = sitOutLabel.IsActive = false;
        // Keep the name and level of a player who has left.
        if (!Player.IsPlaying) return;
        playerNameLabel.Text = Player.Name;
        ShowScarf(Player.HasDeployedGrannyAbility);
        UpdateLevel();
        UpdateIcon();
        UpdateShots();
        UpdateChipstack(skipAnimation);
    }

    public void UpdateLevel() => levelLabel.Text = Player.Level.ToString(GameCulture.Numbers);

    public void UpdateIcon() => ChangeIcon(Player.IconIndex);

    public void ChangeIcon(int index)
    {
        if (IconsManager.InstanceIfAny is not { } icons) return;
        if (index >= 0 && index < icons.Count) playerIcon.Sprite = icons.GetSpriteByIndex(index);
        else HxDebug.LogErrorSF("There is no player icon {0}; seat {1} keeps its own", index, localSeatIndex);
    }

    /// <summary>Shows the seat as playing or as out of play.</summary>
    public void SetEnabled(bool isEnabled)
    {
        playerNameBg.Alpha = isEnabled ? 1f : EmptyAlpha;
        outOfPlayLook.IsActive = !isEnabled;
        if (currentBust is { } bust) bust.IsOutOfPlay = !isEnabled;
        abilityButton.PowerFillSetEnabled(isEnabled && HasActionCards);
        if (!isEnabled) jailIcon.IsActive = false;
    }

    public void ShowWaitingForNewHand(bool isShowing)
    {
        waitingForNewHandLabel.IsActive = isShowing;
        // The mark for waiting replaces the one for sitting out, as both have the same place.
        if (isShowing) sitOutLabel.IsActive = false;
        ShowAsBusted(false);
    }

    /// <summary>Marks the seat as busted, or not. In a Sit&amp;Go the seat then disappears, except the local player's, who may stay as a spectator.</summary>
    public void ShowAsBusted(bool isBusted)
    {
        SetEnabled(!isBusted);
        isBustedLabel.IsActive = isBusted;
        buyingInLabel.IsActive = false;
        if (!isBusted || localSeatIndex == 0 || GameController.InstanceIfAny is not { pokerTable: not null, CurrentTableType: TableType.SitAndGo }) return;
        MyTween.ScaleTo(this, Vector3.Zero, 0.5f, 1f, MyTween.Ease.InBounce, () => Object.IsActive = false);
    }

    /// <summary>Shows that the seat's busted player may buy new chips, for which the next hand waits.</summary>
    public void ShowAsBuyingIn() => buyingInLabel.IsActive = true;

    public void SetIsSittingOut(bool isSittingOut) => sitOutLabel.IsActive = isSittingOut;

    public void ShowInJail(bool isInJail) => jailIcon.IsActive = isInJail;

    /// <summary>Shows or removes the scarf of a player protected by Granny Pearl's ability.</summary>
    public void ShowScarf(bool isWorn)
    {
        var scarf = currentBust?.Object.GetInChildren<BustAsset>(includeInactive: true);
        if (!isWorn) scarf?.Object.Destroy();
        else if (scarf is null) currentBust?.AttachAsset(BustAsset.Create("granny-scarf", currentBust));
    }

    /// <summary>Begins the seat's turn.</summary>
    /// <param name="time">Seconds for the turn; ignored if a restored table says how many are left.</param>
    /// <param name="onTimeOut">Called with the seat index when the time is up.</param>
    public void StartTimer(float time, Action<int> onTimeOut)
    {
        NotificationCenter.Post(NotificationType.APlayerTurnStarted);
        ShowLastAction("");
        if (Player.timeLeftFromNetwork > 0f) (time, Player.timeLeftFromNetwork) = (Player.timeLeftFromNetwork, 0f);
        turnClock.Begin(time, isOwn: localSeatIndex == 0, () =>
        {
            onTimeOut(localSeatIndex);
            if (GameController.Instance is { pokerTable: not null } game) game.CurrentPlayerAvatar.AppendToLog(World.Localisation.Get("timeUp"));
        });
    }

    /// <summary>Stops the clock at the end of the seat's turn.</summary>
    public void CancelTimer()
    {
        HxDebug.LogSF("Canceling timer for avatar {0}", localSeatIndex);
        turnClock.End();
    }

    /// <summary>Clears the seat for a new hand.</summary>
    public void Reset()
    {
        if (tableCustomDeckFactory is { } factory)
        {
            tableCustomDeck = factory.ProduceTableCustomDeck(localSeatIndex, GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND);
            tableCustomDeckFactory = null;
        }

        tableCustomDeck.SetLocalSeatIndex(localSeatIndex);
        CancelTimer();
        ClearBet();
        deployedSecretCards.Reset(showAnimation: true);
        SetIsSittingOut(false);
        spinPower.SetSpinPowerBoost(0);
        handRankLabel.Text = aiHandDebugValue = "";
    }

    /// <summary>Restores the seat's original scale.</summary>
    public void ResetToInitScale() => Object.LocalScale = new(initScale);

    public void DestroyCurrentHeroBust()
    {
        currentBust?.Object.Destroy();
        currentBust = null;
    }

    public void AddActionCard(CardViewBase card) => tableCustomDeck.GetFan().AddCard(card);

    /// <summary>Turns the seat's hole cards face up on this client.</summary>
    public void ShowHoleCards()
    {
        const float WiggleTime = 0.1f;
        foreach (var card in holeCardsFan.cards)
        {
            card.cardBase!.IsFaceUp = true;
            card.Wiggle(WiggleTime, null);
        }
    }

    /// <summary>Sets the depth of the hero's panels.</summary>
    public void SetHeroDepth(int newDepth)
    {
        for (var i = 0; i < heroPanels.Length; i++) heroPanels[i].Depth = newDepth + i;
    }

    /// <summary>Adds a line about this seat to the game's log.</summary>
    public void AppendToLog(string message) => NotificationCenter.Post(NotificationType.AppendToLog, $"{Object.Name}: {message}");

    protected override void OnCreate()
    {
        ClearBet();
        notificationLabel.Text = "";
        initScale = Object.LocalScale.X;
        (heroPlace, HeroScale, platePlace) = (hero.Object.LocalPosition, hero.Object.LocalScale, playerNameBg.Object.LocalPosition);
        heroDepth = lastDepth;
    }

    protected override void OnEnable()
    {
        foreach (var (type, handler) in Listeners) this.Hear(type, handler);
        // Reset all positions and sizes: hiding the seat may have stopped an animation halfway.
        ResetToInitScale();
        (hero.Object.LocalPosition, hero.Object.LocalScale, playerNameBg.Object.LocalPosition) = (heroPlace, HeroScale, platePlace);
        playerNameBg.Object.LocalScale = Vector3.One;
        SetHeroDepth(heroDepth);
        hero.Object.SetLayerOfAll(Object.Layer);
        UpdateBustEveryFrame(false);
        turnClock.End();
        shotsLeftLabel.Alpha = DimmedShotsAlpha;
        ShowWaitingForNewHand(false);
        sitOutLabel.IsActive = false;
        abilityButton.PowerFillSetEnabled(HasActionCards);
        speech.Hide();
        emoticon.Object.IsActive = false;
    }

    private void CreateBust(byte hero)
    {
        if (currentBust is not null)
        {
            HxDebug.Log("Destroy existing Bust");
            DestroyCurrentHeroBust();
        }

        HxDebug.Log("Creating Bust");
        var bust = currentBust = BustFactory.Create(hero, bustAnchor);
        bust.Object.LocalPosition = AlignBust.localRingPosition;
        bust.IsOutOfPlay = outOfPlayLook.IsActive;
        abilityButton.SetAbilityForHero(hero);
        bust.LookAtPos(bust.NeutralWorldPos, 1f, AlignBust.FastEyes, null);
    }
}
