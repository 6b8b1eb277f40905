import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { OwnTransferComponent } from './own-transfer.component';

/** A transfer between the company's own accounts. */
@Component({
  selector: 'my-accounts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, OwnTransferComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Между своими счетами" />
      <own-transfer />
    </kw-content>
  `,
})
export class MyAccountsComponent {}
