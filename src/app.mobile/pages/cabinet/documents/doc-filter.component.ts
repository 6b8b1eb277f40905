/*
 * Lets the user edit a filter and sends the result to the parent through `filter`. The form's view
 * model holds the edits, and the parent learns of them only through `apply` or `reset`. Angular
 * calls `ngOnChanges` before `ngOnInit`, so accounts bound from the start are in the form before
 * the given filter is filled in.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnChanges, OnInit, Output, SimpleChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { MultiselectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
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
    CustomChipComponent,
    DateRangePickerFormControlComponent,
    FilterSheetComponent,
    MultiselectProductFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './doc-filter.component.html',
  styleUrl: './doc-filter.component.scss',
})
export class DocFilterComponent implements OnChanges, OnInit {
  @Input() docFilter?: DocFilter;
  @Input() accounts: AccountModel[] = [];
  @Output() readonly filter = new EventEmitter<DocFilter>();
  @Output() readonly close = new EventEmitter<void>();

  readonly form = new DocFilterViewModel();
  readonly operationTypes = getOperationTypes();

  /**
   * Passes the accounts on at each change, as they may arrive after the filter is opened. A change
   * of `docFilter` alone does nothing here.
   */
  ngOnChanges({ accounts }: SimpleChanges): void {
    if (accounts) this.form.setAccounts(this.accounts);
  }

  /**
   * Runs once, so a later value of `docFilter` doesn't replace what the user has entered.
   */
  ngOnInit(): void {
    this.form.fromModel(this.docFilter);
  }

  /**
   * The entry for all operations has no value, so choosing it sets the field to undefined and
   * lifts the restriction.
   */
  selectOperation({ Value }: OperationType): void {
    this.form.setFormValue('operation', Value);
  }

  apply(): void {
    this.filter.emit(this.form.toModel());
  }

  /**
   * Emits a filter without conditions, for which `isDocFilterEmpty` is true. The form itself isn't
   * changed.
   */
  reset(): void {
    this.filter.emit({});
  }
}

/** All types of documents that the app knows, and the operations that only appear in statements. */
function getOperationTypes(): OperationType[] {
  // Types without a known kind, or whose kind has no `create`, give an empty array, which
  // `flatMap` drops.
  const types = HistoryModuleOptions.Instance.Basic.DocumentTypes.flatMap((type) => {
    const kind = getDocumentKind(type);
    return kind?.create ? [{ Name: kind.title, Value: type }] : [];
  });
  // Keeps the first type of each title, so no name is offered twice. With the titles A, B, A the
  // third is dropped, because `findIndex` returns 0 for it and not 2. The filter itself compares
  // titles too, in `isOfKind`.
  const named = types.filter(({ Name }, index) => types.findIndex((type) => type.Name === Name) === index);
  return [{ Name: 'Все операции' }, ...named, { Name: 'Операции по счёту', Value: DocumentTypes.online_statement_lines }];
}
