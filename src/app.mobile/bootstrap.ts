import { bootstrapApplication } from '@angular/platform-browser';
import dayjs from 'dayjs';
import 'dayjs/locale/ru';

import { AppComponent } from './app.component';
import { appConfig } from './app.config';
import { initializeOptions } from './options/initialize-options';

export async function start(): Promise<void> {
  // Weeks begin on Monday and months have Russian names, which the screens translate.
  dayjs.locale('ru');
  await initializeOptions();
  await bootstrapApplication(AppComponent, appConfig);
}
