namespace Faceoff.GameCore.TableView;

/// <summary>
/// Lets the local player choose a seat as the target of a card or ability. The heroes that can be chosen stand in a row in front of the table.
/// </summary>
public sealed class SeatChoice : Component
{
    private const float SelectPitchVariation = 0.1f;

    public TableAvatar tableAvatar { get; set; } = null!;

    /// <summary>The clickable area of the seat.</summary>
    public HeroTouch heroTouch { get; set; } = null!;

    /// <summary>Shown while the seat can be chosen.</summary>
    public SceneObject playerSelectableHighlight { get; set; } = null!;

    public WantedPoster wantedPoster { get; set; } = null!;

    /// <summary>Whether the seat can be clicked: its hero isn't moving, and no card of its player is in progress.</summary>
    public bool canClick { get; set; } = true;

    /// <summary>Whether the local player can now choose this seat as the target of a card or ability.</summary>
    public bool IsSelectable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            playerSelectableHighlight.IsActive = value;
            heroTouch.Tapped = value || IsOwn ? OnClick : null;
            foreach (var fan in (CardsFan[])[tableAvatar.tableCustomDeck.GetFan(), tableAvatar.holeCardsFan, tableAvatar.deployedSecretCards])
            {
                fan.CollidersEnabled = !value;
            }

            GameController.Instance.avatarExpansionManager.Expand(value, tableAvatar);
            if (value) wantedPoster.Pin();
            else wantedPoster.Drop();
        }
    }

    private bool IsOwn => tableAvatar.localSeatIndex == 0;

    /// <summary>Whether the seat has a player who hasn't left the table for good.</summary>
    private bool IsThere => Player is { IsPlaying: true, IsGone: false };

    private Player Player => GameController.Instance.Table[tableAvatar.localSeatIndex];

    public void RemovePlayerSelectableHighlight() => IsSelectable = false;

    /// <summary>Highlights the seat.</summary>
    public void Highlight(bool value) => playerSelectableHighlight.IsActive = value;

    /// <summary>Handles a click on the hero: chooses the seat as the target, or uses the local player's ability.</summary>
    public void OnClick()
    {
        if (!canClick || ActionCard.CardBusy) return;
        if (!IsSelectable)
        {
            tableAvatar.abilityButton.DoClick();
        }
        else if (!IsThere && GameController.Instance.avatars.Exists(static seat => seat.choice is { IsSelectable: true, IsThere: true }))
        {
            HxDebug.Log("Player no longer available. Probably they left.");
        }
        else
        {
            SimpleSoundManager.Play(CommonSounds.SELECT_PLAYER)?.SetRandomPitch(SelectPitchVariation);
            GameController.Instance.avatarExpansionManager.SelectedAvatarLocalSeatIndex = tableAvatar.localSeatIndex;
            NotificationCenter.Post(NotificationType.ContractPlayers);
            NotificationCenter.Post(NotificationType.HideInstruction);
        }
    }

    protected override void OnEnable()
    {
        canClick = true;
        heroTouch.Tapped = IsOwn ? OnClick : null;
        foreach (var target in Target.Requests) this.Hear(target.Request, note => OfferChoice(note, target));
        this.Hear(NotificationType.ContractPlayers, _ => IsSelectable = false);
        this.Hear(NotificationType.CancelledAction, _ => IsSelectable = false);
        this.Hear(NotificationType.ReplayChosenPlayer, OnReplayChosenPlayer);
    }

    /// <summary>Lets the local player choose this seat if it is a possible target.</summary>
    /// <param name="target">Decides which seats are possible targets, unless the notification contains a <see cref="Target"/> of its own.</param>
    private void OfferChoice(Notification note, Target target)
    {
        var (owner, isPeek) = note.data is int[] ownerAndKind ? (ownerAndKind[0], ownerAndKind[1] == (int)CardType.Tell) : ((int)note.data!, false);
        target = isPeek ? Target.Unseen : note.otherData as Target ?? target;
        var suits = ExtraCheck.Basic(owner, Player) && IsThere && target.Suits(GameController.Instance.Table[owner], Player);
        // The Tell card needs an opponent whose hole cards are all unknown: a notification that names this card (`isPeek`) makes all other seats unselectable.
        if (suits || isPeek) IsSelectable = suits;
    }

    /// <summary>Passes this seat on as the target if it was chosen on another client.</summary>
    private void OnReplayChosenPlayer(Notification note)
    {
        if (note.data is not int actorId || Player.ActorId != actorId) return;
        note.data = null;
        NotificationCenter.Post(NotificationType.SelectedPlayer, tableAvatar.localSeatIndex);
    }
}
