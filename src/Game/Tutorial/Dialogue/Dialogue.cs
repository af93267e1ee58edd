namespace Halvane.Game;

/// <summary>One line that somebody says.</summary>
public sealed class Dialogue
{
    public enum AvatarPosition { Left = 0, Right = 1 }

    public bool notShowSprite;

    /// <summary>Who is seen, and in which mood: <c>people/holly/glad</c>.</summary>
    public string? _assetReferenceAvatar;
    public string name = "", message = "";
    public AvatarPosition avatarPosition;
    public bool isDestroyLastDialogue, isFlippedAvatar, hasForcusAnimation, hasBlackBackground;

    /// <summary>Whether the speaker is there at once, without coming in.</summary>
    public bool isForceAnimation = true;
    public AudioClipEnum AudioSFX;

    public string GetName() => Texts.Get(name);

    public string GetMessage() => Texts.Get(message);
}
