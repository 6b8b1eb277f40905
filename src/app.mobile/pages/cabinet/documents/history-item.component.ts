import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  Input,
  NgZone,
  OnChanges,
  OnDestroy,
  OnInit,
  Output,
  SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { cleanCompanyName } from 'corvane/core/utils/company-name.utils';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { withPlus } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';

/** How long, in milliseconds, a finger rests on an operation to choose it. */
const longPress = 500;
/** A sum of more characters leaves the name no room beside it. */
const longSum = 17;
/** In pixels: no finger rests quite still. */
const restRadius = 12;

/** One operation in the history's list. */
@Component({
  selector: 'app-history-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomCheckboxComponent, DateFormatPipe, StatusComponent, TranslatePipe],
  templateUrl: './history-item.component.html',
  styleUrl: './history-item.component.scss',
  host: { '[class.is-last]': 'isLast' },
})
export class HistoryItemComponent implements OnChanges, OnInit, OnDestroy {
  @Input({ required: true }) item!: TransactionListItemViewModel;
  @Input({ transform: booleanAttribute }) isMultiselection = false;
  @Input({ transform: booleanAttribute }) isLast = false;
  @Input({ transform: booleanAttribute }) hidePlusSign = false;
  /** The user has hidden the company's money from who looks over their shoulder. */
  @Input({ transform: booleanAttribute }) isSumHidden = false;
  /** No heading says of which day it is. */
  @Input({ transform: booleanAttribute }) withDate = false;
  @Output() readonly onItemSelect = new EventEmitter<TransactionListItemViewModel>();
  @Output() readonly onLongPress = new EventEmitter<void>();

  /** Ends what waits for the finger to rest or to be lifted. */
  private _press?: AbortController;
  /** The finger that has rested is lifted now: that is no tap. */
  private _hasRested = false;

  protected readonly longSum = longSum;
  /** Rows are drawn anew with every scroll: what they say is put together once. */
  protected name = '';
  protected purpose = '';
  protected accounts = '';
  protected sum = '';
  /** Nobody needs to be told that everything is as it should be. */
  protected isDone = false;

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _zone: NgZone,
  ) {}

  ngOnChanges({ hidePlusSign, item }: SimpleChanges): void {
    if (!item && !hidePlusSign) return;
    const { ContragentName, Description, Model, Status, Title } = this.item;
    this.name = cleanCompanyName(ContragentName);
    this.purpose = Description === Title ? '' : Description;
    this.accounts = describeAccounts(this.item);
    this.sum = this._describeSum();
    this.isDone = !Model || Status === DocumentStatuses.end;
  }

  /** Every scroll begins with a finger on some row: the page isn't drawn anew for that. */
  ngOnInit(): void {
    this._zone.runOutsideAngular(() => this._element.nativeElement.addEventListener('pointerdown', (event) => this._waitForRest(event)));
  }

  ngOnDestroy(): void {
    this._press?.abort();
  }

  selectItem(item: TransactionListItemViewModel): void {
    if (!this._hasRested) this.onItemSelect.emit(item);
  }

  activateMultiselection(): void {
    this.onLongPress.emit();
  }

  private _describeSum(): string {
    const { Amount, MoneyAmount } = this.item;
    if (Amount === undefined) return '';
    const amount = this.hidePlusSign ? numberSeparator(Amount) : withPlus(Amount);
    return `${amount}\u00a0${CurrencySignDirective.currencyFormat(MoneyAmount?.Currency)}`;
  }

  private _waitForRest(start: PointerEvent): void {
    this._press?.abort();
    this._hasRested = false;
    if (this.isMultiselection) return;
    const { signal } = (this._press = new AbortController());
    const rest = setTimeout(() => this._zone.run(() => this._choose()), longPress);
    signal.addEventListener('abort', () => clearTimeout(rest));
    const { nativeElement: row } = this._element;
    for (const type of ['pointerup', 'pointercancel', 'pointerleave']) row.addEventListener(type, () => this._press?.abort(), { signal });
    // The pull that reads the list anew moves a finger that the browser still takes for a resting one.
    const isMoved = ({ clientX, clientY }: PointerEvent) => Math.hypot(clientX - start.clientX, clientY - start.clientY) > restRadius;
    row.addEventListener('pointermove', (event) => isMoved(event) && this._press?.abort(), { signal });
    // The phone's own menu.
    row.addEventListener('contextmenu', (event) => event.preventDefault(), { signal });
  }

  private _choose(): void {
    this.activateMultiselection();
    this.onItemSelect.emit(this.item);
    this._hasRested = true;
  }
}

/** The own account and the other one by their last digits, and which way the money goes. */
function describeAccounts({ AccNumber, Amount = 0, CorrAccNumber, Item, Product, Transaction }: TransactionListItemViewModel): string {
  const [own, other] = Item
    ? // Some documents name their account by its id alone.
      [AccNumber ?? Item.CardNumber ?? Product?.Number, CorrAccNumber ?? Item.CardReceiverMask]
    : [Transaction?.OwnerAccountNumber, Transaction?.CounterpartAccountNumber];
  // A faster payment names no account of the other side.
  if (!other) return own ? ` *${own.slice(-4)}` : '';
  return ` *${(own ?? '').slice(-4)} ${Amount > 0 ? '←' : '→'} *${other.slice(-4)}`;
}
