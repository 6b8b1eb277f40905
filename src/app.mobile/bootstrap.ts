import { bootstrapApplication } from '@angular/platform-browser';

import { AppComponent } from './app.component';
import { appConfig } from './app.config';
import { initializeOptions } from './options/initialize-options';

export async function start(): Promise<void> {
  await initializeOptions();
  await bootstrapApplication(AppComponent, appConfig);
}
