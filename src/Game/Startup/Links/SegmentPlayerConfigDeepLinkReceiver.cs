namespace Halvane.Game;

/// <summary>
/// Takes a player for the kind that the link was written for. Who first comes to the main menu without one is an ordinary
/// player, and either stays for good.
/// </summary>
public sealed class SegmentPlayerConfigDeepLinkReceiver : IDeepLinkReceiver
{
    readonly Component host;
    ESegmentMountHp? mountHp;
    ESegmentMapDifficulty? mapDifficulty;
    ESegmentAdRuleset? adRuleset;

    public SegmentPlayerConfigDeepLinkReceiver(Component host)
    {
        this.host = host;
        MessageBroker.Default.Subscribe<MsgOnSceneLoaderFinish>(host, arrival =>
        {
            if (arrival.NewScene == Constant.SCENENAME_MainMenu) Assign(new());
        });
    }

    public void Receive(string param, string value)
    {
        switch (param)
        {
            case "segment_hp": mountHp = DeepLinkValue.Read<ESegmentMountHp>(value) ?? mountHp; break;
            case "segment_storydifficulty": mapDifficulty = DeepLinkValue.Read<ESegmentMapDifficulty>(value) ?? mapDifficulty; break;
            case "segment_ad": adRuleset = DeepLinkValue.Read<ESegmentAdRuleset>(value) ?? adRuleset; break;
        }
    }

    public void Finish()
    {
        if ((mapDifficulty, mountHp, adRuleset) is ({ } difficulty, { } hp, { } adverts))
            Assign(new() { _mapDifficultySegment = difficulty, _mountHpSegment = hp, _adRulesetSegment = adverts });
    }

    void Assign(SegmentPlayerConfig config) => host.StartRoutine(async () =>
    {
        await Until(static () => DataManager.CanHandleData);
        if (DataManager.Instance.playerData.AssignSegmentConfig(config)) DataManager.ExecuteSave();
    });
}
