/*
 * Shows the stored data of one foreign payee and offers a payment to it. The id in the route
 * decides which payee is read, and describe turns the answer into rows of a caption and a value
 * for the template. The reading resumes when the page is entered and ends when it is left. The
 * payment button depends on a separate check of whether a currency payment can be started.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { BeneficiaryService } from 'corvane/beneficiary/beneficiary.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../../page-addresses';
import { PossibleStartsService } from '../../payments/possible-starts.service';

/** The saved data of a payee abroad. */
@Component({
  selector: 'beneficiary-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, ContainerWithShadowComponent, CustomButtonComponent, KeyValueComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="Бенефициар" urlBack="/cabinet/payments" failedText="Не удалось получить данные бенефициара" [of]="rows">
      <app-container-with-shadow>
        @for (row of rows.value; track row.key) {
          <app-key-value [key]="row.key" [value]="row.value" />
        }
        @if (canPay | async) {
          <app-custom-button (click)="pay()">{{ 'Создать платёж' | translate }}</app-custom-button>
        }
      </app-container-with-shadow>
    </app-page>
  `,
})
export class BeneficiaryDetailComponent {
  /**
   * The id is taken from the route at each reading, and the model is turned into rows at once, so
   * the page keeps no model.
   */
  protected readonly rows = new Reading(() => this._beneficiaries.getDocumentById(this._route.snapshot.params['id']).pipe(map(describe)));
  protected readonly canPay: Observable<boolean>;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _beneficiaries: BeneficiaryService,
    private readonly _router: Router,
    starts: PossibleStartsService,
  ) {
    // Set here and not at the field, as starts is a plain parameter that exists in the constructor
    // alone.
    this.canPay = starts.has(pageAddresses.currencyPayment);
  }

  ionViewWillEnter(): void {
    this.rows.resume();
  }

  ionViewDidLeave(): void {
    // Ends the reading once the page has been left; the next entry resumes it.
    this.rows.end();
  }

  protected pay(): void {
    // Passes just the id, not the data shown here, so the payment page has to find the payee by
    // it.
    void this._router.navigate([pageAddresses.currencyPayment], { queryParams: { beneficiaryId: this._route.snapshot.params['id'] } });
  }
}

/**
 * Rows without a value are dropped, so a payee without an address has no empty line. The template
 * tracks rows by key, so the captions must differ from each other: the payee's country and the
 * bank's need separate ones.
 */
function describe(beneficiary: BeneficiaryModel): { key: string; value?: string }[] {
  return [
    { key: 'Наименование бенефициара', value: beneficiary.Fullname },
    { key: 'Страна', value: beneficiary.Country },
    { key: 'Населенный пункт', value: beneficiary.Place },
    { key: 'Адрес', value: beneficiary.Address },
    { key: 'Номер Счета (IBAN)', value: beneficiary.Iban },
    { key: 'Наименование банка', value: beneficiary.BankName },
    { key: 'Страна банка', value: beneficiary.BankCountry },
    { key: 'Адрес банка', value: beneficiary.BankAddress },
    { key: 'SWIFT-код банка', value: beneficiary.BankSwift },
  ].filter(({ value }) => value);
}
