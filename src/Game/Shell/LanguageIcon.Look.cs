/*
 * Builds a language icon's flag, its frame and the area that takes clicks.
 */
using System.Numerics;

namespace Faceoff.GameCore.Shell;

internal sealed class LanguageIconLook : Look<LanguageIcon>
{
    private static readonly Vector2 FlagSize = new(156f, 109f);

    protected override void Fill(LanguageIcon icon, SceneObject ground)
    {
        icon.flag = Parts.Sprite(ground, "", default, FlagSize, 1);
        // The frame measures 174 by 127, 18 more than the flag each way.
        icon.frame = Parts.Sprite(ground, "frame", new(-1f, 1f), FlagSize + new Vector2(18f), 2);
        Parts.Clickable(ground, FlagSize, icon.OnClick);
    }
}
