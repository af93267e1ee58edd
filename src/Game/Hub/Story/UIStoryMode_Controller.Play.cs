namespace Halvane.Game;

// From a map to its battle.
public sealed partial class UIStoryMode_Controller : Component
{
    /// <summary>Opens a map's details.</summary>
    public void OnClickButtonShowMap(int mapIndex, bool isExtraMap) => TaskRequestShowMapDetails(mapIndex, isExtraMap).Forget();

    /// <summary>Ends when the details are to be seen.</summary>
    public Task TaskRequestShowMapDetails(int mapIndex, bool isExtraMap) => Task.CompletedTask;

    /// <summary>Opens the next chapter, or says what it still takes.</summary>
    public void OnClickButtonUnlockStage(int stageIndex) { }

    /// <summary>Flies out to the map whose details were opened last.</summary>
    public void OnClickButtonPlay() { }

    /// <summary>The player has no room for more pets and wants to see to that.</summary>
    public Observable<Unit> OnPlayGameWhenFullPetAsObservable() => Observable.Never<Unit>();

    /// <summary>The same for equipment.</summary>
    public Observable<Unit> OnPlayGameWhenFullEquipmentAsObservable() => Observable.Never<Unit>();

    /// <summary>Leads to the ships, and back to the same details.</summary>
    public void OnClickMountStoryModeDetail(int indexMap, Action? callbackOnEnterScreen) { }

    /// <summary>Leads to the pets, and back to the same details.</summary>
    public void OnClickPetStoryMapDetail(int indexMap, Action? callbackOnEnterScreen) { }
}
