using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.TableView;

/// <summary>The two steps of a glow.</summary>
public sealed record GlowColors(Color32 inner, Color32 outer);
