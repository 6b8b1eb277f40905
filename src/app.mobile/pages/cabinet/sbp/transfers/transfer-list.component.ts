/*
 * Provides the view for a list of transfers without loading or keeping any itself. The parent
 * passes itself as `page`, which gives the template the filter, the state and the transfers of
 * TransferListBase, along with a function for the name. A chosen transfer is emitted to the
 * parent, which decides how to show its details.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { MultiselectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { SbpTransferDto } from 'corvane/sbp-b2b/transfers/sbp-transfer.dto';
import { getStatusCaption } from 'corvane/sbp-b2b/transfers/transfer-status';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FilterSheetComponent } from 'src/app.mobile/shared/filter-sheet/filter-sheet.component';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { TransferListBase } from './transfer-list-base';

/** Draws a list of transfers; the pages give what differs between incoming and outgoing ones. */
@Component({
  selector: 'sbp-transfer-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    DatePickerFormControlComponent,
    FilterSheetComponent,
    ListEndComponent,
    LoadStateComponent,
    MoneyComponent,
    MultiselectProductFormControlComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './transfer-list.component.html',
  styleUrls: ['../lists.scss', '../row.scss'],
})
export class TransferListComponent {
  /**
   * The live list object and not a copy: what the template calls on it, such as loading more or
   * resetting the filter, changes the parent's own state.
   */
  @Input({ required: true }) page!: TransferListBase;
  /** Returns the name of the other party. */
  @Input({ required: true }) nameOf!: (transfer: SbpTransferDto) => string | undefined;
  /**
   * Thanks to the transform, the bare attribute `isIncoming` counts as true. The outgoing list
   * leaves it out and gets false.
   */
  @Input({ transform: booleanAttribute }) isIncoming = false;
  /**
   * The outgoing list binds this to `showDetails`, which opens the sheet with the emitted
   * transfer.
   */
  @Output() readonly choose = new EventEmitter<SbpTransferDto>();

  /**
   * A template reaches members of its class but not imports, so the function is exposed as a
   * field.
   */
  protected readonly getStatusCaption = getStatusCaption;
}
