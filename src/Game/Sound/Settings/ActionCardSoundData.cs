namespace Faceoff.GameCore.Sound;

/// <summary>Settings of the sounds that one kind of action card makes.</summary>
public abstract class ActionCardSoundData : SoundDataEditorFunctions;
