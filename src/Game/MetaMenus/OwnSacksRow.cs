using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The player's loot sacks on the bar in the shop. The rarest one has the most prominent button.</summary>
public sealed class OwnSacksRow : Component
{
    private const float Step = 150f;
    private const float DropHeight = 420f;
    private const float DropTime = 0.45f;

    /// <summary>The y position of the shop's bar, on which the sacks stand.</summary>
    private const float BarY = -275f;

    /// <summary>The width of the space for the sacks on the shop's bar.</summary>
    public float width { get; set; }

    /// <summary>The buttons below the sacks and their labels, by rarity.</summary>
    public (UiSprite Face, UiLabel Words)[] buttons { get; set; } = [];

    public void Arrange(SackPanel[] panels)
    {
        var shown = Array.FindAll(panels, static panel => panel.MergedSacksAmount > 0);
        var scale = MathF.Min(1f, width / (MathF.Max(1f, shown.Length) * Step));
        (Object.LocalScale, Object.LocalPosition) = (new(scale), new(0f, BarY * (1f - scale), 0f));
        foreach (var (rarity, panel) in panels.Index())
        {
            var index = Array.IndexOf(shown, panel);
            var isNew = !panel.Object.IsActive;
            panel.Object.IsActive = index >= 0;
            if (index < 0) continue;
            panel.Object.LocalPosition = new((index - (shown.Length - 1) / 2f) * Step, 0f, 0f);
            Dress(buttons[rarity], isOnlyOne: shown.Length == 1, isRarest: index == shown.Length - 1);
            if (isNew) Drop(panel);
        }
    }

    private static void Dress((UiSprite Face, UiLabel Words) button, bool isOnlyOne, bool isRarest)
    {
        var face = isRarest ? ButtonFace.Main : ButtonFace.Plain;
        var size = isOnlyOne ? new Vector2(250f, 88f) : new(144f, 76f);
        (button.Face.SpriteName, button.Face.Size, button.Words.Color) = (face.Sprite, size, face.Ink);
        (button.Words.Size, button.Words.FontSize) = (size - new Vector2(28f, 16f), isOnlyOne ? 42f : 30f);
        button.Face.Object.Require<Engine.Input.BoxCollider>().Size = new(size, 0f);
    }

    /// <summary>Lets a sack fall onto the shop's bar.</summary>
    private static void Drop(SackPanel panel)
    {
        var sack = panel.sackView;
        MyTween.MoveFrom(
            sack, new(0f, DropHeight, 0f), DropTime, coordinateSystem: MyTween.CoordinateSystem.Local, ease: MyTween.Ease.InCubic, onComplete: () =>
            {
                SimpleSoundManager.Play(CommonSounds.BAG_DROP);
                sack.PlayPurchaseAnimation();
            });
    }
}
