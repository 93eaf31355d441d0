/*
 * Gives the counters one common parent, so that a single transition slides them all in or out,
 * towards a hidden position that Infobar.Distribute sets for a row or a column.
 */
using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Holds the counters of the info bar, and slides them in and out together.</summary>
public sealed class InfoBarElementsContainer
{
    public InfoBarElementsContainer(SceneObject parent)
    {
        // Stays inactive until the transition knows that it starts hidden and rests at zero.
        transform = new SceneObject("Elements Container", parent, active: false) { Layer = Layer.UI };
        uiElementTransition = transform.Add<UIElementTransition>(static transition => transition.StartsHidden = true);
        uiElementTransition.OverrideOriginalLocalPos(Vector3.Zero);
        transform.IsActive = true;
    }

    public SceneObject transform { get; }

    public UIElementTransition uiElementTransition { get; }

    public void ChangeTransitionHiddenPosition(Vector3 position) => uiElementTransition.hiddenPosition = position;
}
