using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// A sheet of paper whose upper corner can be taken and folded over: a page of the collection book, or a covered card that somebody lifts to look at it. The
/// fold lies halfway between the corner's old and new place; beyond the fold, the sheet shows its back.
/// </summary>
public sealed class PageTurning : Component
{
    private const float FoldTime = 0.5f;

    /// <summary>Further than any sheet reaches.</summary>
    private const float Reach = 3000f;

    /// <summary>How far the corner dips, in parts of the page's height, while it runs across.</summary>
    private const float Dip = 0.3f;

    /// <summary>A corner that has not moved further than this has no fold.</summary>
    private const float Flat = 1f;

    private Vector2 corner;
    private Routine? movement;
    private bool isLifted;

    /// <summary>The size of the sheet, whose middle is at the component's object.</summary>
    public Vector2 pageBoundSize { get; set; }

    /// <summary>Whether it is the left upper corner that is taken, and not the right one.</summary>
    public bool isLeftPage { get; set; }

    /// <summary>How far the corner moves when it is only lifted.</summary>
    public Vector2 simMouseFoldOffsetFromCorner { get; set; }

    /// <summary>The sheet's front. It ends at the fold.</summary>
    public Leaf front { get; set; } = null!;

    /// <summary>The back, which shows once there is a fold.</summary>
    public Leaf back { get; set; } = null!;

    /// <summary>The shadow that the folded part throws on the front, if it does.</summary>
    public Leaf? shadow { get; set; }

    /// <summary>What lies along the fold: shade on the sheet below, light on the back.</summary>
    public SceneObject[] creases { get; set; } = [];

    /// <summary>Called with how far the corner is on its way across, from 0 to 1, to change how the paper looks.</summary>
    public Action<float>? folded { get; set; }

    /// <summary>Whether part of the sheet is folded over.</summary>
    public bool isFolded { get; private set; }

    /// <summary>Whether the corner is on its way, or in somebody's hand.</summary>
    public bool isTurningPage => movement is { IsRunning: true };

    private Vector2 InitCorner => pageBoundSize * new Vector2(isLeftPage ? -0.5f : 0.5f, 0.5f);

    /// <summary>The same corner of the page on the other side.</summary>
    private Vector2 OppositeCorner => InitCorner - new Vector2(2f * Outwards * pageBoundSize.X, 0f);

    private float Outwards => isLeftPage ? -1f : 1f;

    /// <summary>Lifts the corner so that something shows of what is behind.</summary>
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

    /// <summary>Shows another picture on one side of the sheet.</summary>
    public static void ChangePageSprite(Leaf page, string spriteName) => page.Picture.Require<UiSprite>().SpriteName = spriteName;

    /// <summary>Moves the corner across to the other side. Then the sheet lies flat again, and the callback has to show what is there now.</summary>
    public void TurnOver(float time, Action onComplete)
    {
        SimpleSoundManager.Play(CommonSounds.CARD_FLIP);
        MoveCorner(OppositeCorner, time, () =>
        {
            Stop();
            onComplete();
        });
    }

    /// <summary>Lets the corner follow the pointer.</summary>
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

    /// <summary>Whether a corner that is let go now falls to the other side.</summary>
    public bool IsBeyondMiddle() => (corner.X + (Outwards * pageBoundSize.X / 2f)) * Outwards < 0f;

    /// <summary>Lays the corner back.</summary>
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

    /// <summary>Stops the corner where it is.</summary>
    public void Pause() => movement?.Stop();

    /// <summary>Lays the corner back at once.</summary>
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

    /// <summary>Folds the sheet so that its corner lies at a place, or as near to that as the paper reaches.</summary>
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

        // The fold's own space has x along the fold and y towards where the corner was.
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

    /// <summary>
    /// Returns the nearest place that the corner can reach, as paper doesn't stretch: it can't get further from both ends of the other edge than it lies.
    /// </summary>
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

    /// <summary>One side of the sheet, or its shadow.</summary>
    /// <param name="mask">The panel that cuts the picture off at the fold.</param>
    /// <param name="picture">The picture on this side, or that of the shadow.</param>
    /// <param name="shift">How far the shadow lies from the sheet.</param>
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

        /// <summary>Brings the mask to the fold and the picture to its place, which both count from the sheet's middle.</summary>
        internal void Lay(Vector2 fold, float angle, Vector2 place, float turn)
        {
            (mask.Object.LocalPosition, mask.Object.LocalRotation) = (new(fold + shift, 0f), About(angle));
            (picture.LocalPosition, picture.LocalRotation) = (new(Turn(place - fold, -angle), 0f), About(turn - angle));
        }

        private static Quaternion About(float angle) => angle == 0f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
    }
}
