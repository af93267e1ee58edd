namespace Halvane.Game;

/// <summary>Thanks for the whole story, and what there is still to do.</summary>
public sealed class StoryEndPanel : IPopupController
{
    public required Stack stars, pictures;
    public required Label missing, piece;
    public required TextButton flyOn;

    public static readonly Template Template = new("Popups/StoryEnd", static () =>
        Popup(Texts.Get("StoryEnd/Title"), Wide,
            Column(16,
                Row(0, Image("ui/pictures/greenswift-landed").Size(294, 280)).Packed(Side.Middle),
                Text(Texts.Get("StoryEnd/Text"), Styles.Body.Centred().Wrapped()),
                Space(12),
                FactRow("star", Texts.Get("StoryEnd/Stars"), Text("", Styles.Section).As(out var missing)).As(out var stars),
                FactRow("gift", Texts.Get("StoryEnd/Pictures"), Text("", Styles.Section).As(out var piece), Icon("star", 48)).As(out var pictures),
                Line("league", "StoryEnd/League"),
                Line("gold", "StoryEnd/Tomb"),
                Line("battle", "StoryEnd/Dungeon"),
                Space(12),
                Primary(Texts.Get("StoryEnd/FlyOn")).Letters(54).Note("").Height(152).As(out var flyOn)))
        .As(out var popup)
        .With(new StoryEndPanel { popup = popup, stars = stars, missing = missing, pictures = pictures, piece = piece, flyOn = flyOn }));

    /// <summary>Without a frame of its own, so that nobody takes it for a button.</summary>
    static Stack Line(string icon, string text) => Row(18, Icon(icon, 58), Body(Texts.Get(text)).Wide()).Padded(18, 0, 16, 0).Height(72);

    /// <summary>Ends when the player has closed it.</summary>
    public static Task Show() => PopupManager.Instance.Open<StoryEndPanel>(Template, static panel => panel.Init()).TaskClosed();

    void Init()
    {
        HomeScenery.BeginEvening();
        var story = DataManager.Instance.storyModeData;
        var left = StoryModeData.AllStars - story.GetTotalStars();
        stars.SceneObject.SetActive(left > 0);
        missing.text = Writing.Whole(left);
        var next = QuestManager.GetNextTargetStarAmount(story.GetTotalStars());
        pictures.SceneObject.SetActive(next is not null);
        piece.text = Writing.Whole(next ?? 0);
        flyOn.Note(StoryCard.NextStep);
        flyOn.Tapped = Close;
    }
}
