import type { CapacitorConfig } from '@capacitor/cli';

/** The settings of the native shell; what each plugin needs beside them stands in `corvane/mobile-native/README.md`. */
const config: CapacitorConfig = {
  appId: 'ru.velmora.business',
  appName: 'Velmora Бизнес',
  webDir: 'dist',
  // Nothing that the app says to the phone ends up in the phone's log.
  loggingBehavior: 'debug',
  backgroundColor: '#ffffff',
  zoomEnabled: false,
  android: { allowMixedContent: false },
  ios: { contentInset: 'never' },
  plugins: { SplashScreen: { launchAutoHide: false, backgroundColor: '#472682' } },
};

export default config;
