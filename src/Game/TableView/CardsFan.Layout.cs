using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <content>The places of a fan's cards, contracted and expanded.</content>
public partial class CardsFan
{
    /// <summary>The columns of an expanded fan.</summary>
    public const int MAX_COLUMNS = 5;

    private const float TimeToShow = 0.5f;
    private const float TimeToFade = 0.25f;
    private const float FaderAlpha = 0.85f;

    private static SceneObject? center;

    private CardsDynamicDistribution? dynamicDistributor;

    /// <summary>The subscription that contracts the expanded fan when the current card or ability is cancelled.</summary>
    private IDisposable? cancelling;

    /// <summary>The middle of the screen, in front of everything, with coordinates in interface units.</summary>
    public static SceneObject centerScreenPos => center is { IsOfThisRun: true } ? center : center = new("CenterScreenPos", World.Current.Stage.UiCamera.Object);

    /// <summary>The height of the cards above the fan's position.</summary>
    public float yOffset { get; set; }

    /// <summary>The angle between two neighbouring cards.</summary>
    public float degreePerCard { get; set; } = 5f;

    /// <summary>The number of cards that fit on the arc. More lie closer together.</summary>
    public int maxCards { get; set; } = 6;

    /// <summary>The angle by which the arc of cards is turned.</summary>
    public float angleOffset { get; set; }

    /// <summary>Whether the expanded cards are fitted to the screen. If not, they lie in a fixed grid.</summary>
    public bool dynamicDistribution { get; set; }

    public float scale { get; set; } = 1f;

    public float scaleExpanded { get; set; } = 1f;

    public float scaleWhenAddingCard { get; set; } = 2f;

    /// <summary>The depth of the first card; each following one lies one higher.</summary>
    public int depthOffset { get; set; }

    public bool startAsExpanded { get; set; }

    public int expandedSpacingX { get; set; } = 140;

    public int expandedSpacingY { get; set; } = 195;

    public bool IsExpanded { get; private set; }

    /// <summary>The distance between two cards of the contracted fan.</summary>
    public int contractedSpaceX { get; set; }

    /// <summary>The greatest width of the contracted fan; 0 for no limit. If the cards need more, they get smaller and lie closer together.</summary>
    public float maxWidth { get; set; }

    /// <summary>The parent object of the cards while the fan is expanded; null if they stay under the fan.</summary>
    public SceneObject? moveToAnchorWhenExpanded { get; set; }

    /// <summary>Called when the fan has been expanded.</summary>
    public Action<CardsFan>? OnExpandedFanMsg { get; set; }

    /// <summary>The cover that darkens what lies behind the expanded cards.</summary>
    public UiWidget? sceneFader { get; set; }

    /// <summary>The vertical offset from one card of a pile to the next.</summary>
    public float stackOffset { get; set; } = -25f;

    public bool isStackable { get; set; }

    /// <summary>Whether the arc always has the width of a full fan.</summary>
    public bool isFixedXPosition { get; set; }

    /// <summary>Whether the cards lie in fixed places.</summary>
    public bool isPreDefined => predefinedPositions.Length > 0;

    public SceneObject[] predefinedPositions { get; set; } = [];

    public int PredfinedPositionsLength => predefinedPositions.Length;

    public CardsDynamicDistribution DynamicDistributor => dynamicDistributor ??= new(this);

    /// <summary>The scale at which cards and distances fit into <see cref="maxWidth"/>, at most 1.</summary>
    private float Squeeze
    {
        get
        {
            if (maxWidth <= 0f || Count < 2) return 1f;
            var width = ((Count - 1) * contractedSpaceX) + (scale * cards[0].BoundsSizeFromCollider().X);
            return MathF.Min(1f, maxWidth / width);
        }
    }

    /// <summary>How much lower shrunk cards lie, to keep their lower edges in line.</summary>
    private float Sink => Squeeze < 1f ? (1f - Squeeze) * scale * cards[0].BoundsSizeFromCollider().Y / 2f : 0f;

    /// <summary>The scale of the cards in the contracted fan.</summary>
    protected float CardScale => scale * Squeeze;

    private int Columns => Math.Min(Count, MAX_COLUMNS);

    private int Rows => (Count + MAX_COLUMNS - 1) / MAX_COLUMNS;

    public virtual void Expand() => Expand(0, Object.Children.Count);

    /// <summary>Expands the fan. The cards of the given range are shown in front of the blurred table.</summary>
    public void Expand(int startFrom, int endAt)
    {
        if (IsExpanded) return;
        SimpleSoundManager.Play(Count == 1 ? CommonSounds.CARD_DEAL : CommonSounds.CARDS_EXPAND)?.SetRandomPitch(PitchVariation);
        IsExpanded = true;
        if (!startAsExpanded)
        {
            NotificationCenter.Post(NotificationType.ExpandedSomeCards);
            cancelling = NotificationCenter.Hear(NotificationType.CancelledAction, OnCancelledAction);
        }

        FadeBehind(FaderAlpha);
        Refresh(0f);
        if (moveToAnchorWhenExpanded is { } anchor)
        {
            for (var i = startFrom; i < endAt && i < anchor.Children.Count; i++) anchor.Children[i].SetLayerOfAll(anchor.Layer);
        }

        OnExpandedFanMsg?.Invoke(this);
    }

    /// <summary>Contracts the fan.</summary>
    public virtual void Contract()
    {
        if (!IsExpanded) return;
        SimpleSoundManager.Play(Count == 1 ? CommonSounds.CARD_DEAL : CommonSounds.CARDS_CONTRACT)?.SetRandomPitch(PitchVariation);
        cancelling?.Dispose();
        IsExpanded = false;
        foreach (var card in cards) card.Object.Rotation = Quaternion.Identity;
        FadeBehind(0f);
        if (moveToAnchorWhenExpanded is not null)
        {
            foreach (var card in cards) TakeBack(card.Object, card.Object.Parent!);
        }

        Refresh(0f);
    }

    /// <summary>Moves all cards to their places in the fan.</summary>
    public void Refresh(float delay)
    {
        if (!Object.IsActiveInHierarchy)
        {
            InstantRefresh();
            return;
        }

        RefreshCardDepths();
        UpdateCardCount();
        if (IsExpanded)
        {
            if (dynamicDistribution) DynamicDistributor.Distribution(Columns, Rows, delay);
            else DynamicDistributor.HardDistribution(Columns, Rows, delay);
            return;
        }

        for (var i = 0; i < cards.Count; i++)
        {
            var (card, holder) = (cards[i], HolderOf(cards[i]));
            holder.Object.LocalScale = Vector3.One;
            if (card.GetIsZooming) card.HoldCloser();
            else holder.Lay(card, GetCardContractedLocalFanPosition(card), CardScale, AngleOf(i), delay, () => LetLie(card));
        }
    }

    public void InstantRefresh()
    {
        RefreshCardDepths();
        UpdateCardCount();
        for (var i = 0; i < cards.Count; i++)
        {
            var card = cards[i];
            if (IsExpanded)
            {
                card.Object.LocalScale = new(scaleExpanded);
                card.Object.Position = centerScreenPos.ToWorldPoint(GridPlace(i, Columns, Rows));
            }
            else
            {
                HolderOf(card).Put(card, GetCardContractedLocalFanPosition(card), CardScale, AngleOf(i));
                LetLie(card);
            }
        }
    }

    /// <summary>Returns a card's position in the contracted fan, relative to its holder.</summary>
    public Vector3 GetCardContractedLocalFanPosition(CardViewBase card)
    {
        var index = FindCardIndex(card, realListIndex: false);
        // Cards beyond the number of fixed places all lie on the last one.
        return isPreDefined
            ? predefinedPositions[Math.Min(index, predefinedPositions.Length - 1)].LocalPosition
            : new(PlacementPositionX(index), PlacmentPositionY(index), 0f);
    }

    public float PlacementPositionX(int index) => Squeeze * contractedSpaceX * (index - ((Count - 1) / 2f));

    public float PlacmentPositionY(int index) => yOffset - Sink + (isStackable ? stackOffset * index : 0f);

    /// <summary>Returns a card's position in the grid of the expanded fan.</summary>
    /// <param name="index">The card's index in the fan.</param>
    /// <param name="columns">The columns of the grid.</param>
    /// <param name="rows">The rows of the grid.</param>
    /// <param name="isLocal">Whether to return a position relative to the fan's anchor, not in the world.</param>
    public Vector3 GetCardExpandedFanPosition(int index, int columns, int rows, bool isLocal)
    {
        var place = GridPlace(index, columns, rows);
        if (startAsExpanded) place += Object.LocalPosition;
        return isLocal ? place : (moveToAnchorWhenExpanded ?? centerScreenPos).ToWorldPoint(place);
    }

    public Vector3 GetCardExpandedFanPosition(int index, bool isLocal) => GetCardExpandedFanPosition(index, Columns, Rows, isLocal);

    public Vector3 GetCardExpandedFanPosition(CardViewBase card, bool isLocal) =>
        GetCardExpandedFanPosition(FindCardIndex(card, realListIndex: false), isLocal);

    /// <summary>Copies another fan's settings and position.</summary>
    public void Clone(CardsFan toCopy)
    {
        (yOffset, degreePerCard, maxCards, angleOffset) = (toCopy.yOffset, toCopy.degreePerCard, toCopy.maxCards, toCopy.angleOffset);
        (maxCardsBeforeBurning, dynamicDistribution, depthOffset) = (toCopy.maxCardsBeforeBurning, toCopy.dynamicDistribution, toCopy.depthOffset);
        (scale, scaleExpanded, scaleWhenAddingCard) = (toCopy.scale, toCopy.scaleExpanded, toCopy.scaleWhenAddingCard);
        (scaleDragging, canDrag, contractedSpaceX) = (toCopy.scaleDragging, toCopy.canDrag, toCopy.contractedSpaceX);
        (startAsExpanded, IsExpanded) = (toCopy.startAsExpanded, toCopy.IsExpanded);
        (expandedSpacingX, expandedSpacingY) = (toCopy.expandedSpacingX, toCopy.expandedSpacingY);
        (stackOffset, isStackable, isFixedXPosition) = (toCopy.stackOffset, toCopy.isStackable, toCopy.isFixedXPosition);
        (maxWidth, moveToAnchorWhenExpanded) = (toCopy.maxWidth, toCopy.moveToAnchorWhenExpanded);
        var other = toCopy.Object;
        Object.SetParent(other.Parent);
        (Object.LocalScale, Object.Position, Object.Layer) = (other.LocalScale, other.Position, other.Layer);
    }

    private void OnCancelledAction(Notification note) => Contract();

    private void LetLie(CardViewBase card)
    {
        card.Object.SetLayerOfAll(Object.Layer);
        card.IsInPlace = true;
    }

    /// <summary>Makes a card's holder object a child of the fan again. The card stays where it is on the screen, and flies back from there.</summary>
    private void TakeBack(SceneObject card, SceneObject holder)
    {
        var place = card.Position;
        holder.SetParent(Object);
        holder.LocalPosition = Vector3.Zero;
        card.Position = place;
    }

    private void FadeBehind(float alpha)
    {
        if (sceneFader is null) return;
        sceneFader.StopRoutines();
        sceneFader.FadeTo(alpha, TimeToFade);
    }

    private void RefreshCardDepths()
    {
        var first = IsExpanded && moveToAnchorWhenExpanded?.GetInParents<UiPanel>() is { } panel ? panel.Depth : depthOffset;
        for (var i = 0; i < cards.Count; i++) cards[i].SetDepth(first + i);
    }

    /// <summary>Returns a card's angle on the arc: the first card leans furthest to the left.</summary>
    private Quaternion AngleOf(int index)
    {
        var places = isFixedXPosition ? maxCards : Count;
        // The more the cards are shrunk, the flatter is the arc, so that its ends stay on the screen.
        var step = Squeeze * Squeeze * (places > maxCards ? degreePerCard * maxCards / places : degreePerCard);
        var first = angleOffset + (step * (places / 2)) - (places >= 2 && places % 2 == 0 ? step / 2f : 0f);
        return Angles.ToRotation(new(0f, 0f, first - (step * index)));
    }

    private Vector3 GridPlace(int index, int columns, int rows) => new Vector3(
        expandedSpacingX * ((index % columns) - ((columns - 1) / 2f)),
        expandedSpacingY * (((rows - 1) / 2f) - (index / columns)), 0f) * scale;
}
