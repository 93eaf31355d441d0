namespace Faceoff.GameCore.TableView;

/// <summary>
/// Whether a card or ability can be aimed at a seat, and what a tap on its hero does. Those who can be chosen stand before the table in one row.
/// </summary>
public sealed class SeatChoice : Component
{
    private const float SelectPitchVariation = 0.1f;

    public TableAvatar tableAvatar { get; set; } = null!;

    /// <summary>Where the seat is tapped.</summary>
    public HeroTouch heroTouch { get; set; } = null!;

    /// <summary>Shown while the seat can be chosen.</summary>
    public SceneObject playerSelectableHighlight { get; set; } = null!;

    public WantedPoster wantedPoster { get; set; } = null!;

    /// <summary>The seat can be tapped: its hero isn't on the way anywhere, and no card of the local player is at work.</summary>
    public bool canClick { get; set; } = true;

    /// <summary>The local player can pick this seat: its hero stands before the table with the others that will do.</summary>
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

    /// <summary>Nobody has left for good who sits here. Whoever has stays in the row until the choice is made.</summary>
    private bool IsThere => Player is { IsPlaying: true, IsGone: false };

    private Player Player => GameController.Instance.Table[tableAvatar.localSeatIndex];

    public void RemovePlayerSelectableHighlight() => IsSelectable = false;

    /// <summary>Draws attention to the seat.</summary>
    public void Highlight(bool value) => playerSelectableHighlight.IsActive = value;

    /// <summary>The hero was tapped: it is the one to be aimed at, or its player wants to use the ability.</summary>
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

    /// <summary>Somebody is to be chosen, by the player of the seat that the notification names, perhaps for a certain kind of card or among fewer.</summary>
    private void OfferChoice(Notification note, Target target)
    {
        var (owner, isPeek) = note.data is int[] ownerAndKind ? (ownerAndKind[0], ownerAndKind[1] == (int)CardType.Tell) : ((int)note.data!, false);
        target = isPeek ? Target.Unseen : note.otherData as Target ?? target;
        var suits = ExtraCheck.Basic(owner, Player) && IsThere && target.Suits(GameController.Instance.Table[owner], Player);
        // Whoever is offered already stays so, but for those whom nobody can peek at any more.
        if (suits || isPeek) IsSelectable = suits;
    }

    /// <summary>A choice that was made on another client.</summary>
    private void OnReplayChosenPlayer(Notification note)
    {
        if (note.data is not int actorId || Player.ActorId != actorId) return;
        note.data = null;
        NotificationCenter.Post(NotificationType.SelectedPlayer, tableAvatar.localSeatIndex);
    }
}
