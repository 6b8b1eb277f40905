/*
 * Takes the place of the chat in demo mode: one translated sentence, centred in the full height of
 * its container, says that chat is unavailable there.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-demo-chat',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `<p>{{ 'Функции чата недоступны в демо-режиме' | translate }}</p>`,
  styles: `
    :host {
      display: grid;
      place-items: center;
      height: 100%;
      padding: var(--page-padding);
      text-align: center;
    }
  `,
})
export class DemoChatComponent {}
