using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the offer of free chips for watching an advert. The caller adds the background.</summary>
internal static class WatchAdPanelLook
{
    public const float LineSpacing = 8f;

    public static readonly Vector2 Size = new(752f, 194f);

    /// <summary>Adds the panel that offers free chips. Where there are no adverts, it hides itself.</summary>
    public static T Add<T>(SceneObject parent, Vector2 place)
        where T : WatchAdPanel, new()
    {
        var holder = Parts.At(parent, typeof(T).Name, place, active: false);
        Parts.Sprite(holder, "shop-stage", new(-246f, 2f), new(182f, 130f));
        Parts.Title(holder, "freeChips.title", new(-30f, 36f), new(220f, 36f), 29f).Alignment = AnchorSide.Left;
        Parts.Sprite(holder, "chipsCurrency", new(-115f, -18f), new(54f));
        var amount = Parts.Figures(holder, new(-4f, -18f), new(160f, 52f), 42f);
        amount.Alignment = AnchorSide.Left;
        var later = Parts.Label(holder, "freeChips.later", new(222f, 0f), new(240f, 110f));
        later.LineSpacing = LineSpacing;
        var panel = holder.Add<T>(panel => (panel.amountLabel, panel.laterLabel) = (amount, later));
        panel.claimButton = Parts.Button(holder, ButtonFace.Yes, "freeChips.watch", new(222f, 0f), new(220f, 92f), panel.OnWatchAdButtonMsg).Button;
        holder.IsActive = true;
        return panel;
    }
}
