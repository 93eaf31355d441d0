using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// A prize that has come out of its parcel. The player takes it with a tap. It has belonged to the player since the sack was opened; taking it only updates the
/// balance or the collection on the screen.
/// </summary>
public abstract class PrizeViewBase : PoolObject, IPrize
{
    private const int Depth = SackStage.Depth + 5;
    private const float PopTime = 0.3f;
    private const float GoTime = 0.5f;
    private const float FlareTurn = 14f;
    private const float FlareSize = 236f;

    private static readonly Vector2 TouchSize = new(170f, 190f);

    private Action? onRedeem;

    public BoxCollider boxCollider { get; set; } = null!;

    public UiPanel panel { get; set; } = null!;

    /// <summary>The light behind the prize.</summary>
    public UiSprite flare { get; set; } = null!;

    protected ParcelData parcelData { get; private set; } = null!;

    /// <summary>The parent of the prize's own sprites.</summary>
    protected SceneObject Stand { get; private set; } = null!;

    internal static Template TemplateOf<T>()
        where T : PrizeViewBase, new() => new(typeof(T).Name, static root =>
    {
        root.Add<UiPanel>(static panel => panel.Depth = Depth);
        root.Add<T>(static prize =>
        {
            var root = prize.Object;
            prize.panel = root.Require<UiPanel>();
            // Put the prize's light behind all of the sack's parcels.
            prize.flare = Parts.Sprite(MenuParts.Panel(root, "Flare", SackStage.Depth + 1), "prize-flare", default, new(FlareSize));
            prize.Stand = Parts.At(root, "Stand");
            Parts.Clickable(root, TouchSize, prize.ForceVisualRedeem);
            prize.boxCollider = root.Require<BoxCollider>();
            prize.CreateVisualAsset(prize.Stand);
        });
    });

    public void Init(ParcelData data)
    {
        parcelData = data;
        onRedeem = null;
        Object.SetLayerOfAll(Layer.UI);
        (Object.LocalPosition, Object.LocalScale) = (Vector3.Zero, Vector3.One);
        Object.IsActive = false;
    }

    public void Show()
    {
        Object.IsActive = boxCollider.Enabled = true;
        panel.Alpha = flare.Alpha = 1f;
        ResetVisualAsset(Stand);
        Object.SetLayerOfAll(Layer.UI);
        StartRoutine(Motion.ValueTo(0.2f, 1f, PopTime, scale => Object.LocalScale = new(scale), MyTween.Ease.OutBack));
        StartRoutine(Reveal());
    }

    public void ListenToRedeem(Action action) => onRedeem += action;

    public void ForceVisualRedeem()
    {
        if (!boxCollider.Enabled) return;
        boxCollider.Enabled = false;
        StartRoutine(Redeem());
    }

    /// <summary>Builds the view's parts that stay the same for each new prize.</summary>
    protected abstract void CreateVisualAsset(SceneObject stand);

    /// <summary>Adapts the view to the current prize, as views are used again.</summary>
    protected abstract void ResetVisualAsset(SceneObject stand);

    /// <summary>Shows the prize where it belongs, such as in the player's balance.</summary>
    protected virtual void VisualRedeem() => parcelData.Take(Stand.Position);

    /// <summary>An animation that runs after the prize has appeared.</summary>
    protected virtual IEnumerator Reveal()
    {
        yield break;
    }

    /// <summary>Lets the prize rise and fade out.</summary>
    protected virtual IEnumerator Go()
    {
        yield return Motion.ValueTo(0f, 1f, GoTime, part =>
        {
            Stand.LocalPosition = new(0f, 60f * part, 0f);
            Stand.LocalScale = new(1f - 0.5f * part);
            panel.Alpha = flare.Alpha = 1f - part;
        }, MyTween.Ease.InCubic);
    }

    protected override void OnUpdate() => flare.Object.LocalAngles = new(0f, 0f, FlareTurn * (float)Clock.Time);

    private IEnumerator Redeem()
    {
        VisualRedeem();
        yield return Go();
        parcelData.isReedemed = true;
        (Stand.LocalPosition, Stand.LocalScale) = (Vector3.Zero, Vector3.One);
        onRedeem?.Invoke();
    }
}
