import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { Router } from '@angular/router';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DeclarationsListComponent } from 'src/app.mobile/custom.module/currency-control/declarations-list.component';
import { pageAddresses } from '../page-addresses';

/** The papers for which the bank wants certificates. */
@Component({
  selector: 'declarations-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DeclarationsListComponent, KwNavigateBarModule],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Декларации" urlBack="/cabinet/currency-control" />
      <page-content><declarations-list (toCreateConf)="createCertificate($event)" /></page-content>
    </kw-content>
  `,
})
export class DeclarationsComponent {
  @ViewChild(DeclarationsListComponent) list?: DeclarationsListComponent;

  constructor(private readonly _router: Router) {}

  /** One may have got its certificate meanwhile. */
  ionViewWillEnter(): void {
    this.list?.load();
  }

  ionViewWillLeave(): void {
    this.list?.leave();
  }

  protected createCertificate(declarationId: DocumentId): void {
    void this._router.navigate([pageAddresses.currencyControl, 'certificate'], { queryParams: { declarationId } });
  }
}
