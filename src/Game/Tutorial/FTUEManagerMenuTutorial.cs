using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>
/// Leads a new player through the menus. In each step, the dealer explains one highlighted object, and nothing else can be clicked. If a lost connection or a
/// message takes the player to another menu, the guide continues from there.
/// </summary>
public sealed class FTUEManagerMenuTutorial(params FTUEActiveButtonData[] activeButtons)
{
    /// <summary>The depth of the shade: in front of menus and info bar, behind the dialogs.</summary>
    public const int ShadeDepth = 1400;

    private const float Gap = 28f;
    private const float Broad = 200f;

    /// <summary>Extra space for the pointing hand if the dealer's panel is on the left.</summary>
    private const float Hand = 220f;

    /// <summary>The smallest scale of the dealer's panel. It shrinks on narrow screens, but its text must stay readable.</summary>
    private const float SmallestBoard = 0.8f;

    private readonly HashSet<FTUEActiveButtonData> read = [];

    private static StateManager States => StateManager.Instance;

    private static FTUEManager Manager => FTUEManager.Instance;

    private static CallOutData Board => Manager.callOutData;

    /// <summary>Leads the player from step to step until <paramref name="isAtEnd"/> returns true.</summary>
    public IEnumerator MenuTutorialCoroutine(Func<bool> isAtEnd)
    {
        while (!isAtEnd())
        {
            if (NextStep() is { } step) yield return Lead(step);
            else yield return null;
        }
    }

    private static bool IsIn(SceneObject? target, SceneObject? whole)
    {
        while (target is not null && target != whole) target = target.Parent;
        return target is not null;
    }

    private FTUEActiveButtonData? NextStep()
    {
        foreach (var step in activeButtons)
        {
            if (IsDue(step)) return step;
        }

        return null;
    }

    private bool IsDue(FTUEActiveButtonData step) => step.place == States.CurrentState && !read.Contains(step) && step.conditionEnd?.Invoke() != true;

    private IEnumerator Lead(FTUEActiveButtonData step)
    {
        SceneObject? thing = null;
        World.Current.Router.MayTouch = target => IsIn(target, Board.Object) || (thing is not null && IsIn(target, thing));
        try
        {
            if (step.button is { } find)
            {
                SceneObject? found = null;
                var pose = -1;
                // Wait until the object has stopped moving: the hand can't point at a moving object.
                yield return Wait.Until(() => !IsDue(step) || ((found = find()) is not null && pose == (pose = found.PoseVersion)));
                if (!IsDue(step)) yield break;
                thing = found;
            }

            Manager.shade.Depth = step.shadeDepth;
            Manager.shade.IsShown = step.callout.Length > 0;
            using var light = thing is null || step.callout.Length == 0 ? null : new LitPiece(thing, step.shadeDepth + 1);
            Speak(step, thing);
            while (IsDue(step) && !(thing is null && Board.IsButtonHit))
            {
                // If the player uses keys, move the pointer back to the object after a drag that fell short.
                if (step.dragTo is not null) World.Current.Router.BringKeysTo(thing!);
                yield return null;
            }

            if (thing is null && Board.IsButtonHit) read.Add(step);
        }
        finally
        {
            if (!App.isQuitting) PutAway();
        }
    }

    private static void PutAway()
    {
        World.Current.Router.MayTouch = null;
        Manager.shade.IsShown = false;
        Board.Hide();
        Manager.instructionHand.Stop();
        Manager.instructionHand.Clear();
    }

    private static void Speak(FTUEActiveButtonData step, SceneObject? thing)
    {
        if (step.callout.Length == 0) return;
        if (step.voice.Length > 0) BustFactory.PlayeHeroSound(Hero.UNKNOWN, step.voice);
        var texts = World.Current.Localisation;
        Board.button.Object.IsActive = thing is null;
        Place(thing, step.callOutPosition);
        var text = step.callout + ".text";
        Board.Show(texts.Get(step.callout + ".title"), texts.Get(step.dragTo is null ? text : DragWords.KeyOf(text)), Point);

        void Point()
        {
            var hand = Manager.instructionHand;
            var start = hand.PlaceOf(thing ?? Board.button.Object) + FTUEManager.INSTRUCTION_HAND_BUTTON_OFFSET - BesideWords(thing);
            if (step.dragTo?.Invoke() is { } target) hand.Drag(start, hand.PlaceOf(target) + FTUEManager.INSTRUCTION_HAND_BUTTON_OFFSET);
            else hand.Tap(start);
        }
    }

    /// <summary>Returns how far the pointing hand is moved to the left at a wide object, so that it doesn't cover the text there.</summary>
    private static Vector2 BesideWords(SceneObject? thing) => thing?.Get<BoxCollider>() is { } touchable && SizeOf(thing, touchable).X is > Broad and var width
        ? new(0.32f * width, 0f)
        : default;

    private static Vector2 SizeOf(SceneObject thing, BoxCollider touchable) =>
        new Vector2(touchable.Size.X, touchable.Size.Y) * thing.Scale.X / UiRoot.Scale;

    /// <summary>Places the dealer's panel beside the object that he explains, on the first side with enough space.</summary>
    private static void Place(SceneObject? thing, Vector2 preferred)
    {
        var board = Board.Object;
        var room = Parts.WholeScreen(board) / 2f;
        var scale = Math.Clamp(ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor, SmallestBoard, 1f);
        Board.Scale = scale;
        if (thing?.Get<BoxCollider>() is not { } touchable)
        {
            board.LocalPosition = default;
            return;
        }

        var half = CallOutDataLook.Size * scale / 2f;
        var world = thing.ToWorldPoint(touchable.Center) / UiRoot.Scale;
        var middle = new Vector2(world.X, world.Y);
        var size = SizeOf(thing, touchable) / 2f;
        var away = size + half + new Vector2(Gap);
        Vector2[] sides = [preferred * away, new(0f, away.Y), new(away.X, 0f), new(-away.X - Hand, 0f), new(0f, -away.Y)];
        var most = room - half - new Vector2(Gap / 2f);
        var side = Array.Find(sides, side => side.Y == 0f ? MathF.Abs(middle.X + side.X) <= most.X + Gap : MathF.Abs(middle.Y + side.Y) <= most.Y);
        board.LocalPosition = new(Vector2.Clamp(middle + side, -most, most), 0f);
    }
}
