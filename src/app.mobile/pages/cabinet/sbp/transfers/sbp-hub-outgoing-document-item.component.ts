/*
 * Draws the details of one outgoing transfer with buttons to print it and, while it can still be
 * sent, to open it for signing. Both buttons go through `toAction`, which first asks the parent to
 * close the details and then hands the transfer's id to the resolver of document pages. The date
 * row shows the time when there is a payment date, and otherwise the document's date alone.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SbpTransferDto } from 'corvane/sbp-b2b/transfers/sbp-transfer.dto';
import { canBeSent } from 'corvane/sbp-b2b/transfers/transfer-status';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { TransferHeadComponent } from './transfer-head.component';

/**
 * Together with the type below, this tells the resolver which kind of document to open; the id
 * alone isn't enough for `toDetailDocument`.
 */
const { rozuvoz } = DocumentModules;
const { outgoing_sbp_transfers_b2b } = DocumentTypes;

/** An outgoing transfer. */
@Component({
  selector: 'sbp-hub-outgoing-doc-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, DateFormatPipe, FormatAccountNumberPipe, KeyValueComponent, TransferHeadComponent, TranslatePipe],
  template: `
    <transfer-head [data]="data" [name]="data.legalName || data.brandName" />
    <app-key-value key="ИНН" [value]="data.corrInn" />
    <app-key-value
      key="Дата"
      [value]="data.paymentDate || data.docDate | dateFormat: (data.paymentDate ? 'dd.MM.yyyy HH:mm' : 'dd.MM.yyyy')"
    />
    <app-key-value key="Счёт списания" [value]="data.accNumber | formatAccountNumber" />
    <app-key-value key="Банк получателя" [value]="data.rcvBankName" />
    <app-key-value key="Назначение платежа" [value]="data.description" />
    <app-key-value key="Комиссия за перевод" [value]="data.commissionAmount" [currency]="data.accCurrIso" />
    @if (data.totalTaxNdsAmount) {
      <app-key-value key="НДС" [value]="data.totalTaxNdsAmount" [currency]="data.accCurrIso" />
    }
    @if (isWithAuthor) {
      <app-custom-button (click)="toAction('open', $event)">{{ 'Подписать и отправить' | translate }}</app-custom-button>
    }
    <app-custom-button type="secondary" (click)="toAction('print', $event)">{{ 'Распечатать' | translate }}</app-custom-button>
  `,
  styles: `
    app-custom-button {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class SbpHubOutgoingDocumentItemComponent {
  /**
   * Required, as the template and the getter read it without a check for a missing transfer.
   */
  @Input({ required: true }) data!: SbpTransferDto;
  @Output() readonly close = new EventEmitter<void>();

  constructor(private readonly _documents: ITemplateRouteResolver) {}

  /** The transfer can still be signed or sent on the document's page. */
  protected get isWithAuthor(): boolean {
    // Evaluated at each change detection, so the signing button follows the current `data`.
    return canBeSent(this.data);
  }

  back(): void {
    this.close.emit();
  }

  /**
   * Knows two actions, print and open; with another text it would just close the details.
   */
  toAction(action: string, event: Event): void {
    // Keeps the click from reaching handlers of the elements around the button.
    event.stopPropagation();
    event.preventDefault();
    // The parent clears its selected transfer during this call. `data` can still be read below,
    // because an input changes at the next change detection and not in the middle of a handler.
    this.close.emit();
    // The template passes the plain text 'print', so the button depends on the enum member having
    // that value.
    if (action === DocumentActions.print) this._documents.printDocument(this.data.id);
    if (action === 'open') this._documents.toDetailDocument({ DocModule: rozuvoz, DocType: outgoing_sbp_transfers_b2b, Id: this.data.id });
  }
}
