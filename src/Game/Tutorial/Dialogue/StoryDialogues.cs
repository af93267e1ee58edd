namespace Halvane.Game;

/// <summary>All that the story's people say. Those who play a talk of their own find it here.</summary>
public sealed class StoryDialogues
{
    public sealed record Node(string keyUserName);

    public sealed record FeedPellit(DataDialogueList _dialogueFeedPellit);

    public sealed record EquipPet(DataDialogueList _dialogueIntroEquipPet, DataDialogueList _dialogueForceEquipPet);

    public sealed record FirstFall(DataDialogueList dialogueFirstTimeFailed);

    public sealed record DuringFight(string id, DataDialogueList dialogue);

    /// <summary>What of a face is seen in which mood.</summary>
    public required Dictionary<string, string[]> moods;

    public required Node DialogueManagerNode;
    public required DialogueManagerConfig DialogueManagerConfig;
    public required FeedPellit TutorialStepFeedPellit;
    public required EquipPet TutorialStepEquipPet;
    public required FirstFall MapStoryModeInfo;
    public required DuringFight[] DuringBossFights;
}

public sealed partial class GameInformation
{
    public StoryDialogues dialogues => Table<StoryDialogues>("dialogues");
}
