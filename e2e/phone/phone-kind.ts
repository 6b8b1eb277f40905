/**
 * Describes the two kinds of phone that can be simulated and the native methods that the page is
 * told about. The kind picks one set of traits, which is passed together with the plugin table
 * into the page before the app starts. There the table becomes the bridge's plugin headers, with
 * each listed method marked as answering by a promise; the listener methods are added at that
 * point and so are absent here.
 */
export type PhoneKind = 'android' | 'ios';

/**
 * The model, manufacturer and version are what the `Device` plugin reports, while `userAgent` and
 * `machine` replace the values of the page's `navigator`.
 */
export interface PhoneTraits {
  model: string;
  manufacturer: string;
  osVersion: string;
  userAgent: string;
  /** The browser's name for the machine. */
  machine: string;
}

/**
 * The version stands in `osVersion` and again inside `userAgent`, where iOS writes 18.5 as `18_5`,
 * so change both together or the plugin and the browser will disagree.
 */
export const traits: Record<PhoneKind, PhoneTraits> = {
  android: {
    model: 'Pixel 8',
    manufacturer: 'Google',
    osVersion: '15',
    machine: 'Linux aarch64',
    userAgent:
      'Mozilla/5.0 (Linux; Android 15; Pixel 8 Build/AP4A.250105.002; wv) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/140.0.0.0 Mobile Safari/537.36',
  },
  ios: {
    model: 'iPhone16,1',
    manufacturer: 'Apple',
    osVersion: '18.5',
    machine: 'iPhone',
    userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
  },
};

/** The methods of the plugins, named as in their native classes. */
export const plugins: Record<string, string[]> = {
  App: ['exitApp', 'getInfo', 'getState', 'getLaunchUrl', 'getAppLanguage', 'minimizeApp', 'toggleBackButtonHandler'],
  BiometricAuthNative: ['checkBiometry', 'internalAuthenticate'],
  CapacitorHttp: ['request', 'get', 'post', 'put', 'patch', 'delete'],
  Contacts: ['checkPermissions', 'requestPermissions', 'getContact', 'getContacts', 'pickContact'],
  Device: ['getId', 'getInfo', 'getBatteryInfo', 'getLanguageCode', 'getLanguageTag'],
  FileTransfer: ['downloadFile', 'uploadFile'],
  FileViewer: ['openDocumentFromLocalPath', 'openDocumentFromResources', 'openDocumentFromUrl'],
  Filesystem: ['copy', 'deleteFile', 'getUri', 'mkdir', 'readFile', 'readdir', 'rename', 'rmdir', 'stat', 'writeFile'],
  InAppBrowser: ['openInExternalBrowser', 'openInSystemBrowser', 'openInWebView', 'close'],
  Keyboard: ['show', 'hide', 'setAccessoryBarVisible', 'setStyle', 'setResizeMode', 'getResizeMode', 'setScroll'],
  PrivacyScreen: ['enable', 'disable', 'isEnabled'],
  PushNotifications: ['checkPermissions', 'requestPermissions', 'register', 'unregister', 'createChannel'],
  SecureStorage: ['internalGetItem', 'internalSetItem', 'internalRemoveItem', 'internalGetPrefixedKeys', 'internalClearItemsWithPrefix'],
  Share: ['canShare', 'share'],
  SplashScreen: ['show', 'hide'],
  StatusBar: ['setStyle', 'setBackgroundColor', 'show', 'hide', 'getInfo', 'setOverlaysWebView'],
};
