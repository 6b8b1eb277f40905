import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Subscription } from 'rxjs';

import { BeneficiaryService } from 'corvane/beneficiary/beneficiary.service';
import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';

/** What the company has saved of a payee abroad. */
@Component({
  selector: 'beneficiary-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, KeyValueComponent, KwNavigateBarModule, LoadStateComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Бенефициар" urlBack="/cabinet/payments" />
      <page-content>
        <kw-load-state failedText="Не удалось получить данные бенефициара" [loading]="!rows" [failed]="failed" (retry)="load()">
          <app-container-with-shadow>
            @for (row of rows; track row.key) {
              <app-key-value [key]="row.key" [value]="row.value" />
            }
          </app-container-with-shadow>
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
})
export class BeneficiaryDetailComponent {
  protected rows?: { key: string; value?: string }[];
  protected failed = false;

  private readonly _id: string;
  private _reading?: Subscription;

  constructor(
    { snapshot }: ActivatedRoute,
    private readonly _beneficiaries: BeneficiaryService,
  ) {
    this._id = snapshot.params['id'];
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => (this.rows = undefined));
  }

  ionViewWillEnter(): void {
    this.load();
  }

  ionViewDidLeave(): void {
    this._reading?.unsubscribe();
  }

  protected load(): void {
    this.failed = false;
    this._reading = this._beneficiaries.getDocumentById(this._id).subscribe({
      next: (beneficiary) => (this.rows = describe(beneficiary)),
      error: () => (this.failed = !this.rows),
    });
  }
}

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
