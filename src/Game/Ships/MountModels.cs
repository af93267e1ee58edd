namespace Halvane.Game;

/// <summary>Which of their two looks the ships have.</summary>
public enum MountModelState { MountModelDefault = 0, MountModelNew = 1 }

/// <summary>The ships' second look: pictures of the same names in folders of their own. The remote configuration says who sees it, and who has seen it keeps it.</summary>
public static class MountModels
{
    const string Setting = "test_new_mount_model_state", Folder = "new/";

    public static MountModelState CurrentModelState => StoredSettings.GetInt(Setting) == 1 ? MountModelState.MountModelNew : MountModelState.MountModelDefault;

    /// <summary>Shows the ships as the remote configuration has it.</summary>
    public static void UpdateMountModelState()
    {
        if (CurrentModelState == MountModelState.MountModelDefault)
        {
            if (!BackendServices.GetBoolValueRemoteConfig(RemoteConfigKey.kNewMountModel)) return;
            StoredSettings.SetInt(Setting, 1);
        }
        var all = Tables.Read<DOListShip>("ships");
        foreach (var ship in all.listShip)
        {
            (ship.Portrait, ship.GachaBoxIcon) = (New(ship.Portrait), New(ship.GachaBoxIcon));
            foreach (var model in ship.models) model.Sprite = New(model.Sprite);
        }
        GameInformation.instance.Put("ships", all);
    }

    /// <summary>A ship's picture in the look that this player sees. Pictures of other things stay as they are.</summary>
    public static string GetMountModel(string picture) =>
        CurrentModelState == MountModelState.MountModelNew && picture.Split('/')[0] is "ships" or "portraits" ? New(picture) : picture;

    static string New(string picture) => picture.Insert(picture.IndexOf('/') + 1, picture == "" ? "" : Folder);
}
