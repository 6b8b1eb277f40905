import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'ru.velmora.business',
  appName: 'Velmora Бизнес',
  webDir: 'dist',
  plugins: { SplashScreen: { launchAutoHide: false, backgroundColor: '#472682' } },
};

export default config;
