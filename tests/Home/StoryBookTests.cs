using Halvane.Engine.Screens;

namespace Halvane.Tests;

public sealed class StoryBookTests : MenuScreens
{
    StoryBookController Read(int level)
    {
        Purse.level = level;
        StoryBookController.Show(onClosed: null);
        screens.Run(3);
        return World.Current.Find<StoryBookController>()!;
    }

    [Theory]
    [InlineData(1, 0, 0, false)]
    [InlineData(2, 0, 1, false)]
    [InlineData(5, 0, 4, true)]
    [InlineData(6, 1, 1, false)]
    [InlineData(60, 5, 4, true)]
    public void It_opens_where_the_newest_picture_is(int level, int page, int pictures, bool tells)
    {
        var book = Read(level);
        var open = book.pages[page];
        Assert.Equal((page, pictures), (book.horizontalScrollSnap.Page, open.pieceCtrls.Count(static piece => piece.image.IsActive)));
        Assert.Equal(tells, open.txtContent.text == GameInformation.instance.levelUpInfos.storyPages[page].story);
        Assert.Equal((false, pictures > 0), (StoryBookController.HasNews, StoryBookController.HasPictures));
    }

    [Fact]
    public void Nobody_reads_ahead()
    {
        var book = Read(level: 7);
        Tap(book.later);
        Assert.Equal(1, book.horizontalScrollSnap.Page);
        Tap(book.earlier);
        Assert.Equal(0, book.horizontalScrollSnap.Page);
        Assert.False(book.earlier.interactable);
        // Without a new picture it opens where it was left.
        book.Close();
        screens.Run(1);
        Assert.Equal(0, Read(level: 7).horizontalScrollSnap.Page);
        World.Current.Find<StoryBookController>()!.Close();
        screens.Run(1);
        Assert.Equal(1, Read(level: 8).horizontalScrollSnap.Page);
    }

    [Fact]
    public void A_new_level_sends_its_picture_to_the_book_before_anything_else_comes_up()
    {
        Enter(map: 10, level: 4);
        var isOver = false;
        Menu.homePanel.TaskShowNewStoryPiece(() => isOver = true).Forget();
        screens.Run(1);
        Assert.Equal("ui/story/page-1#piece-3", World.Current.Find<StoryUnlockEffectController>()!.storyPiece.sprite);
        Assert.False(isOver);
        // While it flies, the player may go on.
        screens.Run(1.2f);
        Assert.NotNull(World.Current.Find<StoryUnlockEffectController>());
        Assert.Same(Menu.homePanel.btnPets, Screens.Current.Touches.Find(CommonTweenFunction.CentreOf(Menu.homePanel.btnPets.Rect)));
        screens.Run(1.8f);
        Assert.True(isOver);

        // Whoever taps it reads on, and nothing else comes up until he has read.
        isOver = false;
        Menu.homePanel.TaskShowNewStoryPiece(() => isOver = true).Forget();
        screens.Run(1);
        Tap(World.Current.Find<StoryUnlockEffectController>()!.area);
        Assert.False(isOver);
        World.Current.Find<StoryBookController>()!.Close();
        screens.Run(1);
        Assert.True(isOver);
    }
}
