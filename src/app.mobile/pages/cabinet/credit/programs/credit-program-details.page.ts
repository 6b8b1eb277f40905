/*
 * Shows one programme and leads from it to the bank's rules or to the application. The programme
 * is read by the id in the route, while the title depends on a query parameter that the list page
 * adds for guarantees. This way the title is known before the reading has finished. Both the id
 * and the type come from route snapshots.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ProductPreviewComponent } from 'corvane/mobile/product-preview/product-preview.component';
import { Reading } from 'corvane/core/http-requests/reading';
import { CreditCorporateService } from 'corvane/products/credits/credit-corporate.service';
import { CreditModuleOptions } from 'corvane/products/credits/credit-module.options';
import { CreditCreateTypes } from 'corvane/products/credits/enums/credit-create-types.enum';
import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { pageAddresses } from '../../page-addresses';
import { ProgramTermsComponent } from './program-terms.component';

/** One of the bank's credit programmes, with a button to apply for it. */
@Component({
  selector: 'credit-program-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    PageComponent,
    ProductPreviewComponent,
    ProgramTermsComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './credit-program-details.page.html',
  styleUrl: './credit-program-details.page.scss',
})
export class CreditProgramDetailsPage implements OnInit {
  /**
   * Passed as a function, so the id is taken from the route when the function is called and not
   * when the field is created.
   */
  readonly reading = new Reading(() => this._credits.getProgramById(this._route.snapshot.params['id']));
  isGuarantee = false;
  /** A company may need several guarantees of a programme, but only one credit. */
  protected readonly credits = [DocumentTypes.credit_req_lite, DocumentTypes.credit_req_express, DocumentTypes.credit_req_express_nkk];

  constructor(
    private readonly _credits: CreditCorporateService,
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _links: LinkOpenerService,
  ) {}

  get title(): string {
    return this.isGuarantee ? 'Банковская гарантия' : 'Кредит';
  }

  protected get rules(): string {
    // An empty DetailsUrl counts as missing, so the common rules are used then, and also as long
    // as no programme has been read.
    return this.reading.value?.DetailsUrl || CreditModuleOptions.Instance.RulesUrl;
  }

  ngOnInit(): void {
    // Compares the query with the same enum value that the list page puts there. Without the
    // parameter the page is titled as a credit, whatever type the programme read later has.
    this.isGuarantee = this._route.snapshot.queryParams['type'] === CreditCreateTypes.GUARANTEE;
    this.reading.read();
  }

  openApplication({ Id }: CreditProgramCorporateModel): void {
    // The path is the programme's own path plus 'application'. The type isn't passed on, because
    // the application page takes it from the programme it loads.
    void this._router.navigate([pageAddresses.newCredit, Id, 'application']);
  }

  protected openRules(): void {
    this._links.openInApp(this.rules);
  }
}
