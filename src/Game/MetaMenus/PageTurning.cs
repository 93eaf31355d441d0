using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// A sheet of paper whose upper corner can be folded over: a page of the collection book that is turned, or a hole card whose corner is lifted. The fold lies
/// halfway between the corner's original and present position. The folded part shows the back of the sheet.
/// </summary>
public sealed class PageTurning : Component
{
    private const float FoldTime = 0.5f;

    /// <summary>The size of the panels that clip the paper at its fold; larger than any sheet of paper.</summary>
    private const float Reach = 3000f;

    /// <summary>How far the corner sinks on its way to the other side, as a part of the page's height.</summary>
    private const float Dip = 0.3f;

    /// <summary>How far a page's or card's corner has to move before a fold shows.</summary>
    private const float Flat = 1f;

    private Vector2 corner;
    private Routine? movement;
    private bool isLifted;

    /// <summary>The size of the sheet of paper, which is centred on this object.</summary>
    public Vector2 pageBoundSize { get; set; }

    /// <summary>Whether the upper left corner of the paper can be folded over; otherwise the upper right one.</summary>
    public bool isLeftPage { get; set; }

    /// <summary>How far <see cref="InitPageFolding"/> moves the corner of the paper.</summary>
    public Vector2 simMouseFoldOffsetFromCorner { get; set; }

    /// <summary>The front of the sheet of paper, visible up to the fold.</summary>
    public Leaf front { get; set; } = null!;

    /// <summary>The paper's back, visible where it is folded over.</summary>
    public Leaf back { get; set; } = null!;

    /// <summary>The shadow that a sheet's folded corner casts on the sheet's front; null for none.</summary>
    public Leaf? shadow { get; set; }

    /// <summary>The pictures along the fold of the page or card, such as a line, a shadow or light.</summary>
    public SceneObject[] creases { get; set; } = [];

    /// <summary>Called while the paper is folded over, to change its look. The argument is how far its corner has moved, from 0 to 1.</summary>
    public Action<float>? folded { get; set; }

    /// <summary>Whether a part of the page or card is folded over.</summary>
    public bool isFolded { get; private set; }

    /// <summary>Whether the corner of the page or card is moving, or is dragged by the player.</summary>
    public bool isTurningPage => movement is { IsRunning: true };

    private Vector2 InitCorner => pageBoundSize * new Vector2(isLeftPage ? -0.5f : 0.5f, 0.5f);

    /// <summary>The position of the corner when the page has been turned completely.</summary>
    private Vector2 OppositeCorner => InitCorner - new Vector2(2f * Outwards * pageBoundSize.X, 0f);

    private float Outwards => isLeftPage ? -1f : 1f;

    /// <summary>Lifts the corner of the paper a little, so that a part of the back is visible.</summary>
    public void InitPageFolding(Action? onComplete)
    {
        if (isTurningPage && isLifted)
        {
            onComplete?.Invoke();
            return;
        }

        isLifted = true;
        SimpleSoundManager.Play(CommonSounds.CARD_PEEK);
        MoveCorner(InitCorner + simMouseFoldOffsetFromCorner, FoldTime, onComplete);
    }

    /// <summary>Changes the picture on the front or back of a sheet.</summary>
    public static void ChangePageSprite(Leaf page, string spriteName) => page.Picture.Require<UiSprite>().SpriteName = spriteName;

    /// <summary>Turns the page completely. The next page uses the same sheet, which then lies flat again: the callback has to show the new content.</summary>
    public void TurnOver(float time, Action onComplete)
    {
        SimpleSoundManager.Play(CommonSounds.CARD_FLIP);
        MoveCorner(OppositeCorner, time, () =>
        {
            Stop();
            onComplete();
        });
    }

    /// <summary>Lets the page's corner follow the pointer.</summary>
    public void FollowPointer()
    {
        Pause();
        movement = StartRoutine(Follow());

        IEnumerator Follow()
        {
            while (true)
            {
                Fold(PointerPoint());
                yield return null;
            }
        }
    }

    /// <summary>Whether the corner is past the middle of the book: a page released there turns over.</summary>
    public bool IsBeyondMiddle() => (corner.X + (Outwards * pageBoundSize.X / 2f)) * Outwards < 0f;

    /// <summary>Stops folding the paper, and lays it flat again, with or without an animation.</summary>
    public void Stop(bool withAnimation, float animationTime, Action? onComplete)
    {
        isLifted = false;
        if (withAnimation && isFolded)
        {
            MoveCorner(InitCorner, animationTime, End);
            return;
        }

        End();

        void End()
        {
            Stop();
            onComplete?.Invoke();
        }
    }

    /// <summary>Stops the turning page where it is.</summary>
    public void Pause() => movement?.Stop();

    /// <summary>Stops folding the page or card, and lays it flat at once.</summary>
    public void Stop()
    {
        Pause();
        Fold(InitCorner);
    }

    protected override void OnCreate() => Fold(InitCorner);

    protected override void OnDisable() => Stop();

    private static Vector2 Turn(Vector2 point, float angle) => Vector2.Transform(point, Matrix3x2.CreateRotation(angle));

    private Vector2 PointerPoint()
    {
        var world = World.Stage.CameraOf(Object.Layer).ScreenToWorld(new(World.Machine.Pointer.Position, 0f));
        var local = Object.ToLocalPoint(world with { Z = Object.Position.Z });
        return new(local.X, local.Y);
    }

    private void MoveCorner(Vector2 end, float time, Action? onComplete)
    {
        Pause();
        var start = isFolded ? corner : InitCorner;
        var dip = Dip * pageBoundSize.Y * MathF.Abs(end.X - start.X) / (2f * pageBoundSize.X);
        movement = StartRoutine(Move());
        if (movement is not null) return;
        Fold(end);
        onComplete?.Invoke();

        IEnumerator Move()
        {
            yield return Motion.ValueTo(
                0f, 1f, time, part => Fold(Vector2.Lerp(start, end, part) - new Vector2(0f, dip * MathF.Sin(MathF.PI * part))), MyTween.Ease.InOutSine);
            onComplete?.Invoke();
        }
    }

    /// <summary>Folds the sheet so that its corner lies at a position, or as near to it as the paper allows.</summary>
    private void Fold(Vector2 place)
    {
        corner = Within(place);
        var way = InitCorner - corner;
        isFolded = way.Length() > Flat;
        front.Clip(isFolded ? Reach : 0f);
        back.Show(isFolded, Reach);
        shadow?.Show(isFolded, Reach);
        foreach (var crease in creases) crease.IsActive = isFolded;
        if (!isFolded)
        {
            front.Lay(Vector2.Zero, 0f, Vector2.Zero, 0f);
            return;
        }

        // The fold lies halfway between the original and the current position of the paper's corner.
        var middle = (InitCorner + corner) / 2f;
        var towardsCorner = Vector2.Normalize(way);
        folded?.Invoke(Math.Min(1f, way.Length() / (2f * pageBoundSize.X)));
        var angle = MathF.Atan2(towardsCorner.Y, towardsCorner.X) - (MathF.PI / 2f);
        var behind = 2f * Vector2.Dot(middle, towardsCorner) * towardsCorner;
        front.Lay(middle, angle, Vector2.Zero, 0f);
        back.Lay(middle, angle, behind, (2f * angle) + MathF.PI);
        shadow?.Lay(middle, angle, behind, (2f * angle) + MathF.PI);
        foreach (var crease in creases)
        {
            crease.Position = Object.ToWorldPoint(new(middle, 0f));
            crease.Rotation = Object.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
        }
    }

    /// <summary>Returns the nearest position that the sheet's folded corner can reach without stretching the paper.</summary>
    private Vector2 Within(Vector2 place)
    {
        var upper = new Vector2(-InitCorner.X, InitCorner.Y);
        place = Near(place, upper, pageBoundSize.X);
        return Near(place, upper with { Y = -upper.Y }, pageBoundSize.Length());

        static Vector2 Near(Vector2 place, Vector2 end, float length)
        {
            var way = place - end;
            return way.Length() <= length ? place : end + (Vector2.Normalize(way) * length);
        }
    }

    /// <summary>One side of a folded sheet of paper, or its shadow: a picture that ends at the fold.</summary>
    /// <param name="mask">Clips the picture at the fold.</param>
    /// <param name="picture">The picture of the paper's front, back or shadow.</param>
    /// <param name="shift">The picture's offset from the sheet of paper. Zero, except for the shadow.</param>
    public sealed class Leaf(UiPanel mask, SceneObject picture, Vector2 shift = default)
    {
        public SceneObject Picture => picture;

        internal void Show(bool isShown, float reach)
        {
            mask.Object.IsActive = isShown;
            Clip(reach);
        }

        internal void Clip(float reach)
        {
            mask.Clip = reach > 0f ? UiClip.Rect : UiClip.None;
            (mask.Size, mask.ClipCenter) = (new(2f * reach, reach), new(0f, -reach / 2f));
        }

        /// <summary>Places the clipping panel at the fold of the paper, and the picture at its own position, both relative to the paper's centre.</summary>
        internal void Lay(Vector2 fold, float angle, Vector2 place, float turn)
        {
            (mask.Object.LocalPosition, mask.Object.LocalRotation) = (new(fold + shift, 0f), About(angle));
            (picture.LocalPosition, picture.LocalRotation) = (new(Turn(place - fold, -angle), 0f), About(turn - angle));
        }

        private static Quaternion About(float angle) => angle == 0f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
    }
}
