using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A hero's medallion (a bust in a round frame) in the menu where the player chooses a hero. A click on it shows the hero at full size.</summary>
public sealed class HeroSelector : Component
{
    /// <summary>The background colours of the heroes' round frames. The last one is for an unknown hero.</summary>
    public static readonly Color32[] heroRingColors =
    [
        new(167, 91, 95), new(159, 113, 77), new(122, 113, 93), new(90, 109, 167), new(182, 108, 74), new(167, 90, 120), new(167, 98, 90),
        new(167, 86, 119), new(182, 153, 70), new(139, 104, 111), new(98, 148, 146), new(117, 98, 154), new(180, 94, 85), new(148, 77, 88),
        new(206, 39, 80), new(104, 148, 95), new(118, 150, 72),
    ];

    /// <summary>When a medallion has moved this far, in world units, its hero gets a new point to look at, straight ahead.</summary>
    private const float Moved = 0.04f;

    private AlignBust bust = null!;
    private float lookedFrom = float.NaN;

    public UiSprite groundSprite { get; set; } = null!;

    /// <summary>The centre of the round frame. It holds the hero's bust.</summary>
    public SceneObject bustAnchor { get; set; } = null!;

    public SceneObject lockSprite { get; set; } = null!;

    public SceneObject yoursMarker { get; set; } = null!;

    public byte HeroIndex { get; private set; }

    /// <summary>Whether the medallion is marked, because the menu shows its hero.</summary>
    public bool IsYours
    {
        get => yoursMarker.IsActive;
        set => yoursMarker.IsActive = value;
    }

    public bool IsLocked
    {
        get => lockSprite.IsActive;
        set => lockSprite.IsActive = value;
    }

    public void SetHero(byte heroIndex, bool isLocked)
    {
        HeroIndex = heroIndex;
        groundSprite.Color = heroRingColors[heroIndex];
        (IsYours, IsLocked) = (false, isLocked);
        Object.Name = ((Hero)heroIndex).ToString();
        bust = BustFactory.Create(heroIndex, bustAnchor);
        bust.Object.LocalPosition = AlignBust.localRingPosition;
        // Clip the bust in every frame, as scrolling moves it.
        bust.materialHandler.forcePerFrameMaterialUpdate = true;
    }

    public void OnClick() => NotificationCenter.Post(NotificationType.SwitchHero, HeroIndex);

    protected override void OnUpdate()
    {
        if (MathF.Abs(Object.Position.X - lookedFrom) < Moved) return;
        lookedFrom = Object.Position.X;
        bust.LookAtPos(bust.NeutralWorldPos, 0.3f, AlignBust.FastEyes, null);
    }
}
