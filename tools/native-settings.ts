/**
 * Writes into the native projects what the app's plugins need there; `npx cap copy` and `sync` run it. What takes a key, an account or the bank's host
 * is left to the developer: see `corvane/mobile-native/README.md`.
 */
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const root = process.argv[2] ?? '.';

/** The oldest iOS that has all that the code uses, as in `.browserslistrc`. */
const oldestIos = '17.4';

const permissions = {
  ACCESS_COARSE_LOCATION: '',
  ACCESS_FINE_LOCATION: '',
  CAMERA: '',
  POST_NOTIFICATIONS: '',
  READ_CONTACTS: '',
  WRITE_CONTACTS: '',
  REQUEST_INSTALL_PACKAGES: '',
  // Up to Android 10 no file can be downloaded without them.
  READ_EXTERNAL_STORAGE: ' android:maxSdkVersion="29"',
  WRITE_EXTERNAL_STORAGE: ' android:maxSdkVersion="29"',
};

/** What an iPhone tells its user when it asks for a permission. Without the text it ends the app instead. */
const reasons = {
  NSCameraUsageDescription: 'Чтобы считывать QR-коды и прикладывать снимки документов',
  NSContactsUsageDescription: 'Чтобы выбрать партнёра из контактов',
  NSFaceIDUsageDescription: 'Чтобы входить без кода доступа',
  NSLocationWhenInUseUsageDescription: 'Чтобы показать ближайшие офисы и банкоматы',
  NSMicrophoneUsageDescription: 'Чтобы прикладывать видео со звуком',
  NSPhotoLibraryAddUsageDescription: 'Чтобы сохранять QR-коды и документы в фотографиях',
};

/** Without them an iPhone never passes its push token on. */
const pushMethods = `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
`;

const paymentLinks = `
            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="https" android:host="qr.nspk.ru" />
            </intent-filter>
        `;

change('android/app/src/main/AndroidManifest.xml', (manifest) => {
  const lines = Object.entries(permissions).map(([name, more]) => `<uses-permission android:name="android.permission.${name}"${more} />`);
  const missing = lines.filter((line) => !manifest.includes(line)).map((line) => `    ${line}\n`);
  return manifest
    .replace('android:allowBackup="true"', 'android:allowBackup="false"\n        android:requestLegacyExternalStorage="true"')
    .replace(/(?=<\/activity>)/, manifest.includes('qr.nspk.ru') ? '' : paymentLinks.trimStart().replace(/^/, '    '))
    .replace('</manifest>', `${missing.join('')}</manifest>`);
});

// These scripts are written for an older Android Gradle Plugin. Every `npm ci` brings them back.
for (const plugin of ['@capacitor-community/contacts', '@aparajita/capacitor-biometric-auth', '@aparajita/capacitor-secure-storage']) {
  change(`node_modules/${plugin}/android/build.gradle`, (script) =>
    script.replace('proguard-android.txt', 'proguard-android-optimize.txt').replace('compileSdkVersion =', 'compileSdk ='),
  );
}

change('ios/App/App/Info.plist', (list) => {
  const texts = Object.entries(reasons).map(([key, text]) => [key, `<string>${text}</string>`]);
  // The phone's own sheets speak the language of the app.
  const all = [...texts, ['CFBundleLocalizations', '<array><string>ru</string><string>en</string></array>']];
  const missing = all.filter(([key]) => !list.includes(`<key>${key}</key>`)).map(([key, value]) => `\t<key>${key}</key>\n\t${value}\n`);
  return list
    .replace(/(<key>CFBundleDevelopmentRegion<\/key>\s*<string>)en</, '$1ru<')
    .replace(/<\/dict>\s*<\/plist>\s*$/, `${missing.join('')}</dict>\n</plist>\n`);
});

change('ios/App/App/AppDelegate.swift', (code) =>
  code.includes('didRegisterForRemoteNotifications') ? code : code.replace(/\}\s*$/, `${pushMethods}}\n`),
);

change('ios/App/App.xcodeproj/project.pbxproj', (project) =>
  project.replace(/(?<=IPHONEOS_DEPLOYMENT_TARGET = )[\d.]+/g, (set) => (parseFloat(set) < parseFloat(oldestIos) ? oldestIos : set)),
);

// An iPhone would show the page for old web views after any interrupted load.
change('ios/App/App/capacitor.config.json', (config) => config.replace(/\s*"errorPath": "[^"]*",?/, ''));

function change(path: string, write: (text: string) => string): void {
  const file = join(root, path);
  if (existsSync(file)) writeFileSync(file, write(readFileSync(file, 'utf8')));
}
