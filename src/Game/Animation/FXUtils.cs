using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>Effects that all cards share: the flames on a burning card, and the callout text ("BANG!") where a player is struck.</summary>
public sealed partial class FXUtils : HxInstanceMB<FXUtils>
{
    internal const float CalloutScale = 1.5f;

    private const int Callouts = 10;
    private const float CalloutTilt = 15f;
    private const float TimeToSpring = 0.5f;
    private const float CalloutStays = 1f;
    private const float TimeToGo = 0.25f;
    private const float SmallFlames = 0.3f;
    private const float LargeFlames = 0.8f;

    private const float TimeToAshes = 1f;
    private const float TimeToDrift = 0.4f;

    /// <summary>The share of the burning time after which the card's texts have disappeared.</summary>
    private const float PartWithWords = 0.4f;

    /// <summary>How far the flames drift apart when the fire goes out, in world units.</summary>
    private const float Drift = 0.1f;
    private const float DriftTime = 0.2f;

    private int burnAtAnimID = -1;

    /// <summary>The template of callouts such as "BANG!".</summary>
    public Template slamCallout { get; set; } = null!;

    public UiParticles[] burnCardEffects { get; set; } = [];

    /// <summary>Shows a random callout such as "BANG!" for a moment, at a place in the world.</summary>
    public void ShowSlamCallout(Vector3 worldPos)
    {
        var word = Pool.Get(slamCallout).Spawn(Object);
        word.Object.Position = worldPos;
        word.Object.LocalScale = Vector3.Zero;
        word.Object.LocalAngles = new(0f, 0f, CalloutTilt * (2f * World.Random.NextSingle() - 1f));
        if (word.Object.Get<UiSprite>() is { } sprite)
        {
            sprite.SpriteName = "callout" + World.Random.Next(1, Callouts + 1).ToString(GameCulture.Numbers);
            sprite.MakePixelPerfect();
        }

        MyTween.ScaleTo(word, new(CalloutScale), TimeToSpring, ease: MyTween.Ease.OutBounce);
        MyTween.ScaleTo(word, Vector3.Zero, TimeToGo, CalloutStays, MyTween.Ease.InCubic);
        word.Despawn(CalloutStays + TimeToGo);
    }

    /// <summary>Shows flames at a place. There is only one fire, so a second call moves the fire there.</summary>
    public void BurnAt(SceneObject place, float time, float scale)
    {
        foreach (var flames in burnCardEffects)
        {
            flames.Object.Position = place.Position;
            flames.IsLooping = true;
            flames.Play();
        }

        var centre = place.Position;
        burnAtAnimID = MyTween.ValueTo(
            this, SmallFlames, LargeFlames, time, value => Grow(value * scale), ease: MyTween.Ease.InCubic, onComplete: () =>
            {
                PutOut();
                burnAtAnimID = MyTween.ValueTo(this, 0f, Drift * scale, DriftTime, Part, onComplete: () => burnAtAnimID = -1);
            });

        void Part(float distance)
        {
            for (var i = 0; i < burnCardEffects.Length; i++)
            {
                burnCardEffects[i].Object.Position = centre + new Vector3(0f, i == 0 ? distance : -distance, 0f);
            }
        }
    }

    /// <summary>Burns a card's face away in patches. Only ashes are left, which fly away.</summary>
    public static void BurnToAshes(CardViewBase card, Action? onComplete = null)
    {
        var burning = card.BeginToBurn();
        burning.AshesPlay();
        SimpleSoundManager.Play(CommonSounds.CARD_BURN);
        MyTween.ValueTo(
            card, 0f, 1f, TimeToAshes, value =>
            {
                burning.Threshold = value;
                card.overlayPanel.Alpha = MathF.Max(0f, 1f - (value / PartWithWords));
                burning.ChangeAshesRadius(value);
            }, onComplete: () => MyTween.Wait(card, TimeToDrift, () =>
            {
                burning.Dispose();
                onComplete?.Invoke();
            }));
    }

    public void BurnAtStop()
    {
        if (burnAtAnimID == -1) return;
        MyTween.StopAnimation(this, burnAtAnimID);
        PutOut();
    }

    private void Grow(float scale)
    {
        foreach (var flames in burnCardEffects) flames.Object.LocalScale = new(scale);
    }

    private void PutOut()
    {
        foreach (var flames in burnCardEffects) flames.Stop();
    }
}
