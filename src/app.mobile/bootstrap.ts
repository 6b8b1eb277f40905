/*
 * Starts the app with the options of the bank that was chosen at build time or in the source.
 */
import { bootstrapApplication } from '@angular/platform-browser';

import { AppComponent } from './app.component';
import { appConfig } from './app.config';
import { bank } from './options/bank';
import { BankOptions, initializeOptions } from './options/initialize-options';
import { velmoraOptions } from './options/velmora.options';

const optionSets: Record<typeof bank, BankOptions> = { velmora: velmoraOptions };

export async function start(): Promise<void> {
  // Comes first, so that services created during the bootstrap find the options set.
  initializeOptions(optionSets[bank]);
  await bootstrapApplication(AppComponent, appConfig);
}
