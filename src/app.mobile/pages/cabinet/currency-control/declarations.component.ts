/*
 * Puts the list of declarations on a page and joins it to the router. The list emits the id of a
 * declaration, and the page opens the certificate form with that id in the query. The enter and
 * leave hooks of the page are passed on to the list, so its loading follows the visibility of the
 * page and not just its creation.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { Router } from '@angular/router';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { DeclarationsListComponent } from 'src/app.mobile/custom.module/currency-control/declarations-list.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';

/** The declarations for which the bank requires certificates. */
@Component({
  selector: 'declarations-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DeclarationsListComponent, PageComponent],
  template: `
    <app-page title="Декларации" urlBack="/cabinet/currency-control"
      ><declarations-list (toCreateConf)="createCertificate($event)"
    /></app-page>
  `,
})
export class DeclarationsComponent {
  /**
   * Stays undefined until the view is first rendered, so both hooks skip the call if the list
   * isn't there yet.
   */
  @ViewChild(DeclarationsListComponent) list?: DeclarationsListComponent;

  constructor(private readonly _router: Router) {}

  /** A declaration may have got its certificate meanwhile. */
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
