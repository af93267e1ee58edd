namespace Halvane.Game;

public sealed partial class DataManager
{
    /// <summary>Writes a player's data beside the save for whoever looks for a fault: once as older versions had it, once readable.</summary>
    public void SaveForDebug(DataManager target)
    {
        try
        {
            var json = GenerateDataJsonStringWithTarget(target);
            SafeFile.Write(DataFolder.PathOf("debug-user.dat"), SaveFile.Compress(SaveGameSimpleEncoder.EncryptDecrypt(json, SaveGameSimpleEncoder.Key)));
            SafeFile.Write(DataFolder.PathOf("debug-user-json.dat"), json);
        }
        catch (Exception fault)
        {
            BackendServices.LogExceptionCrashReport(fault);
            PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
                .Error("PopupDialog_ErrorSaveData", $"Error while saving data: {fault.Message}")
                .WithButtonClose(true)
                .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
                .Build());
        }
    }
}
