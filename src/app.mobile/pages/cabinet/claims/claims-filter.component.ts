/*
 * Shows the claims filter in a sheet and hands the result to the parent. The values applied before
 * are copied into an inner form when the component starts, and the user then changes that form.
 * Nothing entered reaches the parent until the sheet reports apply or reset. Both emit a new
 * filter object, leave appliedFilter untouched and carry its period over, since the form has no
 * control for it.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTypeTitle } from 'corvane/document/kinds/document-kind';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { FilterSheetComponent } from 'src/app.mobile/shared/filter-sheet/filter-sheet.component';
import { ClaimsFilter } from './claims-filter';

class ClaimsFilterForm extends FormBaseViewModel<ClaimsFilter, 'title' | 'type'> {
  constructor() {
    super(() => ({}));
    this.initialize();
  }

  /**
   * The kind has a hidden control, so no field shows it: the chips in the template read and write
   * its value.
   */
  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('title', '', { required: false, label: 'Название или статус', maxLength: 100 }),
      new HiddenFormControlViewModel('type', undefined),
    ];
  }
}

/** The filter of the claims. The period has its own chip above the list and isn't changed here. */
@Component({
  selector: 'app-claims-filter',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomChipComponent, FilterSheetComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    <app-filter-sheet (close)="close.emit()" (reset)="resetFilter()" (apply)="applyFilter()">
      <text-control [model]="form.ControlsMap.title" [form]="form.Form" />
      @if (claimTypes.length) {
        <h3>{{ 'Тип заявки' | translate }}</h3>
        <div class="types">
          @for (one of claimTypes; track one.type) {
            <app-custom-chip [label]="one.title" [isActive]="form.getFormValue('type')?.type === one.type" (click)="selectType(one.type)" />
          }
        </div>
      }
    </app-filter-sheet>
  `,
  styleUrl: '../documents/doc-filter.component.scss',
})
export class ClaimsFilterComponent implements OnInit {
  @Input() appliedFilter: ClaimsFilter = {};
  /** Only kinds of which the company has claims. */
  @Input() claimsAvailable: DocumentTypes[] = [];
  @Output() readonly filter = new EventEmitter<ClaimsFilter>();
  @Output() readonly close = new EventEmitter<void>();

  readonly form = new ClaimsFilterForm();
  claimTypes: { type: DocumentTypes; title: string }[] = [];

  /**
   * Takes the inputs over once, so a later change of claimsAvailable doesn't alter the chips. A
   * kind without a title of its own gets the general label.
   */
  ngOnInit(): void {
    const { title = '', type } = this.appliedFilter;
    this.form.setFormValue('title', title);
    this.form.setFormValue('type', type);
    this.claimTypes = this.claimsAvailable.map((one) => ({ type: one, title: DocumentTypeTitle[one] ?? 'Заявка' }));
  }

  /** A second tap removes the choice. */
  selectType(type: DocumentTypes): void {
    // The form keeps the kind wrapped in an object that is made anew at each tap, so the kinds
    // inside are compared, not the objects.
    const isChosen = this.form.getFormValue('type')?.type === type;
    this.form.setFormValue('type', isChosen ? undefined : { type });
  }

  applyFilter(): void {
    // A title of spaces alone becomes an empty string, which isClaimsFilterEmpty counts as no
    // title.
    const title = String(this.form.getFormValue('title') ?? '').trim();
    this.filter.emit({ type: this.form.getFormValue('type') ?? undefined, title, period: this.appliedFilter.period });
  }

  /**
   * The form stays as it is; the emitted filter has the period alone, so the list keeps its dates.
   */
  resetFilter(): void {
    this.filter.emit({ period: this.appliedFilter.period });
  }
}
