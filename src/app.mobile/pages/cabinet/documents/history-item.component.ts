import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  OnChanges,
  OnDestroy,
  Output,
  SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { cleanCompanyName } from 'corvane/core/utils/company-name.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DocumentsContainerService, statementLine } from 'src/app.mobile/custom.module/document/details/documents-container.service';

/** How long, in milliseconds, a finger rests on an operation to choose it. */
const longPress = 500;

/** One operation in the history's list. */
@Component({
  selector: 'app-history-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomCheckboxComponent, MoneyComponent, StatusComponent, TranslatePipe],
  templateUrl: './history-item.component.html',
  styleUrl: './history-item.component.scss',
  host: { '[class.is-last]': 'isLast' },
})
export class HistoryItemComponent implements OnChanges, OnDestroy {
  @Input({ required: true }) item!: TransactionListItemViewModel;
  @Input({ transform: booleanAttribute }) isMultiselection = false;
  @Input({ transform: booleanAttribute }) isLast = false;
  @Input({ transform: booleanAttribute }) hidePlusSign = false;
  @Output() readonly onItemSelect = new EventEmitter<TransactionListItemViewModel>();
  @Output() readonly onLongPress = new EventEmitter<void>();

  private _press?: ReturnType<typeof setTimeout>;
  /** The finger that has rested is lifted now: that is no tap. */
  private _hasRested = false;

  /** Rows are drawn anew with every scroll: what they say is put together once. */
  protected name = '';
  protected accounts = '';
  /** Nobody needs to be told that everything is as it should be. */
  protected isDone = false;

  constructor(private readonly _container: DocumentsContainerService) {}

  ngOnChanges({ item: change }: SimpleChanges): void {
    if (!change) return;
    const { ContragentName, Description, Model, Status } = this.item;
    this.name = cleanCompanyName(ContragentName) || Description;
    this.accounts = describeAccounts(this.item);
    this.isDone = !Model || Status === DocumentStatuses.end;
  }

  ngOnDestroy(): void {
    this.release();
  }

  /** The details page of a statement's line shows what it finds in the container. */
  selectItem(item: TransactionListItemViewModel): void {
    if (this._hasRested) return;
    this._container.setModel(statementLine, item);
    this.onItemSelect.emit(item);
  }

  activateMultiselection(): void {
    this.onLongPress.emit();
  }

  protected press(): void {
    this._hasRested = false;
    if (this.isMultiselection) return;
    this._press = setTimeout(() => {
      this.activateMultiselection();
      this.onItemSelect.emit(this.item);
      this._hasRested = true;
    }, longPress);
  }

  protected release(): void {
    clearTimeout(this._press);
  }
}

/** The own account and the other one by their last digits, and which way the money goes. */
function describeAccounts({ AccNumber, Amount = 0, CorrAccNumber, Item, Transaction }: TransactionListItemViewModel): string {
  const [own, other] = Item
    ? [AccNumber ?? Item.CardNumber, CorrAccNumber ?? Item.CardReceiverMask]
    : [Transaction?.OwnerAccountNumber, Transaction?.CounterpartAccountNumber];
  return ` *${(own ?? '').slice(-4)} ${Amount > 0 ? '←' : '→'} *${(other ?? '').slice(-4)}`;
}
