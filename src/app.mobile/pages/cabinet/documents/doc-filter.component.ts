import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { FilterSheetComponent } from 'src/app.mobile/shared/filter-sheet/filter-sheet.component';
import { DocFilter } from './doc-filter.model';
import { DocFilterViewModel } from './doc-filter.view-model';

interface OperationType {
  Name: string;
  /** Undefined for all types. */
  Value?: DocumentTypes;
}

/** The filter of the operations. */
@Component({
  selector: 'app-doc-filter',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CurrencyIconComponent,
    CustomCheckboxComponent,
    CustomChipComponent,
    DateRangePickerFormControlComponent,
    FilterSheetComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './doc-filter.component.html',
  styleUrl: './doc-filter.component.scss',
})
export class DocFilterComponent implements OnInit {
  @Input() docFilter?: DocFilter;
  @Input() accounts: AccountModel[] = [];
  @Output() readonly filter = new EventEmitter<DocFilter>();
  @Output() readonly close = new EventEmitter<void>();

  readonly form = new DocFilterViewModel();
  readonly operationTypes = getOperationTypes();
  /** The ids of the chosen accounts, as the list of accounts may be read again meanwhile. */
  readonly selected = new Set<string>();

  ngOnInit(): void {
    this.form.fromModel(this.docFilter);
    for (const { Id } of this.docFilter?.products ?? []) this.selected.add(Id);
  }

  selectOperation({ Value }: OperationType): void {
    this.form.setFormValue('operation', Value);
  }

  selectProduct({ Id }: AccountModel): void {
    if (!this.selected.delete(Id)) this.selected.add(Id);
  }

  apply(): void {
    const products = this.accounts.filter(({ Id }) => this.selected.has(Id));
    this.filter.emit({ ...this.form.toModel(), products: products.length ? products : undefined });
  }

  reset(): void {
    this.filter.emit({});
  }
}

/** All types of documents that the app knows, and the operations that only appear in statements. */
function getOperationTypes(): OperationType[] {
  const types = HistoryModuleOptions.Instance.Basic.DocumentTypes.flatMap((type) => {
    const kind = getDocumentKind(type);
    return kind?.create ? [{ Name: kind.title, Value: type }] : [];
  });
  const named = types.filter(({ Name }, index) => types.findIndex((type) => type.Name === Name) === index);
  return [{ Name: 'Все операции' }, ...named, { Name: 'Операции по счёту', Value: DocumentTypes.online_statement_lines }];
}
