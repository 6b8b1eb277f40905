import { EnvironmentProviders, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import type { IonicConfig } from '@ionic/core';
import { ConfigToken } from '@ionic/angular/config';
import { initialize } from '@ionic/core/components';

/** Provides Ionic without its overlays, which would otherwise load with the first page. Routes that show overlays provide them. */
export function provideKit(config: IonicConfig): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      // Ionic hides its elements until this class tells that they needn't be hydrated.
      document.documentElement.classList.add('ion-ce');
      initialize(config);
    }),
  ]);
}
