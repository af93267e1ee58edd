using Halvane.Engine.Input;

namespace Halvane.Tests;

/// <summary>Somebody who buys, at a store that answers when the test says so.</summary>
public abstract class StoreScreens : PlayerScreens
{
    private protected const string Pack = Constant.kIAPProductPack3;

    private protected const string AskedForAccount = "LastPopupLinkingOnPurchaseSuccess";

    private protected readonly List<string> heard = [];
    private protected TestStore store = new();

    protected StoreScreens()
    {
        StoredSettings.SetString(AskedForAccount, $"{DateTimeHelper.Instance.GetUnixTimeInSecondNow()}");
        MessageBroker.Default.Subscribe<MsgPurchaseFailed>(PurchaseManager.Instance, failed => heard.Add($"{failed.Reason}"));
        MessageBroker.Default.Subscribe<MsgPurchaseSuccess>(PurchaseManager.Instance, success => heard.Add(success.IsCompensated ? "compensated" : "success"));
        MessageBroker.Default.Subscribe<MsgPurchaseRewarded>(PurchaseManager.Instance, _ => heard.Add("rewarded"));
    }

    private protected string Heard => string.Join(", ", heard);

    private protected static List<SerializedPurchaseTransaction> Saved => Purse._pendingTransactions!;

    private protected static PopupNewDialogController? Notice => Open?.SceneObject.Get<PopupNewDialogController>();

    private protected void OpenStore()
    {
        PurchaseManager.Store = store;
        PurchaseManager.Instance.TaskCreateService().Forget();
        screens.Frame();
    }

    /// <summary>As if the program had been closed and begun anew: only the save and the store remember.</summary>
    private protected void Restart()
    {
        var save = DataManager.GenerateDataJsonString();
        PurchaseManager.Instance.SceneObject.Destroy();
        screens.Frame();
        DataManager.Instance = DataManager.Load(save)!;
        store = new();
        OpenStore();
    }

    private protected void Buy(string product = Pack)
    {
        PurchaseManager.Instance.TaskInitiatePurchase(new(product) { Callback = (isBought, _) => heard.Add($"callback {isBought}") }).Forget();
        screens.Run(0.6f);
    }

    private protected void ComeHome()
    {
        PurchaseManager.Instance.TaskValidatePendingTransactions().Forget();
        screens.Run(0.6f);
    }

    /// <summary>Closes what is open until nothing is.</summary>
    private protected void CloseAll()
    {
        for (var i = 0; i < 5 && Open is not null; i++)
        {
            screens.Press(Key.Escape);
            screens.Run(0.6f);
        }
        Assert.Null(Open);
    }
}
