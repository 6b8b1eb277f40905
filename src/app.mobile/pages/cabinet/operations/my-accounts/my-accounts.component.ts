import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { OwnTransferComponent } from './own-transfer.component';

/** A transfer between the company's own accounts. The page stays behind the other tabs with all that has been typed. */
@Component({
  selector: 'my-accounts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, OwnTransferComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Между своими счетами" [isForm]="true" />
      <own-transfer />
    </kw-content>
  `,
})
export class MyAccountsComponent {
  @ViewChild(OwnTransferComponent) protected transfer?: OwnTransferComponent;

  ionViewWillEnter(): void {
    this.transfer?.resume();
  }
}
