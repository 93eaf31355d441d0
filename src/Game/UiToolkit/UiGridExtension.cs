using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A grid in a scrolled list. The player can scroll the list from any point of the row, even from a gap between two elements.</summary>
public class UiGridExtension : UiGridExtensionBase
{
    private UiInteractiveArea? interactiveArea;

    /// <summary>The panel through whose window the elements are seen.</summary>
    public UiPanel viewPanel { get; protected set; } = null!;

    public void Init(UiPanel viewPanel)
    {
        ReCountElements();
        Setup(viewPanel);
    }

    public Vector2 GetPanelSize() => viewPanel.Size;

    public void ChangePanelLayer(Layer layer) => viewPanel.Object.Layer = layer;

    public GridPositioningData GetPositioningData()
    {
        var axis = GetArengmentAxis();
        return new(axis, EndPosDirectionAxisDipendant(axis), GetCellSize(), GetPanelSize());
    }

    /// <summary>Scrolls to the start of the grid: its first element then touches the window's edge.</summary>
    public void PositionOnFirstElement()
    {
        viewPanel.UpdateAnchors();
        var data = GetPositioningData();
        Place(data, (data.panelSize[data.axis] - data.gridCellSize[data.axis]) / 2f);
    }

    /// <summary>Scrolls until the empty cell after the last element is in the middle of the window.</summary>
    public void PositionOnLastElement()
    {
        var data = GetPositioningData();
        Place(data, data.gridCellSize[data.axis] * GetChildList().Count);
    }

    /// <summary>Brings an element to the middle of the window. For one near an end of the row, scrolls to this end instead.</summary>
    public void PositionOnSpecificElemnet(int index)
    {
        viewPanel.UpdateAnchors();
        var data = GetPositioningData();
        var elements = GetChildList();
        var way = (elements[index].LocalPosition - elements[0].LocalPosition)[data.axis] * data.endPosDirection;
        var half = data.panelSize[data.axis] / 2f;
        if (way <= half) PositionOnFirstElement();
        else if (way >= data.gridCellSize[data.axis] * elements.Count - half) PositionOnLastElement();
        else Place(data, way);
    }

    public override void GridReposition()
    {
        base.GridReposition();
        RefreshInteractionArea();
    }

    public void RefreshInteractionArea() => interactiveArea?.Refresh();

    /// <summary>Sets whether the player can scroll the list.</summary>
    public void SetInteraction(bool value)
    {
        interactiveArea?.SetActive(value);
        foreach (var element in GetChildList())
        {
            if (element.Get<UiDragScroll>() is { } link) link.Enabled = value;
        }
    }

    protected void Setup(UiPanel viewPanel)
    {
        this.viewPanel = viewPanel;
        var list = Object.Parent!;
        interactiveArea = new SceneObject("InteractiveArea", list) { Layer = viewPanel.Object.Layer }.Add<UiInteractiveArea>();
        interactiveArea.Init(this, list.Require<UiScrollView>());
        RefreshInteractionArea();
    }

    /// <summary>Places the grid so that its first element is this far before the middle of the window.</summary>
    private void Place(in GridPositioningData data, float back)
    {
        var place = Vector3.Zero;
        place[data.axis] = -back * data.endPosDirection;
        Object.LocalPosition = place;
        RefreshInteractionArea();
    }
}
