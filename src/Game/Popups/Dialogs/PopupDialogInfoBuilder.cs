namespace Halvane.Game;

/// <summary>Describes a dialog, step by step.</summary>
public sealed class PopupDialogInfoBuilder
{
    PopupDialogInfo _dialogInfo = new();

    /// <summary>Something has gone wrong.</summary>
    /// <param name="id">What the dialog is called in reports.</param>
    public static PopupDialogInfoBuilder Error(string id, string message) => Alarm(id, Constant.kError, message);

    /// <summary>The player should think again.</summary>
    /// <param name="id">What the dialog is called in reports.</param>
    public static PopupDialogInfoBuilder Warning(string id, string message) => Alarm(id, Constant.kWarning, message);

    static PopupDialogInfoBuilder Alarm(string id, string title, string message) =>
        new PopupDialogInfoBuilder().WithPressBackKeyId(id).WithTitle(title, ETitlePanelAssetType.Red).WithMessage(message);

    public PopupDialogInfoBuilder Create() => With(ref _dialogInfo, new());

    public PopupDialogInfoBuilder WithTitle(string title, ETitlePanelAssetType type) => With(ref _dialogInfo.Title, title).With(ref _dialogInfo.TitlePanelType, type);

    public PopupDialogInfoBuilder WithMessage(string message, Func<string>? callbackUpdate = null) =>
        With(ref _dialogInfo.Message, message).With(ref _dialogInfo.CallbackUpdateMessage, callbackUpdate);

    public PopupDialogInfoBuilder WithOutsideTouch(bool isEnabled) => With(ref _dialogInfo.EnableOutsideTouch, isEnabled);

    public PopupDialogInfoBuilder WithButtonClose(bool isEnabled, Action? onCloseCallback = null) =>
        With(ref _dialogInfo.EnableButtonClose, isEnabled).With(ref _dialogInfo.CallbackClose, onCloseCallback);

    public PopupDialogInfoBuilder WithButtonLeft(string label, EButtonAssetType buttonType, Action? callback) =>
        With(ref _dialogInfo.LabelLeft, label).With(ref _dialogInfo.ButtonTypeLeft, buttonType).With(ref _dialogInfo.CallbackLeft, callback);

    public PopupDialogInfoBuilder WithButtonRight(string label, EButtonAssetType buttonType, Action? callback) =>
        With(ref _dialogInfo.LabelRight, label).With(ref _dialogInfo.ButtonTypeRight, buttonType).With(ref _dialogInfo.CallbackRight, callback);

    /// <summary>A row with a button that closes the dialog and goes on.</summary>
    public PopupDialogInfoBuilder WithNavigator(string icon, string message, Action? callback) =>
        With(ref _dialogInfo.Navigators, [.. _dialogInfo.Navigators, new(icon, message, callback)]);

    public PopupDialogInfoBuilder WithPressBackKeyId(string id) => With(ref _dialogInfo.PressBackKey, id);

    public PopupDialogInfo Build() => _dialogInfo;

    PopupDialogInfoBuilder With<T>(ref T field, T value)
    {
        field = value;
        return this;
    }
}
