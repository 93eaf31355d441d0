using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.TableView;

/// <summary>The inner and outer colour of a glow.</summary>
public sealed record GlowColors(Color32 inner, Color32 outer);
