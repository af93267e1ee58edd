namespace Halvane.Game;

/// <summary>All that the story's people say. Those who play a talk of their own find it here.</summary>
public sealed class StoryDialogues
{
    public sealed record Node(string keyUserName);

    public sealed record FeedPellit(DataDialogueList _dialogueFeedPellit);

    public sealed record EquipPet(DataDialogueList _dialogueIntroEquipPet);

    public sealed record OnMaps(DataDialogueList dialogueFirstTimeFailed, DataDialogueList[] dialoguesFirstTimePlayGame);

    public sealed record DuringFight(string id, DataDialogueList dialogue);

    /// <summary>What of a face is seen in which mood.</summary>
    public required Dictionary<string, string[]> moods;

    public required Node DialogueManagerNode;
    public required DialogueManagerConfig DialogueManagerConfig;
    public required FeedPellit TutorialStepFeedPellit;
    public required EquipPet TutorialStepEquipPet;
    public required OnMaps MapStoryModeInfo;
    public required DuringFight[] DuringBossFights;

    /// <summary>What is said in the midst of a fight.</summary>
    public DataDialogueList During(string id) => Array.Find(DuringBossFights, fight => fight.id == id)!.dialogue;

    /// <summary>The picture of somebody in a mood (<c>people/holly/glad</c>), speaking or with the mouth closed.</summary>
    public string LookOf(string avatar, bool speaks = true)
    {
        var cut = avatar.LastIndexOf('/');
        if (!moods.TryGetValue(avatar[(cut + 1)..], out var face)) return avatar;
        return $"{avatar[..cut]}#+{string.Join('+', speaks ? face : face.Select(static part => part.StartsWith("mouth-") ? "mouth-calm" : part))}";
    }
}

public sealed partial class GameInformation
{
    public StoryDialogues dialogues => Table<StoryDialogues>("dialogues");
}
