import type { CapacitorConfig } from '@capacitor/cli';
import { existsSync, readFileSync } from 'node:fs';

const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8')) as { dependencies: Record<string, string> };

const notOnAndroid = [
  // Only iPhones call it, and Gradle refuses its script.
  '@capacitor/privacy-screen',
  // Without the bank's keys it ends the app as soon as it is asked for a token.
  ...(existsSync('android/app/google-services.json') ? [] : ['@capacitor/push-notifications']),
];

/** The settings of the native shell; what each plugin needs beside them stands in `corvane/mobile-native/README.md`. */
const config: CapacitorConfig = {
  appId: 'ru.velmora.business',
  appName: 'Velmora Бизнес',
  webDir: 'dist',
  // In a release, nothing that the app says to the phone ends up in the phone's log.
  loggingBehavior: 'debug',
  backgroundColor: '#ffffff',
  zoomEnabled: false,
  // An older web view shows the page for errors in place of the app. The oldest browsers stand in `.browserslistrc`, too.
  android: {
    allowMixedContent: false,
    minWebViewVersion: 120,
    // Capacitor skips the packages that are no plugins.
    includePlugins: Object.keys(dependencies).filter((name) => !notOnAndroid.includes(name)),
  },
  server: { errorPath: 'Content/old-web-view.html' },
  ios: { contentInset: 'never' },
  plugins: {
    SplashScreen: { launchAutoHide: false, backgroundColor: '#472682' },
    // Shown while the app is open, too: the code for a log-in elsewhere comes by push.
    PushNotifications: { presentationOptions: ['alert', 'sound'] },
  },
};

export default config;
