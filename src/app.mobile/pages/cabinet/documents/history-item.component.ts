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

/** How long a press on an operation must be to select it, in milliseconds. */
const longPress = 500;
/** With a longer sum there is no room for the name beside it. */
const longSum = 17;
/** How far the finger may move during a long press, in pixels. */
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
  /** The user has hidden the balances, so the sums are hidden, too. */
  @Input({ transform: booleanAttribute }) isSumHidden = false;
  /** Shows the date in the row, for lists without headings for the days. */
  @Input({ transform: booleanAttribute }) withDate = false;
  @Output() readonly onItemSelect = new EventEmitter<TransactionListItemViewModel>();
  @Output() readonly onLongPress = new EventEmitter<void>();

  /** Stops waiting for a long press. */
  private _press?: AbortController;

  protected readonly longSum = longSum;
  /** The texts are calculated only when the operation changes, as rows are drawn again at every scroll. */
  protected name = '';
  protected purpose = '';
  protected accounts = '';
  protected sum = '';
  /** For a completed operation the status isn't shown. */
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

  /** Listens outside Angular's zone: every scroll begins with a finger on a row, and would otherwise redraw the page. */
  ngOnInit(): void {
    this._zone.runOutsideAngular(() => this._element.nativeElement.addEventListener('pointerdown', (event) => this._waitForRest(event)));
  }

  ngOnDestroy(): void {
    this._press?.abort();
  }

  selectItem(item: TransactionListItemViewModel): void {
    this.onItemSelect.emit(item);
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
    if (this.isMultiselection) return;
    const { signal } = (this._press = new AbortController());
    const rest = setTimeout(() => this._zone.run(() => this._choose()), longPress);
    signal.addEventListener('abort', () => clearTimeout(rest));
    const { nativeElement: row } = this._element;
    for (const type of ['pointerup', 'pointercancel', 'pointerleave']) row.addEventListener(type, () => this._press?.abort(), { signal });
    // While the list is pulled down to refresh, the browser still reports a resting finger, so the distance is checked here.
    const isMoved = ({ clientX, clientY }: PointerEvent) => Math.hypot(clientX - start.clientX, clientY - start.clientY) > restRadius;
    row.addEventListener('pointermove', (event) => isMoved(event) && this._press?.abort(), { signal });
    // Suppresses the phone's own menu.
    row.addEventListener('contextmenu', (event) => event.preventDefault(), { signal });
  }

  private _choose(): void {
    this.activateMultiselection();
    this.onItemSelect.emit(this.item);
    ignoreRelease(this._element.nativeElement.ownerDocument);
  }
}

/** Ignores the click with which a long press ends, wherever it lands: other things may be under the finger by then. */
function ignoreRelease(document: Document): void {
  const release = new AbortController();
  const options = { capture: true, signal: release.signal };
  document.addEventListener('click', (event) => (event.stopPropagation(), event.preventDefault()), options);
  for (const type of ['pointerdown', 'keydown']) document.addEventListener(type, () => release.abort(), options);
}

/** The last digits of both accounts, with an arrow for the direction of the money. */
function describeAccounts({ AccNumber, Amount = 0, CorrAccNumber, Item, Product, Transaction }: TransactionListItemViewModel): string {
  const [own, other] = Item
    ? // Some documents name their account by its id alone.
      [Item.CardNumber ?? AccNumber ?? Product?.Number, CorrAccNumber ?? Item.CardReceiverMask]
    : [Transaction?.OwnerAccountNumber, Transaction?.CounterpartAccountNumber];
  // Faster payments have no account of the other party.
  if (!other) return own ? ` *${own.slice(-4)}` : '';
  return ` *${(own ?? '').slice(-4)} ${Amount > 0 ? '←' : '→'} *${other.slice(-4)}`;
}
