/*
 * Shows a single document of an account's card index and copies its fields as text. There is no
 * request for one document: show reads the whole index and picks the document whose id is in the
 * address. The table of captions decides which fields appear and in what order, and getText gives
 * the same value to the screen and to the clipboard.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';

import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardIndexDocumentModel } from 'corvane/products/core/models/card-index-document.model';
import { ProductService } from 'corvane/products/core/product.service';
import { getRequisitesText } from 'corvane/products/core/requisites-text';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { AccountAreaPage } from './account-area.page';

/**
 * The order of the keys is the order on the screen and in the copied text. Because of satisfies, a
 * key that the document model lacks doesn't compile, while the type still keeps the exact keys for
 * Field.
 */
const captions = {
  DocDate: 'Дата документа',
  Description: 'Назначение',
  Amount: 'Сумма',
  UnpaidAmount: 'Не оплачено',
  CorrFullname: 'Получатель',
  CorrInn: 'ИНН получателя',
  CorrAccNumber: 'Счёт получателя',
  CorrBankName: 'Банк получателя',
  CorrBankBik: 'БИК банка',
  PaymentUrgent: 'Очерёдность',
  acceptDate: 'Дата акцепта',
} satisfies Partial<Record<keyof CardIndexDocumentModel, string>>;

/**
 * Follows from the captions, so a field added there is shown and copied without other changes.
 */
type Field = keyof typeof captions;

/** One document that waits to be paid from an account. */
@Component({
  selector: 'account-detail-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, KeyValueComponent, PageComponent, TranslatePipe],
  template: `
    <app-page
      title="Картотека"
      emptyText="Документа больше нет в картотеке"
      failedText="Не удалось загрузить картотеку"
      [of]="reading"
      [empty]="!CardIndex"
    >
      @if (CardIndex) {
        <app-container-with-shadow>
          <h2>№{{ CardIndex.DocNumber }}</h2>
          @for (field of fields; track field) {
            <app-key-value [key]="Requisites[field]" [value]="getText(field)" />
          }
        </app-container-with-shadow>
        <app-custom-button type="secondary" (click)="copy()">{{ 'Копировать' | translate }}</app-custom-button>
      }
    </app-page>
  `,
  styles: `
    app-custom-button {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class AccountDetailInfo extends AccountAreaPage {
  /**
   * Undefined until the index is read, and again when the document isn't in it; the template shows
   * its empty text for the latter.
   */
  CardIndex?: CardIndexDocumentModel;
  readonly Requisites = captions;

  constructor(
    private readonly _clipboard: ClipboardService,
    private readonly _products: ProductService,
  ) {
    super();
  }

  /** Only the fields that have a value. */
  protected get fields(): Field[] {
    // The test is on the text, not on the value: an amount of 0 still gives text with a currency
    // and stays, while a missing value gives '' and is left out.
    return (Object.keys(captions) as Field[]).filter((field) => this.getText(field));
  }

  protected getText(field: Field): string {
    const value = this.CardIndex?.[field];
    // Dates must be caught first, as the line below would return the Date object itself.
    if (value instanceof Date) return formatDateTostring(value);
    // Every number is taken as an amount in the document's currency. Strings pass unchanged, and
    // null or undefined becomes ''.
    return typeof value === 'number' ? `${numberSeparator(value)} ${this.CardIndex?.CurrCodeIso}` : (value ?? '');
  }

  protected copy(): void {
    // Goes through the filtered fields, so empty ones don't reach the clipboard either.
    this._clipboard.copyToClipboard(getRequisitesText(this.fields.map((field) => [captions[field], this.getText(field)])));
  }

  protected override show(account: AccountModel): Observable<unknown> {
    const { docId } = this._route.snapshot.params;
    // Parameters of the address are strings, so the Id is turned into one before the strict
    // comparison: an Id of 42 matches '42' but would never equal it as a number.
    return this._products
      .readAccountCardIndex(account.Id)
      .pipe(tap(({ CardIndexDocument }) => (this.CardIndex = CardIndexDocument.find(({ Id }) => String(Id) === docId))));
  }
}
