using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// The picture of a loot sack. The player's own sacks can be opened: the sack moves to the middle of the screen, or is dragged there. It swells and bursts,
/// and its items fly out in parcels.
/// </summary>
public sealed class SackView : Component, IDepth, IDragStartHandler, IDragEndHandler
{
    /// <summary>How near to the stage the player has to drop a sack to open it, in world units. This is a quarter of the screen's height.</summary>
    private const float OpenRange = 0.5f;

    private const float TimeToReturn = 0.3f;
    private const float LiftTime = 0.6f;
    private const float TimeToDoneButton = 1.5f;
    private const float TimeToLook = 2.5f;
    private const float ParcelRadius = 150f;
    private const float FirstParcelAngle = 22.5f;

    /// <summary>The number of parcels in the pool: the most that any sack can hold.</summary>
    private const int ParcelsInPool = 8;

    private int redeemedParcels;
    private Routine? takingAll;

    public SackPanel sackPanel { get; set; } = null!;

    public UiPanel sackViewUIPanel { get; set; } = null!;

    public UiSprite sackSprite { get; set; } = null!;

    public BoxCollider boxCollider { get; set; } = null!;

    /// <summary>The parcels from the sack that is being opened.</summary>
    public ParcelView[] parcelViews { get; private set; } = [];

    /// <summary>The sack that is being opened.</summary>
    public SackData? currentSackData { get; private set; }

    private bool IsEmptied => redeemedParcels == parcelViews.Length;

    private static SackManager Sacks => IAPShop.Instance.sackManager;

    private DraggableSackView draggable => field ??= new(this, CommonSounds.CARD_DRAG);

    private SackStage Stage => sackPanel.rarivorShop.sackStage;

    public void Init(string rarity) => sackSprite.SpriteName = "SackShopIcon_" + rarity;

    public void SetDepth(int depth) => sackViewUIPanel.Depth = depth;

    public int GetDepth() => sackViewUIPanel.Depth;

    public void OnDragStart()
    {
        if (!sackPanel.toOpen || SackPanel.IsOpeningSack) return;
        // The sack returns if the player leaves the shop while dragging it.
        draggable.goBackToInitPosition = true;
        draggable.StartDrag();
    }

    /// <summary>Opens a sack dropped near the middle of the screen. Any other goes back to the shop's counter.</summary>
    public void OnDragEnd()
    {
        if (!draggable.IsBeingDragged) return;
        draggable.goBackToInitPosition = SackPanel.IsOpeningSack || !sackPanel.rarivorShop.ScreenBase.IsUp || !InRangeToOpen();
        draggable.StopDrag(null);
        if (draggable.goBackToInitPosition) return;
        // Keeps the sack in front of the shop until the server has opened it.
        SetDepth(MenuParts.Tools);
        sackPanel.AutoOpenSack();
    }

    public bool InRangeToOpen()
    {
        var way = Stage.openSackTransform.Position - Object.Position;
        return new Vector2(way.X, way.Y).Length() <= OpenRange;
    }

    /// <summary>Opens one of the player's sacks.</summary>
    public void AutoDragAndOpen() => sackPanel.rarivorShop.StartRoutine(LoadAndOpen());

    /// <summary>Squashes and stretches the sack, as a sign that one was bought.</summary>
    public void PlayPurchaseAnimation()
    {
        StartRoutine(Bounce());

        IEnumerator Bounce()
        {
            try
            {
                yield return Motion.ValueTo(1f, 0.2f, 0.05f, Stretch);
                yield return Motion.ValueTo(0.2f, 1.5f, 0.2f, Stretch);
                yield return Motion.ValueTo(1.5f, 1f, 0.1f, Stretch, MyTween.Ease.InOutSine);
            }
            finally
            {
                // If the player leaves the shop, the animation stops halfway: restore the sack's shape.
                Stretch(1f);
            }
        }

        // What the sack loses in height, it gains in width.
        void Stretch(float height) => sackSprite.Object.LocalScale = new(1f / MathF.Sqrt(height), height, 1f);
    }

    /// <summary>Takes all remaining prizes, so that the player needn't tap each parcel.</summary>
    public void OnDoneOpeneingParcels()
    {
        Stage.openPrizesDoneButton.Hide();
        Stage.burst.Dim();
        takingAll = Stage.StartRoutine(TakeAll());
    }

    /// <summary>Counts the prizes that the player has taken.</summary>
    public void OnParcelRedeemed() => redeemedParcels++;

    internal void OnParcelBurst()
    {
        Stage.Shake(5f);
        NameButton();
    }

    /// <summary>Names the button "Open all" while there are closed parcels, then "Done".</summary>
    private void NameButton() => Stage.doneLabel.Key = parcelViews.Any(static parcel => !parcel.IsOpen()) ? "shop.openAll" : "shop.done";

    /// <summary>Bursts all closed parcels, leaves time to look at the prizes, and then takes the prizes.</summary>
    private IEnumerator TakeAll()
    {
        if (parcelViews.Any(static parcel => !parcel.IsOpen()))
        {
            yield return EachInItsTime(static parcel => !parcel.IsOpen(), static parcel => parcel.Open());
            yield return Wait.Seconds(TimeToLook);
        }

        yield return EachInItsTime(static parcel => !parcel.IsRedeemed(), static parcel => parcel.ForceRedeem());

        IEnumerator EachInItsTime(Func<ParcelView, bool> isLeft, Action<ParcelView> take) =>
            Motion.All(Stage, [.. parcelViews.Where(isLeft).Select(parcel => Later(() => take(parcel)))]);

        IEnumerator Later(Action take)
        {
            yield return Wait.Seconds(float.Lerp(0.5f, 1f, World.Random.NextSingle()));
            take();
        }
    }

    /// <summary>Returns the depth of a sack on the counter, behind its button and its seal.</summary>
    private static int DepthAt(SceneObject home) => home.GetInParents<UiPanel>()!.Depth - 1;

    private static void LoadSackData(RarityType rarity, Action<SackData?> onResult)
    {
        if (Sacks.HasLostSack && Sacks.GetLostSack().Rarity == rarity) onResult(Sacks.GetLostSack());
        else Sacks.RedeemOwnedSack(rarity, onResult);
    }

    private IEnumerator LoadAndOpen()
    {
        var (isAnswered, isOver) = (false, false);
        MenuManager.throbbler.Loading();
        try
        {
            LoadSackData(sackPanel.SackData!.Rarity, sack =>
            {
                MenuManager.throbbler.InstantHide();
                (currentSackData, isAnswered) = (sack, true);
                if (isOver) TakeRest();
            });
            // The player may have just dropped the sack elsewhere: also wait until it is back.
            yield return Wait.Until(() => isAnswered && !draggable.isStillAnimating);
            if (currentSackData is null)
            {
                ModalDialogInfo.Tell("sackStuck.title", "sackStuck.text");
                yield return Motion.All(
                    this, Motion.MoveTo(this, Vector3.Zero, TimeToReturn, MyTween.CoordinateSystem.Local), Motion.ScaleTo(this, Vector3.One, TimeToReturn),
                    Motion.RotateTo(this, Quaternion.Identity, TimeToReturn, MyTween.CoordinateSystem.Local));
                SetDepth(DepthAt(Object.Parent!));
                yield break;
            }

            yield return OpenSack(currentSackData);
            foreach (var parcel in currentSackData.ParcelsData)
            {
                if (parcel.Cards.Length > 0) yield return Interface.Get<NewCardDialog>().OpenCardPack(parcel);
            }
        }
        finally
        {
            isOver = true;
            if (isAnswered) TakeRest();
            SackPanel.IsOpeningSack = false;
        }

        sackPanel.rarivorShop.OnDoneOpeningSack();
    }

    /// <summary>Takes the prizes that are left. Takes none if the game is ending, as the sack is offered again at the next start.</summary>
    private void TakeRest()
    {
        if (currentSackData is null || App.isQuitting) return;
        foreach (var parcel in currentSackData.ParcelsData) parcel.Take();
        Sacks.SuccessfullyOpenedSack();
    }

    internal IEnumerator OpenSack(SackData sack)
    {
        var home = Object.Parent;
        var stage = Stage;
        sackPanel.rarivorShop.OnOpenedSack(this);
        stage.Show();
        boxCollider.Enabled = false;
        try
        {
            var animation = new SackViewAnimation(this, stage);
            yield return animation.Lift(LiftTime);
            AnalyticsManager.Instance.ItemSpent("Shop", sack.PriceInGold, sack.RarityStr, PlayerData.currency.gold?.serverCachedVal ?? 0, "SACK");
            yield return animation.OpenSackAnimation();
            stage.StartRoutine(stage.burst.Play(sack.Rarity));
            sackPanel.OnOpenedThisSack();
            Spread(sack.ParcelsData, stage);
            // Wait before showing the button that takes all prizes. If no prizes are left, stop waiting.
            for (var end = Clock.Time + TimeToDoneButton; !IsEmptied && Clock.Time < end;) yield return null;
            if (IsEmptied) yield break;
            NameButton();
            stage.openPrizesDoneButton.Show();
            yield return Wait.Until(() => IsEmptied);
        }
        finally
        {
            // When the program quits, the sack and its parcels are already destroyed.
            if (IsAlive) PutBack(home!);
        }
    }

    private void PutBack(SceneObject home)
    {
        // Stop `TakeAll`, which is still running if the player has taken the last prizes by tapping.
        takingAll?.Stop();
        foreach (var parcel in parcelViews) parcel.Despawn();
        parcelViews = [];
        Stage.Hide();
        Object.SetParent(home, keepWorldPose: false);
        Object.SetLayerOfAll(home.Layer);
        SetDepth(DepthAt(home));
        (Object.LocalPosition, Object.LocalRotation, Object.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        (sackSprite.Object.LocalRotation, sackSprite.Object.LocalScale, sackSprite.Alpha) = (Quaternion.Identity, Vector3.One, 1f);
        boxCollider.Enabled = true;
    }

    /// <summary>Lets the parcels fly apart, each to its place on a circle.</summary>
    private void Spread(ParcelData[] parcels, SackStage stage)
    {
        redeemedParcels = 0;
        parcelViews = [.. parcels.Select(parcel => (ParcelView)Pool.Get(ParcelView.Template, ParcelsInPool).Spawn(stage.openSackTransform))];
        for (var i = 0; i < parcels.Length; i++)
        {
            var (y, x) = MathF.SinCos(float.DegreesToRadians(FirstParcelAngle + 360f * i / parcels.Length));
            parcelViews[i].Init(this, parcels[i]);
            parcelViews[i].Show(new Vector3(x, y, 0f) * ParcelRadius, float.Lerp(0.5f, 1.5f, World.Random.NextSingle()));
        }
    }
}
