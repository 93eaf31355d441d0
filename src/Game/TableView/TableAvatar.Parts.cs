using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <content>What a seat consists of. The scene puts it together.</content>
public sealed partial class TableAvatar
{
    /// <summary>The hero with ring and plates: what is moved when the seat comes to the front.</summary>
    public UiPanel hero { get; set; } = null!;

    /// <summary>The panels of the hero, the lowest first.</summary>
    public UiPanel[] heroPanels { get; set; } = [];

    /// <summary>The middle of the ring, where the bust stands.</summary>
    public SceneObject bustAnchor { get; set; } = null!;

    /// <summary>Tinted in the hero's colour.</summary>
    public UiSprite[] ringSprites { get; set; } = [];

    /// <summary>Stands in for a hero that hasn't been chosen yet.</summary>
    public SceneObject unknownSilhoutte { get; set; } = null!;

    /// <summary>Lies over a seat that has folded or is out of the game.</summary>
    public SceneObject outOfPlayLook { get; set; } = null!;

    public UiLabel playerNameLabel { get; set; } = null!;

    public UiSprite playerNameBg { get; set; } = null!;

    public UiSprite playerIcon { get; set; } = null!;

    public UiLabel levelLabel { get; set; } = null!;

    /// <summary>The seat's chips; those that it wins fly there.</summary>
    public UiLabel chipstackAmount { get; set; } = null!;

    /// <summary>What the seat has put in during this betting round.</summary>
    public UiLabel betAmount { get; set; } = null!;

    public SceneObject betAmountBg { get; set; } = null!;

    /// <summary>The sum stands to the right of the seat's chips, and not to the left.</summary>
    public bool hasBetOnRight { get; set; }

    /// <summary>Where the seat's chips lie on the table.</summary>
    public SceneObject chipPlacement { get; set; } = null!;

    public UiLabel lastPokerActionLabel { get; set; } = null!;

    /// <summary>What the seat's hand is called, at the end of a hand.</summary>
    public UiLabel handRankLabel { get; set; } = null!;

    /// <summary>A line for the hero's ability.</summary>
    public UiLabel notificationLabel { get; set; } = null!;

    /// <summary>What the ability does, for whoever wants to know.</summary>
    public UiLabel abilityInfo { get; set; } = null!;

    /// <summary>What the seat has left to pay for action cards.</summary>
    public UiLabel shotsLeftLabel { get; set; } = null!;

    /// <summary>The cartridge, which leans over as the shots run out.</summary>
    public SceneObject bulletsAnchor { get; set; } = null!;

    public SpinPower spinPower { get; set; } = null!;

    /// <summary>What a bot thinks of its hand, for developers.</summary>
    public UiLabel aiHandDebugValueLabel { get; set; } = null!;

    public SceneObject jailIcon { get; set; } = null!;

    public ConnectionWatch connection { get; set; } = null!;

    public SceneObject waitingForNewHandLabel { get; set; } = null!;

    public SceneObject isBustedLabel { get; set; } = null!;

    public SceneObject buyingInLabel { get; set; } = null!;

    public SceneObject sitOutLabel { get; set; } = null!;

    /// <summary>Under the name of the last one who sat here.</summary>
    public SceneObject hasLeftLabel { get; set; } = null!;

    public SeatChoice choice { get; set; } = null!;

    public HeroSpeech speech { get; set; } = null!;

    public UiSprite emoticon { get; set; } = null!;

    public TurnClock turnClock { get; set; } = null!;

    /// <summary>Where the dealer's button lies when the seat deals.</summary>
    public SceneObject dealerChipPosition { get; set; } = null!;

    /// <summary>Where everybody sees a card of the seat while it does its work.</summary>
    public SceneObject playedCardPosition { get; set; } = null!;

    /// <summary>Where a word bursts out when the seat is struck.</summary>
    public SceneObject calloutPosition { get; set; } = null!;

    public HeroAbilityButton abilityButton { get; set; } = null!;

    public CardsFan holeCardsFan { get; set; } = null!;

    /// <summary>The secret cards that the seat has laid down.</summary>
    public CardsFan deployedSecretCards { get; set; } = null!;

    /// <summary>Cards that somebody chooses from before the seat.</summary>
    public CardsFan chooseCardsFan { get; set; } = null!;

    /// <summary>Makes the seat's pile; gone once it has.</summary>
    public TableCustomDeckFactory? tableCustomDeckFactory { get; set; }
}
