using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <content>Highlights what the player has to use: it pulses, and all else is dark.</content>
public sealed partial class FTUEManager
{
    private const float PulseTime = 0.25f;
    private const float PulseGrowth = 0.1f;
    private const float LeastAlpha = 0.8f;

    private readonly List<HighlightInfo> highlightInfos = [];
    private readonly List<Spotlight> spotlights = [];

    /// <summary>The codes of the playing cards highlighted by the tutorial.</summary>
    private readonly List<string> prevCardHighlights = [];

    /// <summary>The codes of the playing cards enabled by the tutorial, and disabled again later.</summary>
    private readonly List<string> prevCardDisabled = [];

    public static void EnablePlayingCardCollider(string code) => NotificationCenter.Post(NotificationType.EnablePlayingCardColliderForTutorial, code);

    public static void DisablePlayingCard(string code) => NotificationCenter.Post(NotificationType.DisablePlayingCardForTutorial, code);

    public static void StopHighlightCard(string code) => NotificationCenter.Post(NotificationType.StopHighlightPlayingCardForTutorial, code);

    public void EnablePlayingCard(string code)
    {
        prevCardDisabled.Add(code);
        NotificationCenter.Post(NotificationType.EnablePlayingCardForTutorial, code);
    }

    public void HighlightPlayingCard(string code)
    {
        prevCardHighlights.Add(code);
        var views = new List<CardView>();
        Game.gameView.CollectAll(views, below: true);
        if (views.Find(view => view.cardBase is Card card && card.ToShortString() == code) is { } found) Light(found.Object);
        NotificationCenter.Post(NotificationType.HighlightPlayingCardForTutorial, code);
    }

    public void DisablePlayingCards()
    {
        StopHighlightCards();
        foreach (var code in prevCardDisabled) DisablePlayingCard(code);
        prevCardDisabled.Clear();
    }

    /// <summary>Lets an object at the table pulse until the tutorial ends all highlights.</summary>
    /// <param name="objectName">The name of the object.</param>
    /// <param name="lerpAlpha">Whether each pulse also fades the object a little.</param>
    public void HighlightObject(string objectName, bool lerpAlpha)
    {
        if (World.Find(objectName) is not { } go)
        {
            HxDebug.LogErrorSF("HighlightObject: Could not find '{0}'", objectName);
            return;
        }

        var widgets = new List<UiWidget>();
        if (lerpAlpha) go.CollectAll(widgets, below: true);
        var scale = go.LocalScale;
        // A slider must not grow, as the player drags its thumb at the same time.
        var growth = go.Get<UiSlider>() is null ? PulseGrowth : 0f;
        var id = MyTween.ValueTo(
            CoroutineRunner.Instance, 0f, 1f, PulseTime, Pulse, ease: MyTween.Ease.InOutSine, loop: MyTween.Loop.pingPong, numOfLoops: int.MaxValue);
        highlightInfos.Add(new(id, go, scale, widgets));
        Light(go);

        void Pulse(float part)
        {
            go.LocalScale = scale * (1f + ((1f - part) * growth));
            foreach (var widget in widgets) widget.Alpha = float.Lerp(1f, LeastAlpha, part);
        }
    }

    public void StopHighlightObjectAll()
    {
        StopHighlightCards();
        foreach (var light in spotlights) light.Dispose();
        if (spotlights.Count > 0) callOut.shade.IsShown = false;
        spotlights.Clear();
        foreach (var info in highlightInfos) StopHighlight(info);
        highlightInfos.Clear();
        if (Game.pokerTable is null) return;
        foreach (var card in Game.Table.SelectMany(static player => player.actionCards))
        {
            card.view?.SetHighlighted(false, excludeDestroyed: false, excludeDimmed: false);
        }
    }

    /// <summary>Highlights an object, and darkens everything else.</summary>
    private void Light(SceneObject piece, bool isDragged = false)
    {
        spotlights.Add(new(piece, isDragged));
        callOut.shade.IsShown = true;
    }

    private void StopHighlightCards()
    {
        foreach (var code in prevCardHighlights) StopHighlightCard(code);
        prevCardHighlights.Clear();
    }

    private static void StopHighlight(HighlightInfo info)
    {
        MyTween.StopAnimation(CoroutineRunner.Instance, info.AnimationId);
        info.Target.LocalScale = info.OriginalLocalScale;
        foreach (var widget in info.Widgets) widget.Alpha = 1f;
    }

    /// <summary>An object that pulses, and its original state.</summary>
    private sealed record HighlightInfo(int AnimationId, SceneObject Target, Vector3 OriginalLocalScale, List<UiWidget> Widgets);
}
