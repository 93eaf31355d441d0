using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>Lays elements out in rows that fill the screen within given margins.</summary>
public abstract class DynamicDistribution<T>(SceneObject centerScreenTransform)
    where T : Component
{
    private const float TimeToMove = 0.25f;

    private float leftPercentage;
    private float rightPercentage;
    private float topPercentage;
    private float bottomPercentage;

    public enum Axis
    {
        X = 0,
        Y = 1,
        Z = 2,
    }

    public Axis axisOfDistribution { get; set; } = Axis.X;

    public Axis axisOther { get; set; } = Axis.Y;

    protected Vector3 screenSize { get; private set; }

    protected Vector3 paddedScreenSize { get; private set; }

    /// <summary>Sets the screen's margins, as parts of its size.</summary>
    public void SetPadding(float left, float right, float top, float bottom) =>
        (leftPercentage, rightPercentage, topPercentage, bottomPercentage) = (left, right, top, bottom);

    public void Distribution(IReadOnlyList<T> elements, Vector3 boundSize, int columns, int rows, float delay)
    {
        UpdateScreenSize();
        var (along, across) = ((int)axisOfDistribution, (int)axisOther);
        var scale = MathUtils.GetDynamicElementScale(columns, boundSize[along], paddedScreenSize[along], 0f);
        var scaled = MathUtils.FitToScreenSizeDynamicScale(across, rows, boundSize, ref scale, paddedScreenSize[across]);
        var spacing = MathUtils.GetDynamicElementSpacing(paddedScreenSize.X, paddedScreenSize.Y, columns, rows, new(scaled.X, scaled.Y));
        var center = GetPaddedScreenSizeCenterPosOnScreen();
        var first = spacing[along] - (paddedScreenSize[along] / 2f) + (scaled[along] / 2f) + center[along];
        for (var i = 0; i < elements.Count; i++)
        {
            var place = Vector3.Zero;
            place[along] = first + (i % columns * (spacing[along] + scaled[along]));
            place[across] = center[across] + ((((rows - 1) / 2f) - (i / columns)) * (spacing[across] + scaled[across]));
            DistributElement(elements[i], centerScreenTransform.ToWorldPoint(place), scale, delay);
        }
    }

    /// <summary>Moves one element to its place, and turns the element's holder object upright.</summary>
    protected virtual void DistributElement(T element, Vector3 worldPos, float scale, float delay)
    {
        MyTween.RotateTo(
            HolderOf(element), Quaternion.Identity, TimeToMove, delay, MyTween.CoordinateSystem.Local, MyTween.Ease.Linear);
        MyTween.ScaleTo(element, new(scale), TimeToMove, delay);
        // Position the element relative to its group's common parent, so that it moves along with the group.
        var anchor = HolderOf(element).Object.Parent!;
        var (from, to) = ((Vector3?)null, anchor.ToLocalPoint(worldPos));
        // Set the final position again at the end: the element's holder turns meanwhile, and may have moved the element.
        MyTween.ValueTo(element, 0f, 1f, TimeToMove, Fly, delay, MyTween.Ease.OutCubic, onComplete: () => Fly(1f));

        void Fly(float part)
        {
            from ??= anchor.ToLocalPoint(element.Object.Position);
            element.Object.Position = anchor.ToWorldPoint(Vector3.Lerp(from.Value, to, part));
        }
    }

    /// <summary>Returns the element's holder, its parent object, which may be rotated.</summary>
    protected abstract Component HolderOf(T element);

    protected virtual void UpdateScreenSize()
    {
        screenSize = new(UiRoot.ScreenHeight * World.Current.Machine.Screen.Aspect, UiRoot.ScreenHeight, 0f);
        paddedScreenSize = new(MathUtils.GetPaddedAreaSize(
            new(screenSize.X, screenSize.Y), leftPercentage, rightPercentage, topPercentage, bottomPercentage), 0f);
    }

    private Vector3 GetPaddedScreenSizeCenterPosOnScreen() => new(
        (paddedScreenSize.X / 2f) + (screenSize.X * leftPercentage) - (screenSize.X / 2f),
        (screenSize.Y / 2f) - ((paddedScreenSize.Y / 2f) + (screenSize.Y * topPercentage)), 0f);
}
