namespace Halvane.Game;

/// <summary>
/// The story's stars uncover pictures. On the world map new stars fly into a bar, and what they have found is shown once.
/// A window after every stage would be one too many: single pieces wait until their picture is whole, only the first say what there is to find.
/// </summary>
public sealed partial class QuestManager : ScreenPart
{
    /// <summary>More stars than that would take too long.</summary>
    const int MostFlyingStars = 3;

    public required QuestMenuStatusFloatingView bar;

    /// <summary>Where the pictures are found on the map.</summary>
    public required ScreenPart place;

    /// <summary>Up to which sum the player has seen stars fly since the program runs. Those of other days have landed.</summary>
    sealed class Flights
    {
        public int? Landed;
    }

    /// <summary>The stars that the map counts: each new one once it has flown there.</summary>
    public int Counted { get; private set; }

    public Action? CountChanged;

    bool _isFloatingBarShowing;
    int _lastStar, _currentStar;

    static StoryModeData Story => DataManager.Instance.storyModeData;

    static Flights Flown => World.Current.Lasting<Flights>();

    int Gain => _currentStar - (Flown.Landed ??= _currentStar);

    protected override void OnCreate() => bar.button.Tapped = OpenPanelCollection;

    /// <summary>Takes the stars as they are now; the bar begins where the player has last seen it, unless a lesson keeps new stars from flying there.</summary>
    public void Init()
    {
        (_lastStar, _currentStar) = (Story.LastSeenTotalStar, Story.GetTotalStars());
        Counted = Gain is > 0 and <= MostFlyingStars && !StepByStepTutorialController.IsLeading ? Flown.Landed!.Value : _currentStar;
        bar.Refresh(Counted);
    }

    public void CountAll() => Count(_currentStar);

    void Count(int stars)
    {
        if (Counted == stars || IsDestroyed) return;
        Counted = stars;
        CountChanged?.Invoke();
    }

    /// <summary>Tells what the stars have brought since the last time, and says whether there was a piece of a picture among it.</summary>
    /// <param name="map">Where they were won, if that is in sight.</param>
    /// <param name="counter">Where the map counts its stars.</param>
    /// <param name="mayTell">Whether a picture may come up now; if not, it does the next time.</param>
    public async Task<bool> Show(RectTransform? map, ScreenPart counter, bool mayTell)
    {
        if (_isFloatingBarShowing || !IsActive) return false;
        _isFloatingBarShowing = true;
        var found = mayTell ? News(_lastStar, _currentStar) : [];
        if (_currentStar < _lastStar) SaveTrackingData();
        var gain = Gain;
        Flown.Landed = _currentStar;
        if (gain is > 0 and <= MostFlyingStars)
        {
            // Nothing lies over the map meanwhile: many a player is already on his way to the next stage.
            await QuestMenuStatusFloatingView.StartAddStarAnimation(gain, map, counter, () => Count(Math.Min(Counted + 1, _currentStar)));
            if (IsDestroyed) return false;
            CountAll();
            bar.Refresh(_currentStar);
        }
        if (found.Count == 0) return false;
        // The player may have opened a stage meanwhile.
        await Until(() => IsDestroyed || !_isFloatingBarShowing || !UIStoryMode_Controller.IsCovered);
        if (IsDestroyed || !_isFloatingBarShowing) return false;
        // Once, even if the game is closed now. Who has flown out instead is shown it the next time.
        SaveTrackingData();
        await QuestMenuPopupReward.Show(found).TaskClosed();
        if (IsDestroyed || !_isFloatingBarShowing) return true;
        await QuestMenuStatusFloatingView.StartClaimReward(found.Exists(IsWhole) ? found.FindAll(IsWhole) : found, place);
        return true;
    }

    static bool IsWhole(PieceRewardData piece) => piece.PieceLocalIndex is null;

    /// <summary>What is worth a window: pictures that are whole now, with all their new pieces, and the very first pieces.</summary>
    static List<PieceRewardData> News(int last, int current)
    {
        var found = GetListRewardPieces(last, current);
        return last == 0 ? found : found.FindAll(piece => found.Exists(whole => IsWhole(whole) && whole.QuestRewardData == piece.QuestRewardData));
    }

    public void Hide() => _isFloatingBarShowing = false;

    void OpenPanelCollection()
    {
        bar.SceneObject.GetAbove<Popup>()?.Close();
        QuestCollectionPanelController.Show();
    }

    void SaveTrackingData()
    {
        if (Story.LastSeenTotalStar == _currentStar) return;
        Story.LastSeenTotalStar = _currentStar;
        DataManager.ExecuteSave();
    }
}
