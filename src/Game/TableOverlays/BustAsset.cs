using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>A picture that a hero wears or holds: a scarf before the mouth. The ring cuts it off like the hero.</summary>
public sealed class BustAsset : UiTexture;
