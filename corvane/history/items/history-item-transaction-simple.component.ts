/*
 * Turns an operation into a compact row and prepares its details as one HTML string. Setting the
 * `model` input runs the base setter, which calls `setModel` here, so the markup is built once per
 * model and not at each change detection. A click on the row goes through `toggle`, which opens or
 * closes the details and decides with them whether the button to repeat is shown. Actions
 * themselves still run in the base class.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import type { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { moneyFormatValue } from 'corvane/mobile/money-format/money-format.pipe';
import { CardIndexDocumentModel } from 'corvane/products/core/models/card-index-document.model';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { SigningService } from 'corvane/signing/signing.service';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';

/**
 * The type admits undefined so that `includes` accepts the status of a missing model; the answer
 * is then false.
 */
const refused: (DocumentStatuses | undefined)[] = [DocumentStatuses.cancel, DocumentStatuses.decline, DocumentStatuses.not_accepted];

/** A simple row for plain lists of operations, with details that open below it. */
@Component({
  selector: 'history-item-transaction-simple',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, StatusComponent, TranslatePipe],
  templateUrl: './history-item-transaction-simple.component.html',
  styleUrl: './history-item-transaction-simple.component.scss',
})
export class HistoryItemTransactionSimpleCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {
  /** Always shows the status beside the row; otherwise only a refusal is shown. */
  @Input({ transform: booleanAttribute }) showStatusOut = false;

  /** The id of the row that shows the button to repeat its operation. */
  ShownCreateBtnId = '';
  /**
   * Separate from `IsOpened` of the base: changing this one does not read the signatures.
   */
  ShowDetailInfo = false;
  /** The details as HTML. */
  Details = '';
  private readonly _translate = inject(TranslateService);

  constructor(
    router: ITemplateRouteResolver,
    signing: SigningService,
    private readonly _navigation: Router,
    private readonly _route: ActivatedRoute,
  ) {
    super(router, signing);
  }

  get hasDeclineInfo(): boolean {
    return refused.includes(this.Model?.Status);
  }

  get isCardFileItem(): boolean {
    return this.Model?.Model instanceof CardIndexDocumentModel;
  }

  /** For documents in the card index this is the unpaid part. */
  protected get amount(): number | undefined {
    const document = this.Model?.Model;
    return document instanceof CardIndexDocumentModel ? document.UnpaidAmount : this.Model?.MoneyAmount?.Amount;
  }

  /**
   * Titles are translated at this moment, so neither a later change of language nor a change made
   * inside the same model alters `Details`. Without a model the string is empty, which clears the
   * details of the one before.
   */
  override setModel(model?: TransactionListItemViewModel): void {
    super.setModel(model);
    this.Details = (model?.Details ?? []).map((row) => this._toMarkup(row)).join('');
  }

  /**
   * The id is that of the element that listens, not of the child that was clicked. `currentTarget`
   * is set only while the event is being handled, so this must not be called later from a timer or
   * a promise.
   */
  showCreateBtn(event: Event, show: boolean): void {
    if (show === true) this.ShownCreateBtnId = (event.currentTarget as HTMLElement).id;
    if (show === false) this.ShownCreateBtnId = '';
  }

  /**
   * The path is relative to the current route: id 42 gives `../detail/42`, one level up and then
   * down.
   */
  showDetailInfo(id = ''): void {
    void this._navigation.navigate([`../detail/${id}`], { relativeTo: this._route });
  }

  /**
   * The flag is flipped first, and its new value decides on the button. A closed row that may be
   * copied opens and stores its id; the next click closes it and clears the id. A row without
   * `copy` opens with the id left empty.
   */
  protected toggle(event: Event): void {
    this.ShowDetailInfo = !this.ShowDetailInfo;
    this.showCreateBtn(event, this.ShowDetailInfo && !!this.Model?.Actions.some(({ Action }) => Action === DocumentActions.copy));
  }

  /** A row contains a text, an amount, or a table of such rows. */
  private _toMarkup({ Title, Body }: HistoryItemDetailRowViewModel, level = 3): string {
    // Title and text are both escaped, because the result is HTML and their content must not
    // become markup. An empty title skips the translation and leaves an empty heading.
    const heading = `<h${level}>${escapeHtml(Title && this._translate.instant(Title))}</h${level}>`;
    // A table gives its own `h3` and then an `h4` with a `div` for each row inside. Deeper tables
    // stay at `h4`.
    if (Array.isArray(Body)) return heading + (Body as HistoryItemDetailRowViewModel[]).map((row) => this._toMarkup(row, 4)).join('');
    return `${heading}<div>${escapeHtml(toText(Body))}</div>`;
  }
}

/**
 * Accepts a text, a number, an amount object, null or undefined. The test is against undefined, so
 * an amount of 0 is still formatted as money; null and undefined give an empty text.
 */
function toText(value: unknown): string {
  const { amount, currencyISO } = (value ?? {}) as { amount?: number; currencyISO?: string };
  return amount === undefined ? String(value ?? '') : `${moneyFormatValue(amount)} ${currencyISO ?? ''}`;
}
